/*
 * Collects a six-character team code, one character per box, and sends it to join the signed-in
 * worker to a team. The characters live in one signal, which a `teamCode` in the page's query can
 * fill at once and which typing fills box by box, with the focus moving along. `submit` joins them
 * into one code and hands the request to the action runner. A code with a gap and a request that
 * fails end in the same popup.
 */
import { Component, type ElementRef, inject, signal, viewChildren } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { SignedInUser } from '@app/session/signed-in-user';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { WorkerFrameComponent } from '../../worker-frame-component';

const inputFieldIds = ['otp1', 'otp2', 'otp3', 'otp4', 'otp5', 'otp6'];
/**
 * The number of boxes sets the length of a code here. This one array is the start and the reset
 * value of `characters`, so it must not be changed in place; `with` below returns a copy.
 */
const EMPTY = inputFieldIds.map(() => '');

@Component({
  selector: 'app-add-as-team',
  imports: [IonButton, TranslatePipe, WorkerFrameComponent],
  template: `
    <app-worker-frame subTitle="Join Team">
      <form class="card" novalidate (submit)="$event.preventDefault(); submit()">
        <h2 id="team-code">{{ 'ADD_TEAM.Enter team code' | translate }}</h2>
        <div role="group" aria-labelledby="team-code">
          @for (id of inputFieldIds; track id) {
            <input
              #box
              class="field"
              maxlength="1"
              required
              autocomplete="off"
              autocapitalize="characters"
              [id]="id"
              [attr.aria-label]="'Character ' + ($index + 1)"
              [value]="characters()[$index]"
              (focus)="box.select()"
              (input)="otpController($index, box.value)"
              (keydown.backspace)="stepBack($index, $event)"
            />
          }
        </div>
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
    div {
      display: flex;
      gap: 6px;
    }
    .field {
      min-width: 0;
      padding-inline: 0;
      font-size: 22px;
      font-weight: 700;
      text-align: center;
    }
  `,
})
export class AddAsTeamPage {
  private readonly dashboard = inject(TalentDashboardService);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly user = inject(SignedInUser).user;

  private readonly boxes = viewChildren<ElementRef<HTMLInputElement>>('box');
  protected readonly inputFieldIds = inputFieldIds;
  protected readonly characters = signal(EMPTY);

  constructor() {
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((query) => {
        // Only a full code is taken over: 'ABC' gives three characters and is ignored, 'ABCDEFGH'
        // is cut to 'ABCDEF', and a missing parameter gives an empty list.
        const linked = [...(query.get('teamCode') ?? '')].slice(0, EMPTY.length);
        if (linked.length === EMPTY.length) this.characters.set(linked);
      });
  }

  /** Moves on with the character, not with the key's release: quick fingers press the next key before that. */
  protected otpController(index: number, character: string): void {
    this.characters.update((characters) => characters.with(index, character));
    // From the last box the step leads to index 6, where there is no box, so the focus stays. An
    // emptied box steps back instead.
    this.focus(character ? index + 1 : index - 1);
  }

  protected stepBack(index: number, key: Event): void {
    // A filled box is left to the browser, whose deletion arrives through `otpController`. In an
    // empty one the default is stopped, as the key would otherwise act on the box that has just
    // received the focus.
    if (this.characters()[index]) return;
    key.preventDefault();
    this.focus(index - 1);
  }

  protected async submit(): Promise<void> {
    // Capitals are made here because `autocapitalize` is only a hint to on-screen keyboards:
    // 'a1b2c3' is sent as 'A1B2C3'.
    const code = this.characters().join('').toUpperCase();
    const notFound = () => this.popups.tell('Sorry!', 'Sorry, Code not found', 'sorry1');
    await this.actions.run('join-team', {
      // With a box still empty the popup comes first and the answer is false.
      ask: async () => !this.characters().includes('') || notFound().then(() => false),
      send: () => this.dashboard.addAsTeam(this.user()?._id ?? '', { code }),
      after: () => this.characters.set(EMPTY),
      done: { heading: 'Success!', message: 'You added as a team successfully', imgURL: 'assets/images/thumbs-up.png' },
      failed: notFound,
    });
  }

  private focus(index: number): void {
    // The check on zero matters: `at(-1)` would wrap round from the first box to the last.
    if (index >= 0) this.boxes().at(index)?.nativeElement.focus();
  }
}
