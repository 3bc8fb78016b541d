/*
 * Collects a resume and a short biography, and counts the step as complete when both are there.
 * The resume is sent as soon as it is chosen, while the biography goes to local storage on each
 * input and to the server on the button. Stored text is paired with the saved biography it was
 * typed over, which decides on return which of the two to show.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { LocalStorageService, type TypedText } from '@app/core/storage/local-storage-service';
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
  /**
   * Null until the storage has answered; until then the field shows the saved biography.
   */
  private readonly typed = signal<TypedText | null>(null);

  protected readonly me = inject(SignedInUser);
  protected readonly resume = inject(ResumeUpload);
  /**
   * Both the fallback for the field and the mark that typed text is compared with. A missing
   * biography counts as an empty string.
   */
  private readonly saved = computed(() => this.me.user()?.bio ?? '');
  /** What has been saved since, be it from here or from another phone, is newer than what was typed. */
  protected readonly bio = draft(() => (this.typed()?.over === this.saved() ? this.typed()!.text : this.saved()));
  /**
   * Follows the text in the field, not the saved one, so the button becomes available while
   * typing, provided a resume is on record.
   */
  protected readonly isComplete = computed(() => Boolean(this.me.user()?.resumeUrl && this.bio()));

  constructor() {
    recordStep(NavigationStep.STAFFER_PROFESSIONAL_INFORMATION);
    // The storage is asynchronous, so the text arrives after the first rendering and the draft is
    // then worked out again.
    whileShown(async () => this.typed.set(await this.storage.getBio()));
  }

  /** With every letter: a phone may close the app before the field is left. */
  protected updateBio(): void {
    // Suppose "Nurse" is typed over an empty biography. If the saved one is still empty on return,
    // "Nurse" is shown; if "Cook" has been saved meanwhile, the marks differ and "Cook" is shown.
    this.storage.setBio({ text: this.bio(), over: this.saved() });
  }

  protected async nextStep(): Promise<void> {
    // Stores the text before the request, so it is still on the device if the save fails. It is
    // cleared only in the after callback.
    this.updateBio();
    await this.actions.run('save-professional-information', {
      // The resume's address comes from the record that save hands in, because the file is
      // uploaded separately and this page holds no copy of it.
      send: () => this.me.save((now) => ({ resumeUrl: now.resumeUrl, bio: this.bio() })),
      after: () => this.storage.setBio(null),
      // Marks the step complete and, through the last argument, asks to return to the onboarding
      // dashboard.
      done: () => this.steps.updateCompletionStatus('professionalInfo', 'complete', true),
      failed: STEP_FAILED,
    });
  }
}
