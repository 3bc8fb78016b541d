/*
 * Offers a file chooser that shows the name of the stored resume, if there is one. A chosen file
 * is taken from the input and its name checked; it then leaves as form data through the output, or
 * a popup says why it was refused. The name on screen comes from the user's record alone, so it
 * changes when the parent passes a new record, not when a file is chosen.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { PopupService } from '../popups/popup-service';
import { takeFile } from './take-file';

/** Shows which resume the server holds and hands over a newly chosen one. It uploads nothing. */
@Component({
  selector: 'app-add-resume-form',
  template: `
    <label [class.enableText]="fileName()">
      <input #chooser class="visually-hidden" type="file" name="resumeUrl" (change)="onFileChange(chooser)" />
      <i class="fa fa-upload" aria-hidden="true"></i>
      <span>
        {{
          fileName() ??
            'Upload your CV. Please ensure that you upload documents in the appropriate format (e.g., PDF, Word)'
        }}
      </span>
      @if (fileName()) {
        <i class="fa fa-check" aria-hidden="true"></i>
      }
    </label>
  `,
  styles: `
    label {
      position: relative;
      display: flex;
      align-items: center;
      gap: 16px;
      min-height: 64px;
      padding: 12px 16px;
      border: 1px dashed var(--r-field);
      border-radius: 12px;
      background: #fff;
      color: var(--r-text-2);
      font-size: 14px;
      line-height: 20px;
      cursor: pointer;
    }
    label:has(:focus-visible) {
      outline: 3px solid var(--r-focus);
      outline-offset: 2px;
    }
    span {
      flex: 1;
      overflow-wrap: anywhere;
    }
    .fa {
      color: var(--r-strong);
      font-size: 18px;
    }
    .fa-check {
      color: var(--r-success);
    }
    .enableText {
      border-style: solid;
      color: var(--r-ink);
      font-size: 16px;
      font-weight: 600;
    }
  `,
})
export class AddResumeFormComponent {
  readonly userData = input<Pick<UserRecord, 'resumeUrl'> | null>();
  /** Holds the document under "file". */
  readonly fileSubmitted = output<FormData>();

  private readonly popups = inject(PopupService);

  /**
   * Only an object carries a name; a plain string gives undefined, and the template shows its
   * invitation instead. The optional access is needed because typeof null is "object" too.
   */
  protected readonly fileName = computed(() => {
    const resume = this.userData()?.resumeUrl;
    return typeof resume === 'object' ? resume?.name : undefined;
  });

  /**
   * Ends in one of two ways: a refusal with its reason, or a single emission.
   */
  protected onFileChange(chooser: HTMLInputElement): void {
    const file = takeFile(chooser);
    // Covers a change that leaves no file to take.
    if (!file) return this.refuse('Please upload your resume');
    // Looks at the name and not at the content. Case is ignored, so "CV.PDF" passes, and "cv.docx"
    // does through its ".doc"; "photo.png" is refused.
    if (!/\.(?:doc|pdf)/iu.test(file.name)) {
      return this.refuse('Invalid file format. Please upload the document in PDF or word format');
    }
    const form = new FormData();
    // The field name is part of the contract with whoever receives the output.
    form.append('file', file);
    this.fileSubmitted.emit(form);
  }

  /**
   * Doesn't wait for the popup, so the change handler ends at once.
   */
  private refuse(reason: string): void {
    void this.popups.tell('Error', reason, 'sorry1');
  }
}
