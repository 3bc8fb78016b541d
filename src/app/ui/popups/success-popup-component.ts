/*
 * Shows a message with up to two buttons and turns a press into a result, an outside link or a
 * route. The data passes through content(), which swaps an incomplete message for the defaults,
 * while extras such as the list and the reject button are read from the data directly. Both
 * buttons go through press(), which may open the link, then closes the modal and navigates last.
 * The close mark calls close() directly and so leads nowhere else.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { Store } from '@ngrx/store';
import { selectUser } from '@app/core/store/auth-selectors';
import { type ModalOptions, messageNow } from './modal-options';
import { openSafeLink } from '@app/core/text/safe-link';
import { ownModal } from '@app/ui/popups/own-modal';
import { AsHtmlPipe } from '../pipes/as-html-pipe';
import { ReplaceLineBreaksPipe } from '../pipes/replace-line-breaks-pipe';
import { SanitizeHtmlPipe } from '../pipes/sanitize-html-pipe';
import { ModalCloseComponent } from './modal-close-component';
import { ScrollAreaDirective } from './scroll-area-directive';

/** What is shown when heading, message or button text is missing. */
const defaults: ModalOptions = { heading: 'Success', message: '', btn: 'OK' };

/** The app's message modal: it closes with "accept", "reject" or, by its close mark, without a result. */
@Component({
  selector: 'shared-success-popup',
  imports: [AsHtmlPipe, IonButton, ModalCloseComponent, ReplaceLineBreaksPipe, SanitizeHtmlPipe, ScrollAreaDirective],
  template: `
    @let shown = content();
    @if (isBusiness() && shown.showDismissButton) {
      <app-modal-close (closed)="close()" />
    }
    @if (shown.imgURL) {
      <!-- Without a network the picture may not come: it then leaves no gap. -->
      <img #picture [src]="shown.imgURL" alt="" (error)="picture.hidden = true" />
    }
    @if (isBusiness() && shown.iconClass) {
      <i class="sign" [class]="shown.iconClass" aria-hidden="true"></i>
    }
    <h2>{{ shown.heading }}</h2>
    <div class="text" appScrollArea>
      @if (shown.message) {
        <div
          class="message"
          [class.of-the-day]="!isBusiness() && isMessageOfTheDay()"
          [innerHTML]="message() | asHtml | replaceLineBreaks | sanitizeHtml"
        ></div>
      }
      @if (data().about; as about) {
        <p class="about">{{ about }}</p>
      }
      @if (data().list?.length) {
        <ul>
          @for (entry of data().list; track $index) {
            <li>{{ entry }}</li>
          }
        </ul>
      }
    </div>
    <div class="buttons">
      @if (data().rejectBtnText; as label) {
        <ion-button [fill]="isBusiness() ? 'solid' : 'clear'" color="dark" (click)="press('reject')">{{
          label
        }}</ion-button>
      }
      <ion-button [color]="data().isDestructive ? 'danger' : 'primary'" (click)="press('accept')">
        @if (data().isDestructive) {
          <i class="fa fa-trash" slot="start" aria-hidden="true"></i>
        }
        {{ shown.btn }}
      </ion-button>
    </div>
  `,
  styleUrl: './success-popup-component.scss',
  host: { '[class.business]': 'isBusiness()', '[class.quiz]': "content().specificClass === 'quizModal'" },
})
export class SuccessPopupComponent {
  readonly data = input<ModalOptions>({});

  private readonly dismiss = ownModal();
  private readonly router = inject(Router);
  private readonly user = inject(Store).selectSignal(selectUser);
  /**
   * Set by the first press that closes the modal; a press that leaves it open does not set it, so
   * the button can be used again.
   */
  private isAnswered = false;

  protected readonly isBusiness = computed(() => this.user()?.type === 'employer');
  /**
   * All or nothing: with the heading "Sorry" but no message, the modal shows "Success" and "OK",
   * not "Sorry". Whatever is read from here goes too, including image, icon, close mark and
   * `disableSubmission`.
   */
  protected readonly content = computed(() => {
    const { heading, message, btn } = this.data();
    return heading && message && btn ? this.data() : defaults;
  });
  protected readonly message = computed(() => messageNow(this.content()));
  /**
   * Looks for the word with a capital M anywhere in the heading; the template uses it only for
   * users who are not employers.
   */
  protected readonly isMessageOfTheDay = computed(() => this.content().heading?.includes('Message'));

  protected async press(result: 'accept' | 'reject'): Promise<void> {
    // The targets come from the data itself, so they still work when the text has fallen back to
    // the defaults.
    const { navigateRoute, externalNavigationUrl } = this.data();
    const { disableSubmission, btn } = this.content();
    const staysOpen = disableSubmission && btn !== 'Contact support';
    // A second tap while it closes would open the link twice.
    if (this.isAnswered) return;
    this.isAnswered = !staysOpen;
    // A route takes precedence over the link, and rejecting never opens the link. This stands
    // before the first `await` because browsers may block a window that is not opened directly
    // from the tap.
    if (!navigateRoute && result === 'accept' && externalNavigationUrl) openSafeLink(externalNavigationUrl);
    // If the modal was closing already, another tap has settled the outcome and this one must not
    // navigate.
    if (!staysOpen && !(await this.close(result))) return;
    // Reached by either button, after the modal has closed or, when it is held open, straight
    // away.
    if (navigateRoute) await this.router.navigateByUrl(navigateRoute);
  }

  /** Closes this modal and no other, however often it is tapped. False when it was closing already. */
  protected async close(result?: 'accept' | 'reject'): Promise<boolean> {
    return await this.dismiss(result);
  }
}
