/*
 * Plays one video and opens a popup when the element reports that it can't. The address goes
 * through safeLink first, and a refused one becomes an empty source.
 */
import { Component, computed, inject, input } from '@angular/core';
import { safeLink } from '@app/core/text/safe-link';
import { PopupService } from '../popups/popup-service';

/** Fills the area that its host gives it; starts by itself. */
@Component({
  selector: 'app-video-player',
  template: `
    <video
      autoplay
      controls
      playsinline
      controlsList="nodownload"
      disablePictureInPicture
      aria-label="Video"
      [src]="source()"
      (error)="tellFailure()"
    ></video>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    video {
      display: block;
      width: 100%;
      height: 100%;
      background: var(--r-dark);
    }
  `,
})
export class VideoPlayerComponent {
  readonly url = input<string | null>('');

  private readonly popups = inject(PopupService);
  protected readonly source = computed(() => safeLink(this.url(), document.baseURI) ?? '');

  protected async tellFailure(): Promise<void> {
    // Tests the given address, not the source: a refused address is still reported, while null or
    // an empty one, which also makes the element fail, stays silent.
    if (this.url()) await this.popups.tell('Error', 'Failed to load document. Please try again.', 'sorry1');
  }
}
