/*
 * Loads a worker's pending sub-skill requests, shows them in the form and sends what the form
 * emits. The load belongs to a visit and reloads the user record as well, so that pending and
 * approved names fit together. A submission files the names or, with none, removes the request,
 * and the pending list is then loaded anew.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { SignedInUser } from '@app/session/signed-in-user';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { whileShown } from '@app/ui/page/while-shown';
import { SubSkillsHealthCareFormComponent } from './sub-skills-health-care-form-component';

/**
 * Shown when at least one name was submitted.
 */
const FILING = {
  done: 'Your request has been submitted for approval !',
  failed: 'Error while creating request for sub skills',
};
/**
 * Shown when the submitted list was empty.
 */
const WITHDRAWAL = { done: 'Your request has been updated !', failed: 'Error while updating request for sub skills' };

@Component({
  selector: 'app-sub-skills-health-care',
  imports: [HeaderComponent, IonContent, LoadStateComponent, SubSkillsHealthCareFormComponent, TranslatePipe],
  template: `
    <shared-header [showBackButton]="true" />
    <ion-content>
      <div class="page reading">
        <h1 class="page-title">{{ 'STAFFER_SKILLS_ROOM_ATTENDANT.title' | translate }}</h1>
        <app-load-state [of]="pendingSubSkillsRequest" />
        @if (pendingSubSkillsRequest.value(); as pending) {
          <app-sub-skills-health-care-form
            [user]="me.user()"
            [pendingSubSkills]="pending"
            (formSubmitted)="submit($event)"
          />
        }
      </div>
    </ion-content>
  `,
  styles: `
    h1 {
      text-transform: uppercase;
    }
  `,
})
export class SubSkillsHealthCarePage {
  private readonly dashboard = inject(TalentDashboardService);
  private readonly actions = inject(ActionRunner);
  protected readonly me = inject(SignedInUser);

  /** The form waits for the list of this very visit: sent without it, it would replace a request unseen. */
  private readonly visits = signal(0);
  /**
   * The form appears once this has a value. An empty array is enough for the template's condition,
   * so a worker with nothing pending still gets the form.
   */
  protected readonly pendingSubSkillsRequest = new Load(
    async () => {
      // What was approved meanwhile has moved from the one to the other.
      const [pending] = await Promise.all([this.dashboard.getUserSubSkillRequest(this.workerId()), this.me.reload()]);
      // Only the requests become the value; the reloaded record reaches the form through the
      // signed-in user. Both are awaited, so the form never starts from new requests and an old
      // record, and if either fails the load does too.
      return pending;
    },
    { per: this.visits },
  );

  constructor() {
    // The returned function raises the counter, say from 0 to 1. The number itself means nothing;
    // its change is what ties the load to a new visit.
    whileShown(() => () => this.visits.update((count) => count + 1));
  }

  /** An empty list withdraws the request. */
  protected async submit(subSkills: string[]): Promise<void> {
    // Decided by the same test as the call below, so the words always fit the request that was
    // made.
    const words = subSkills.length ? FILING : WITHDRAWAL;
    await this.actions.run('sub-skill-request', {
      send: () =>
        subSkills.length
          ? this.dashboard.createRequestForSubSkill(this.workerId(), { subSkills, created: new Date().toISOString() })
          : this.dashboard.removeSubSkillRequest(this.workerId()),
      // Fetches the requests again after the change, and with them the user record, since the load
      // does both.
      reload: () => this.pendingSubSkillsRequest.reload(),
      done: { heading: 'Success', message: words.done, imgURL: 'assets/images/request-sent.png' },
      failed: { heading: 'Error', message: words.failed, imgURL: 'assets/images/profile.png' },
    });
  }

  /**
   * Read anew at each call, so it follows the record through a reload. Without a user it is empty.
   */
  private workerId(): string {
    return this.me.user()?._id ?? '';
  }
}
