import {
  Component,
  DOCUMENT,
  type ElementRef,
  inject,
  input,
  type OnDestroy,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';

/** The browser's live camera; `takeSnapshot` hands over what it shows. */
@Component({
  selector: 'app-camera-view',
  template: `
    <i class="fa fa-camera" aria-hidden="true"></i>
    <video #video autoplay muted playsinline aria-label="Camera" [srcObject]="stream()"></video>
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      place-items: center;
      overflow: hidden;
      border-radius: 12px;
      background: var(--r-dark);
      color: #fff;
      font-size: 32px;
    }
    video {
      position: absolute;
      width: 100%;
      height: 100%;
      object-fit: contain;
    }
  `,
  host: { '[style.height.px]': 'height()' },
})
export class CameraViewComponent implements OnInit, OnDestroy {
  readonly height = input(250);
  /** A file named "image.png", as large as the camera gives it. */
  readonly captured = output<File>();
  /** The camera can't be used: there is none, or it was refused. */
  readonly failed = output<unknown>();

  private readonly document = inject(DOCUMENT);
  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');
  protected readonly stream = signal<MediaStream | null>(null);
  private isGone = false;

  async ngOnInit(): Promise<void> {
    try {
      const stream = await navigator.mediaDevices.getUserMedia({ video: { width: { ideal: 1920 } } });
      // The user may have left while being asked for permission.
      if (this.isGone) stop(stream);
      else this.stream.set(stream);
    } catch (error) {
      if (!this.isGone) this.failed.emit(error);
    }
  }

  ngOnDestroy(): void {
    this.isGone = true;
    stop(this.stream());
  }

  /** Does nothing before the camera shows its first picture. */
  takeSnapshot(): void {
    const video = this.video().nativeElement;
    if (!video.videoWidth) return;
    const canvas = this.document.createElement('canvas');
    canvas.width = video.videoWidth;
    canvas.height = video.videoHeight;
    canvas.getContext('2d')?.drawImage(video, 0, 0);
    canvas.toBlob((content) => {
      if (content && !this.isGone) this.captured.emit(new File([content], 'image.png', { type: content.type }));
    });
  }
}

function stop(stream: MediaStream | null): void {
  stream?.getTracks().forEach((track) => track.stop());
}
