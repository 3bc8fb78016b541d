import { Component, ElementRef, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { Store } from '@ngrx/store';
import { selectUser } from '@app/core/store/auth-selectors';
import type { ModalOptions } from './modal-options';
import { openSafeLink } from '@app/core/text/safe-link';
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
  templateUrl: './success-popup-component.html',
  styleUrl: './success-popup-component.scss',
  host: { '[class.business]': 'isBusiness()', '[class.quiz]': "content().specificClass === 'quizModal'" },
})
export class SuccessPopupComponent {
  readonly data = input<ModalOptions>({});

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly router = inject(Router);
  private readonly user = inject(Store).selectSignal(selectUser);
  private isAnswered = false;

  protected readonly isBusiness = computed(() => this.user()?.type === 'employer');
  protected readonly content = computed(() => {
    const { heading, message, btn } = this.data();
    return heading && message && btn ? this.data() : defaults;
  });
  protected readonly isMessageOfTheDay = computed(() => this.content().heading?.includes('Message'));

  protected async press(result: 'accept' | 'reject'): Promise<void> {
    const { navigateRoute, externalNavigationUrl } = this.data();
    const { disableSubmission, btn } = this.content();
    const staysOpen = disableSubmission && btn !== 'Contact support';
    // A second tap while it closes would open the link twice.
    if (this.isAnswered) return;
    this.isAnswered = !staysOpen;
    if (!navigateRoute && result === 'accept' && externalNavigationUrl) openSafeLink(externalNavigationUrl);
    if (!staysOpen && !(await this.close(result))) return;
    if (navigateRoute) await this.router.navigateByUrl(navigateRoute);
  }

  /** Closes this modal and no other, however often it is tapped. False when it was closing already. */
  protected async close(result?: 'accept' | 'reject'): Promise<boolean> {
    return (await this.host.closest('ion-modal')?.dismiss(result)) ?? false;
  }
}
