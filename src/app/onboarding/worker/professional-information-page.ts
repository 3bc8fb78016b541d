import { Component, computed, inject, signal } from '@angular/core';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { ResumeUpload } from '@app/session/resume-upload';
import { SignedInUser } from '@app/session/signed-in-user';
import { AddResumeFormComponent } from '@app/ui/documents/add-resume-form-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { draft } from '@app/ui/page/draft';
import { whileShown } from '@app/ui/page/while-shown';
import { recordStep } from '../record-step';
import { STEP_FAILED } from '../step-basics';
import { StepFrameComponent } from '../step-frame-component';
import { OnBoardingStepService } from './on-boarding-step-service';

/** A worker's resume, and their background in their own words. */
@Component({
  selector: 'app-professional-information',
  imports: [AddResumeFormComponent, StepFrameComponent],
  template: `
    <app-step-frame
      heading="Professional Information"
      help="professionalInformation"
      canWait
      profileStep="professionalInfo"
      [canGoOn]="isComplete()"
      (goOn)="nextStep()"
    >
      <app-add-resume-form [userData]="me.user()" (fileSubmitted)="resume.send($event)" />
      <label>
        <span class="field-label">Provide us with a brief description of your professional background</span>
        <textarea #text class="field" rows="5" [value]="bio()" (input)="bio.set(text.value); updateBio()"></textarea>
      </label>
    </app-step-frame>
  `,
  styles: `
    textarea {
      resize: vertical;
    }
  `,
})
export class ProfessionalInformationPage {
  private readonly actions = inject(ActionRunner);
  private readonly steps = inject(OnBoardingStepService);
  private readonly storage = inject(LocalStorageService);
  /** As it was last typed on this device, and not saved yet. */
  private readonly deviceCopy = signal<string | null>(null);

  protected readonly me = inject(SignedInUser);
  protected readonly resume = inject(ResumeUpload);
  protected readonly bio = draft(() => this.deviceCopy() || (this.me.user()?.bio ?? ''));
  protected readonly isComplete = computed(() => Boolean(this.me.user()?.resumeUrl && this.bio()));

  constructor() {
    recordStep(NavigationStep.STAFFER_PROFESSIONAL_INFORMATION);
    whileShown(async () => this.deviceCopy.set(await this.storage.getBio()));
  }

  /** With every letter: a phone may close the app before the field is left. */
  protected updateBio(): void {
    this.storage.setBio(this.bio());
  }

  protected async nextStep(): Promise<void> {
    this.updateBio();
    await this.actions.run('save-professional-information', {
      send: () => this.me.save((now) => ({ resumeUrl: now.resumeUrl, bio: this.bio() })),
      after: () => {
        this.storage.setBio('');
        this.deviceCopy.set(null);
      },
      done: () => this.steps.updateCompletionStatus('professionalInfo', 'complete', true),
      failed: STEP_FAILED,
    });
  }
}
