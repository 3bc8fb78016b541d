/*
 * Shows one patient's tasks and the care note of the visit. Ticks and drafts are held by
 * `VisitService`, not here: each keystroke goes to `setDraft` and comes back through `draft`, from
 * which the text field, the length and the Save button are derived. Saving checks the length first
 * and then hands the draft to the service. A patient without an id gets the tasks only.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { ShiftPatient } from '@app/records/shifts/home-care';
import type { Shift } from '@app/records/shifts/shift';
import { whileShown } from '@app/ui/page/while-shown';
import { PopupService } from '@app/ui/popups/popup-service';
import { minCareNoteLengthRequired, tasksOf } from './visit-rules';
import { VisitService } from './visit-service';

/** One patient of a running visit: the tasks to tick off and the care note. */
@Component({
  selector: 'app-patient-card',
  imports: [IonButton, TranslatePipe],
  host: { class: 'card' },
  template: `
    <h3>{{ patient().id ? 'Patient (' + patient().id + ') - ' : '' }}{{ patient().address?.street }}</h3>
    <ul>
      @for (task of tasks(); track task.id ?? $index) {
        <li>
          <div>
            <b>
              @if (task.isRequired) {
                <span class="required" role="img" aria-label="Required">*</span>
              }
              {{ task.name }}
            </b>
            <p class="secondary">{{ task.description }}</p>
          </div>
          @if (visit.isTicked(shift(), patient(), task)) {
            <span class="done" role="checkbox" aria-checked="true" aria-disabled="true" [attr.aria-label]="task.name">
              <i class="fa fa-check" aria-hidden="true"></i>
            </span>
          } @else {
            <ion-button fill="outline" size="small" (click)="visit.markTaskComplete(shift(), patient(), task)">
              Mark as completed
            </ion-button>
          }
        </li>
      }
    </ul>
    @if (!patient().id) {
      <!-- The tasks of a shift that names no patient: there is nobody to write a note about. -->
    } @else if (patient().careNotes && draft() === undefined) {
      <button type="button" class="link" (click)="visit.viewCareNotes(shift(), patient())">See care notes</button>
    } @else {
      <label>
        <span class="field-label">Care Notes</span>
        <textarea
          #note
          class="field"
          rows="4"
          [placeholder]="careNotesPlaceholder"
          [attr.aria-describedby]="'least-' + patient().id"
          [value]="draft() ?? ''"
          (input)="visit.setDraft(shift(), patient(), note.value)"
        ></textarea>
      </label>
      <p class="field-help" [id]="'least-' + patient().id">
        {{ 'CLOCK_IN_OUT.Care note length' | translate: { length: length(), least: least() } }}
      </p>
      <div class="actions">
        <ion-button [disabled]="!draft()" (click)="handleSaveCareNotes()">Save</ion-button>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    ul {
      margin-block: 12px;
      padding: 0;
      border-top: 1px solid var(--r-line);
      list-style: none;
    }
    li {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 8px 12px;
      padding-block: 12px;
      border-bottom: 1px solid var(--r-line);

      > div {
        flex: 1 1 130px;
      }
    }
    b {
      font-weight: 650;
    }
    .required {
      color: var(--r-danger);
    }
    .done {
      display: grid;
      place-items: center;
      width: 24px;
      height: 24px;
      margin-inline-end: 10px;
      border-radius: 6px;
      background: var(--r-success);
      color: #fff;
      font-size: 13px;
    }
    textarea {
      resize: vertical;
    }
    .field-help {
      margin-top: 4px;
    }
  `,
})
export class PatientCardComponent {
  readonly shift = input.required<Shift>();
  readonly patient = input.required<ShiftPatient>();

  private readonly popups = inject(PopupService);
  protected readonly visit = inject(VisitService);

  protected readonly careNotesPlaceholder =
    'Do not include any Patient-identifiable information in your notes, like name or address';
  /**
   * A task may lack an id; the template then tracks it by its position in this list.
   */
  protected readonly tasks = computed(() => tasksOf(this.patient()));
  /**
   * Undefined and empty mean different things. Undefined with a saved note shows the link to that
   * note, while an empty draft keeps the text field open, so clearing the field does not make it
   * vanish under the worker's hands. The Save button treats both as nothing to save.
   */
  protected readonly draft = computed(() => this.visit.draftOf(this.shift(), this.patient()));
  /**
   * Spaces at either end do not count: "  fine " has a length of 4. The hint under the field and
   * the check before saving both use this figure, so they can't disagree.
   */
  protected readonly length = computed(() => this.draft()?.trim().length ?? 0);
  protected readonly least = computed(() => minCareNoteLengthRequired(this.shift()));

  constructor() {
    // Both inputs are required and have no value yet while the constructor runs, so they may only
    // be read inside the callback. Recalling the draft here lets a note that was begun earlier
    // come back into the field.
    whileShown(() => this.visit.recallDraft(this.shift(), this.patient()));
  }

  protected handleSaveCareNotes(): Promise<void> {
    // A note of exactly the least length passes. The Save button is enabled by any text, even by
    // spaces alone, so a note that is too short is caught here: with a least length of 20, one of
    // 19 characters gets the popup, and its draft stays for the worker to go on with. What is
    // saved is the draft as typed, not the trimmed text that was counted.
    return this.length() < this.least()
      ? this.popups.tell('Error', `Care note length should not be less than ${this.least()} characters.`, 'sorry1')
      : this.visit.saveCareNotes(this.shift(), this.patient(), this.draft() ?? '');
  }
}
