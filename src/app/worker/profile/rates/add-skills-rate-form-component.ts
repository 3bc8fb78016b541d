/*
 * Offers a slider for the lowest rate a worker accepts and one for each of their skills. A slider
 * receives its rate and a function that turns a moved rate into an action; it doesn't know which
 * kind of rate it holds. The lowest rate is a field of the user record, while skill rates go
 * through a call of their own. Both are wrapped by `saving`, so they share the reload and the
 * error text.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { UserRecord } from '@app/records/users/user-record';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import { SignedInUser } from '@app/session/signed-in-user';
import type { Action } from '@app/ui/page/action-runner';
import { RateSliderComponent } from './rate-slider-component';

/** A worker's lowest rate and the rate of each skill; every slider saves as it is moved. */
@Component({
  selector: 'shared-add-skills-rate-form',
  imports: [RateSliderComponent, TranslatePipe],
  template: `
    <p>
      <b>Set your rates based on your experience</b>, We will use this information to notify you the shifts that best
      suit you.
    </p>
    <app-rate-slider
      [name]="'ADD_SKILLS_RATE.Minimum Broadcast Rate' | translate"
      [rate]="user().iWillNotWorkForShiftsBelow"
      [save]="updateBrodcastRate"
    />
    @for (skill of skills(); track skill.name) {
      <app-rate-slider [name]="skill.name" [rate]="skill.rate" [save]="skill.save" />
    }
  `,
  styles: `
    p {
      margin-bottom: 16px;
    }
  `,
})
export class AddSkillsRateFormComponent {
  readonly user = input.required<UserRecord>();

  private readonly server = inject(OnBoardingStafferService);
  private readonly signedIn = inject(SignedInUser);

  /**
   * The entry 'all positions' gets no slider, and the rest stand in order of name. Each row's
   * `save` remembers its own name: moving 'barista' to 22.5 sends that skill with rate 22.5.
   */
  protected readonly skills = computed(() =>
    (this.user().skills ?? [])
      .filter(({ name }) => name !== 'all positions')
      .toSorted((one, other) => (one.name < other.name ? -1 : 1))
      .map(({ name, rate }) => ({ name, rate, save: (moved: number) => this.userUpdate(name, moved) })),
  );

  /**
   * Kept as an arrow function because the slider calls it without this component as its `this`.
   */
  protected readonly updateBrodcastRate = (iWillNotWorkForShiftsBelow: number): Action<unknown> =>
    this.saving(() => this.signedIn.save({ iWillNotWorkForShiftsBelow }));

  private userUpdate(skill: string, rate: number): Action<unknown> {
    return this.saving((id) => this.server.updateSkillsRate(id, { skill, rate }));
  }

  /**
   * The id is read when the action is sent, not when it is built. Inside the object, `send(...)`
   * is still the parameter, as a property name makes no variable.
   */
  private saving(send: (workerId: string) => Promise<unknown>): Action<unknown> {
    return {
      send: () => send(this.user()._id),
      reload: () => this.signedIn.reload(),
      failed: { heading: 'Error', message: 'Your rate could not be saved. Please try again.' },
    };
  }
}
