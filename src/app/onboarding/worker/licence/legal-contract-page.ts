/*
 * Shows the licence terms in the app's language and moves a worker who is still signing up from
 * the licence step to the skills step. Two saves write the same field: one when the page is shown,
 * one on acceptance. They have to arrive in that order, so the first is kept as a promise and the
 * second is chained to it. For someone who is not signing up, both saves do nothing, and
 * acceptance then only navigates.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { logError } from '@app/core/errors/log-error';
import { inAppLanguage } from '@app/core/text/bilingual';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner } from '@app/ui/page/action-runner';
import { whileShown } from '@app/ui/page/while-shown';
import { LegalTextComponent } from '../../legal-text-component';
import { isSigningUp } from '../../record-step';
import { LICENCE_TITLE, licenceSections } from './licence-texts';

/** The terms for work in the United States. The only trace of their acceptance is the worker's step moving on. */
@Component({
  selector: 'app-legal-contract',
  imports: [IonButton, IonContent, LegalTextComponent, TranslatePipe],
  template: `
    <ion-content>
      <div class="page reading">
        <img src="assets/images/logo.png" alt="Rostly" height="32" />
        <h1 class="page-title">{{ say(title) }}</h1>
        <app-legal-text class="card" [sections]="sections()" />
        <ion-button expand="block" (click)="aggrementFormSubmitted()">{{
          'BUSINESS_CONTRACT.accept' | translate
        }}</ion-button>
      </div>
    </ion-content>
  `,
  styles: `
    img {
      width: auto;
      margin-bottom: 16px;
    }
  `,
})
export class LegalContractPage {
  private readonly me = inject(SignedInUser);
  private readonly actions = inject(ActionRunner);
  private readonly nav = inject(NavController);
  /**
   * The save begun by the latest showing of the page, kept for acceptance to wait on. It is
   * undefined until the callback in the constructor has run.
   */
  private entrySaved?: Promise<unknown>;

  /**
   * Picks one text of a bilingual pair. The template uses it for the title and the computed
   * sections for everything else.
   */
  protected readonly say = inAppLanguage();
  protected readonly title = LICENCE_TITLE;
  /**
   * Turns the stored sections into the shape that the legal text component takes. Numbers come
   * from the position: the first heading becomes "1. Contractual Relationship". Each item becomes
   * a paragraph with a single piece of text, in the order in which the items are written. The
   * texts are chosen inside the computation, so signals that the choice reads will cause a new
   * one.
   */
  protected readonly sections = computed(() =>
    licenceSections.map(({ heading, items }, index) => ({
      heading: `${index + 1}. ${this.say(heading)}`,
      paragraphs: Object.values(items).map((item) => [{ text: this.say(item) }]),
    })),
  );

  constructor() {
    // The error is caught here and not by whoever waits, so a failed first save is logged and the
    // stored promise still resolves. Otherwise one failed request on entry would also make the
    // acceptance fail.
    whileShown(() => (this.entrySaved = this.save(NavigationStep.STAFFER_LICENSE).catch(logError)));
  }

  /**
   * Runs as one action: wait for the entry save, save the next step, then go to the skills page.
   * The boolean is whatever the action runner reports.
   */
  protected aggrementFormSubmitted(): Promise<boolean> {
    return this.actions.run('accept-licence', {
      // A slow first request would land last and bring the worker back here.
      send: () => Promise.resolve(this.entrySaved).then(() => this.save(NavigationStep.STAFFER_SKILLS)),
      // Kept out of the sending part, so that part covers only the two saves and the page change
      // is a step of its own.
      done: () => void this.nav.navigateForward('/onboarding-staffer/skills-and-experience'),
    });
  }

  /**
   * Writes the step only for a signed-in user who is still signing up; in other cases it resolves
   * without a request. This keeps someone who rereads the terms later from being put back to an
   * onboarding step. Failures are passed on, and the two callers treat them differently: on entry
   * they are logged, on acceptance they reach the action runner.
   */
  private async save(currentNavStep: NavigationStep): Promise<void> {
    // Read at each call, so the save on acceptance judges the record as it is after the entry save
    // has ended, not as it was when the page opened.
    const user = this.me.user();
    if (user && isSigningUp(user)) await this.me.save({ currentNavStep });
  }
}
