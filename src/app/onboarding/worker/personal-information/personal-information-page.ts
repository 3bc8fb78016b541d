/*
 * Puts the picture, the worker's name and email, and the contact form into one step of the
 * onboarding. The frame's button is enabled by the form's validity and calls processForm; the form
 * answers with formSubmitted, and only then does save run. Saving goes through the action runner,
 * which gets the request, the follow-up work, the way back to the dashboard and the failure text
 * as separate callbacks.
 */
import { Component, inject } from '@angular/core';
import { SkillsService } from '@app/core/skills/skills-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { SignedInUser } from '@app/session/signed-in-user';
import { recordStep } from '../../record-step';
import { ONBOARDING_DASHBOARD, STEP_FAILED } from '../../step-basics';
import { StepFrameComponent } from '../../step-frame-component';
import { PersonalInformationFormComponent } from './personal-information-form-component';
import { UploadProfilePictureComponent } from './upload-profile-picture-component';
import { NavController } from '@ionic/angular/nav-controller';

/** How to reach a worker, and where they live. */
@Component({
  selector: 'app-personal-information',
  imports: [PersonalInformationFormComponent, StepFrameComponent, UploadProfilePictureComponent],
  template: `
    <app-step-frame
      heading="Personal Information"
      help="personalInformation"
      canWait
      profileStep="personalInfo"
      [canGoOn]="form.information().valid()"
      (goOn)="form.processForm()"
    >
      <app-upload-profile-picture [profilePicture]="user()?.profileUrl">
        <ul>
          @for (fact of [user()?.firstName, user()?.lastName, user()?.email]; track $index) {
            <li>
              <span>{{ fact }}</span><i class="fa fa-check" aria-hidden="true"></i>
            </li>
          }
        </ul>
      </app-upload-profile-picture>
      <app-personal-information-form #form (formSubmitted)="save(form)" />
    </app-step-frame>
  `,
  styles: `
    app-personal-information-form {
      margin-top: 8px;
    }
    ul {
      display: flex;
      flex-wrap: wrap;
      gap: 6px 16px;
      padding: 0;
    }
    li {
      display: flex;
      flex: 1 1 auto;
      align-items: center;
      justify-content: space-between;
      gap: 8px;
      overflow-wrap: anywhere;
    }
    li:last-child {
      flex-basis: 100%;
      color: var(--r-text-2);
      font-size: 14px;
    }
    .fa {
      color: var(--r-success);
      font-size: 14px;
    }
  `,
})
export class PersonalInformationPage {
  private readonly actions = inject(ActionRunner);
  private readonly skills = inject(SkillsService);
  private readonly nav = inject(NavController);
  private readonly me = inject(SignedInUser);
  /**
   * The signal itself, not a copy of the user, so the picture and the names in the template follow
   * later changes to the record.
   */
  protected readonly user = this.me.user;

  constructor() {
    // Runs once for each page instance, before the worker has filled in anything: it is the
    // arrival that is recorded, not the completion.
    recordStep(NavigationStep.STAFFER_PERSONAL_INFORMATION);
  }

  /**
   * Takes the form from the template reference, so the page needs no view query and keeps no
   * second copy of the values.
   */
  protected async save(form: PersonalInformationFormComponent): Promise<void> {
    await this.actions.run('save-personal-information', {
      // The form is read inside the inner callback, when the save asks for the changes, and not
      // when the button is pressed.
      send: () => this.me.save(() => form.toSave()),
      // The catalogue depends on where the worker lives.
      after: () => this.skills.invalidateSkillsCache(),
      // The void drops the boolean that navigation resolves to, so done yields nothing. Other
      // callers return a message from this callback.
      done: async () => void (await this.nav.navigateForward(ONBOARDING_DASHBOARD)),
      failed: STEP_FAILED,
    });
  }
}
