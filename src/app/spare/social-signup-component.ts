/*
 * Shows an optional picture and message in a modal, with buttons to two community pages and a link
 * to the available shifts. The message runs through three pipes, sanitizeHtml last, so that it
 * works on what the other two return. The page buttons leave the modal open, while viewShifts()
 * closes it before it changes the route.
 */
import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { settings } from '@app/core/environment';
import type { Markup } from '@app/core/text/markup';
import { openSafeLink } from '@app/core/text/safe-link';
import { ownModal } from '@app/ui/popups/own-modal';
import { AsHtmlPipe } from '@app/ui/pipes/as-html-pipe';
import { ReplaceLineBreaksPipe } from '@app/ui/pipes/replace-line-breaks-pipe';
import { SanitizeHtmlPipe } from '@app/ui/pipes/sanitize-html-pipe';
import { ModalCloseComponent } from '@app/ui/popups/modal-close-component';

/** Invites a worker to the maker's community pages. */
@Component({
  selector: 'app-social-signup',
  imports: [AsHtmlPipe, IonButton, ModalCloseComponent, ReplaceLineBreaksPipe, SanitizeHtmlPipe],
  template: `
    <app-modal-close (closed)="close()" />
    @if (data().imgURL) {
      <img alt="" height="100" [src]="data().imgURL" />
    }
    @if (data().message) {
      <div class="message" [innerHTML]="data().message | asHtml | replaceLineBreaks | sanitizeHtml"></div>
    }
    <div class="pages">
      <div>
        <i class="fab fa-facebook" role="img" aria-label="Facebook"></i>
        <ion-button (click)="open(pages.facebook)">Join</ion-button>
      </div>
      <div>
        <i class="fab fa-instagram" role="img" aria-label="Instagram"></i>
        <ion-button (click)="open(pages.instagram)">Follow</ion-button>
      </div>
    </div>
    <button type="button" class="link" (click)="viewShifts()">
      Check out available shifts <i class="fa fa-chevron-right" aria-hidden="true"></i>
    </button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      justify-items: center;
      gap: 20px;
      padding: 44px 20px 12px;
    }
    .message {
      justify-self: stretch;
      color: var(--r-text-2);

      &::first-letter {
        text-transform: uppercase;
      }
    }
    .pages {
      display: flex;
      gap: 32px;
    }
    .pages > div {
      display: grid;
      justify-items: center;
      gap: 12px;
    }
    .fab {
      color: var(--r-strong);
      font-size: 56px;
    }
  `,
})
export class SocialSignupComponent {
  /**
   * Both fields may be missing, and the template then leaves out the picture or the message; the
   * default lets the popup render without any data.
   */
  readonly data = input<{ readonly imgURL?: string; readonly message?: string | Markup }>({});

  private readonly dismiss = ownModal();
  private readonly router = inject(Router);
  protected readonly pages = settings.socialPages;
  /**
   * Held as a field because a template can call only members of its component, not imported
   * functions.
   */
  protected readonly open = openSafeLink;

  /**
   * Returns the promise of the dismissal so that viewShifts() can wait for it.
   */
  protected close(): Promise<boolean> {
    return this.dismiss();
  }

  protected async viewShifts(): Promise<void> {
    // Waits for the modal to go before navigating, so that it isn't left over the new page. The
    // boolean result is not looked at, so the navigation follows either way.
    await this.close();
    // navigateByUrl() reads the path from the root, even without a leading slash.
    await this.router.navigateByUrl('talent-dashboard/home');
  }
}
