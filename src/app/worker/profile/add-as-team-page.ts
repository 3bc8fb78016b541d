/*
 * Lets the signed-in user join a team with a code that is typed into boxes or comes with the
 * page's address. Both ways fill the same signal, one character to a box, and submit() joins them
 * and sends the code with the user's id. A code from the address only fills the boxes; the form
 * still has to be submitted.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { SignedInUser } from '@app/session/signed-in-user';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { CodeBoxesComponent, EMPTY_CODE } from '@app/ui/forms/code-boxes-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { WorkerFrameComponent } from '../worker-frame-component';

@Component({
  selector: 'app-add-as-team',
  imports: [CodeBoxesComponent, IonButton, TranslatePipe, WorkerFrameComponent],
  template: `
    <app-worker-frame subTitle="Join Team">
      <form class="card" novalidate (submit)="$event.preventDefault(); submit()">
        <h2 id="team-code">{{ 'ADD_TEAM.Enter team code' | translate }}</h2>
        <app-code-boxes role="group" aria-labelledby="team-code" idPrefix="otp" [(code)]="characters" />
        <ion-button type="submit">Submit</ion-button>
      </form>
    </app-worker-frame>
  `,
  styles: `
    form {
      display: grid;
      gap: 24px;
      max-width: 420px;
      margin-inline: auto;
      padding-block: 24px;
      text-align: center;
    }
  `,
})
export class AddAsTeamPage {
  private readonly dashboard = inject(TalentDashboardService);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly user = inject(SignedInUser).user;

  /**
   * An empty string marks a box without a character, which is what submit() looks for.
   */
  protected readonly characters = signal(EMPTY_CODE);

  constructor() {
    // Without an argument, takeUntilDestroyed() works only in an injection context, so the
    // subscription is set up in the constructor. It also hears later changes of the query while
    // the page is open.
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((query) => {
        // Text beyond the number of boxes is cut off.
        const linked = [...(query.get('teamCode') ?? '')].slice(0, EMPTY_CODE.length);
        // A missing or short code is ignored as a whole, so it can't wipe or half fill what the
        // boxes already hold.
        if (linked.length === EMPTY_CODE.length) this.characters.set(linked);
      });
  }

  protected async submit(): Promise<void> {
    // Small letters stay as typed in the boxes and become capitals only in what is sent: "ab" goes
    // out as "AB".
    const code = this.characters().join('').toUpperCase();
    const notFound = () => this.popups.tell('Sorry!', 'Sorry, Code not found', 'sorry1');
    await this.actions.run('join-team', {
      // A code with a gap gets the same message as one that isn't found. The answer must be false
      // whatever the popup resolves to, so that nothing is sent.
      ask: async () => !this.characters().includes('') || notFound().then(() => false),
      send: () => this.dashboard.addAsTeam(this.user()?._id ?? '', { code }),
      after: () => this.characters.set(EMPTY_CODE),
      done: { heading: 'Success!', message: 'You added as a team successfully', imgURL: 'assets/images/thumbs-up.png' },
      failed: notFound,
    });
  }
}
