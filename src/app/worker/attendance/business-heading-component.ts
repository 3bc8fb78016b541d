/*
 * Shows the picture, name and skill that belong to a shift, and places any content it is given
 * below them. Everything derives from the shift input, so a new shift updates the whole heading,
 * and a missing name or skill leaves its line out.
 */
import { Component, computed, input } from '@angular/core';
import { skillName } from '@app/core/skills/skill-name';
import type { Shift } from '@app/records/shifts/shift';
import { getProfilePic } from '@app/records/users/profile-picture';
import { verifyCreator } from '@app/shifts/rules/worker-shifts';
import { BlankIfMissing } from '@app/ui/pictures/blank-if-missing';

/** The top of a card: for whom a shift is worked, and as what. */
@Component({
  selector: 'app-business-heading',
  imports: [BlankIfMissing],
  template: `
    <img class="picture square" appBlankIfMissing [src]="profilePicture()" alt="" width="44" height="44" />
    <div>
      @if (shift().entity?.name; as name) {
        <h2>{{ name }}</h2>
      }
      @if (shift().skill) {
        <p class="secondary">{{ skill() }}</p>
      }
      <ng-content />
    </div>
  `,
  styles: `
    img {
      align-self: flex-start;
    }
    p {
      text-transform: capitalize;
    }
  `,
  host: { class: 'card-head' },
})
export class BusinessHeadingComponent {
  readonly shift = input.required<Shift>();

  protected readonly skill = skillName(() => this.shift().skill);
  /**
   * The creator's picture is used just when verifyCreator accepts the entity. Otherwise, the
   * bundled logo takes its place. That check also has to come first because the entity may be
   * missing.
   */
  protected readonly profilePicture = computed(() => {
    const { entity } = this.shift();
    return verifyCreator(entity) ? getProfilePic(entity.creator?.profileUrl) : 'assets/images/logo-sigil.png';
  });
}
