import { Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { Store } from '@ngrx/store';
import { selectUser } from '@app/core/store/auth-selectors';
import type { ModalOptions } from './modal-options';
import { openSafeLink } from '@app/core/text/safe-link';
import { ReplaceLineBreaksPipe } from '../pipes/replace-line-breaks-pipe';
import { SanitizeHtmlPipe } from '../pipes/sanitize-html-pipe';
import { ScrollAreaDirective } from './scroll-area-directive';

/** What is shown when heading, message or button text is missing. */
const defaults: ModalOptions = { heading: 'Success', message: '', btn: 'OK' };

/** The app's message modal: it closes with "accept", "reject" or, by its close mark, without a result. */
@Component({
  selector: 'shared-success-popup',
  imports: [IonButton, ReplaceLineBreaksPipe, SanitizeHtmlPipe, ScrollAreaDirective],
  templateUrl: './success-popup-component.html',
  styleUrl: './success-popup-component.scss',
  host: { '[class.business]': 'isBusiness()', '[class.quiz]': "content().specificClass === 'quizModal'" },
})
export class SuccessPopupComponent {
  readonly data = input<ModalOptions>({});

  private readonly modals = inject(ModalController);
  private readonly router = inject(Router);
  private readonly user = inject(Store).selectSignal(selectUser);

  protected readonly isBusiness = computed(() => this.user()?.type === 'employer');
  protected readonly content = computed(() => {
    const { heading, message, btn } = this.data();
    return heading && message && btn ? this.data() : defaults;
  });
  protected readonly isMessageOfTheDay = computed(() => this.content().heading?.includes('Message'));

  protected press(result: 'accept' | 'reject'): void {
    const { navigateRoute, externalNavigationUrl } = this.data();
    const { disableSubmission, btn } = this.content();
    if (navigateRoute) void this.router.navigateByUrl(navigateRoute);
    else if (result === 'accept' && externalNavigationUrl) openSafeLink(externalNavigationUrl);

    if (!disableSubmission || btn === 'Contact support') this.close(result);
  }

  protected close(result?: 'accept' | 'reject'): void {
    void this.modals.dismiss(result);
  }
}
