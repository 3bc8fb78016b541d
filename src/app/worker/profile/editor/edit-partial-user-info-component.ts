import { Component, computed, input, output, untracked } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import type { Message } from '@app/ui/page/action-runner';
import { MailingAddressFormComponent } from './mailing-address-form-component';
import { ProfileFormComponent } from './profile-form-component';

/** Changes a part of the worker's record: the profile's form or, as a modal, the mailing address alone. */
@Component({
  selector: 'app-edit-partial-user-info',
  imports: [MailingAddressFormComponent, ProfileFormComponent],
  template: `
    @if (initView() === 'profile') {
      <app-profile-form
        [userData]="userData()"
        [success]="success()"
        (resumeSubmitted)="resumeSubmitted.emit($event)"
      />
    } @else {
      <app-mailing-address-form [userData]="userData()" [success]="success()" />
    }
  `,
})
export class EditPartialUserInfoComponent {
  readonly userData = input.required<UserRecord>();
  /** Read once, at the start. */
  readonly view = input<string>();
  readonly successMsg = input<string>();
  /** The success message leads nowhere. */
  readonly redirectToggleOff = input<boolean>();
  /** The host uploads it. */
  readonly resumeSubmitted = output<FormData>();

  protected readonly initView = computed(() => untracked(this.view));
  protected readonly success = computed((): Message => ({
    heading: 'Success',
    imgURL: 'assets/images/thumbs-up.png',
    navigateRoute: this.redirectToggleOff() ? null : 'talent-dashboard/profile',
    ...(this.successMsg() && { message: this.successMsg() }),
  }));
}
