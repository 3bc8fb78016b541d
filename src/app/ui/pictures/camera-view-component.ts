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
    <div>
      <i class="fa fa-camera" aria-hidden="true"></i>
      <p role="status">{{ isRefused() ? 'The camera can’t be used right now.' : '' }}</p>
    </div>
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
      text-align: center;
    }
    .fa {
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

  private readonly document = inject(DOCUMENT);
  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');
  protected readonly stream = signal<MediaStream | null>(null);
  /** There is no camera, or the user didn't allow it. */
  protected readonly isRefused = signal(false);
  private isGone = false;

  ngOnInit(): void {
    void this.start();
  }

  ngOnDestroy(): void {
    this.isGone = true;
    stop(this.stream());
  }

  /** Does nothing before the camera shows its first picture. One that was refused is asked for again. */
  takeSnapshot(): void {
    if (this.isRefused()) void this.start();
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

  private async start(): Promise<void> {
    this.isRefused.set(false);
    try {
      const stream = await navigator.mediaDevices.getUserMedia({ video: { width: { ideal: 1920 } } });
      // The user may have left while being asked for permission.
      if (this.isGone) stop(stream);
      else this.stream.set(stream);
    } catch (error) {
      console.warn('camera: ', error);
      this.isRefused.set(true);
    }
  }
}

function stop(stream: MediaStream | null): void {
  stream?.getTracks().forEach((track) => track.stop());
}
