/*
 * Renders the inputs of one reference and writes them straight into the form's field tree, which
 * the parent owns. The reference type decides which inputs appear: a professional one has job,
 * company, location and two dates, a personal one a relation and the day of first meeting. The
 * dates are buttons rather than text inputs. A tap opens the date picker, and its answer is
 * written to the date field and, for an end date, to the flag for a current job as well.
 */
import { Component, computed, inject, input } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { RunOnce } from '@app/core/async/run-once';
import { capitalizeWords } from '@app/core/text/capitalize-words';
import { isRefused } from '@app/ui/forms/shown-fault';
import { type SelectOption, SelectFieldComponent } from '@app/ui/forms/select-field-component';
import { TextFieldComponent } from '@app/ui/forms/text-field-component';
import { PhoneFieldComponent } from '@app/ui/pickers/phone-field-component';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { PopupService } from '@app/ui/popups/popup-service';
import type { SelectedDate } from './date-selector-component';
import type { Reference } from './reference-rules';

/**
 * The lists behind the selects, passed in by the parent.
 */
export interface ReferenceChoices {
  skills: readonly string[];
  /**
   * A skill found in this list makes the sub skill field appear. The comparison is exact, so its
   * spelling must match the values in skills.
   */
  healthcareSkills: readonly string[];
  subSkills: readonly string[];
}

/**
 * Capitals are added to the shown name alone. The value stays as it came, because the form stores
 * it and other code compares it, as with 'professional'.
 */
const optionsOf = (values: readonly string[]): SelectOption[] =>
  values.map((value) => ({ value, name: capitalizeWords(value) }));

/** The fields of one reference. */
@Component({
  selector: 'app-reference-row',
  imports: [FormField, PhoneFieldComponent, PlacesAutocompleteComponent, SelectFieldComponent, TextFieldComponent],
  template: `
    @let fields = row();
    <app-select-field label="Type" [field]="fields.referenceType" [options]="types" />
    @if (isProfessional()) {
      <app-select-field
        label="Job Title"
        [selectedText]="capitalized(reference().skill)"
        [field]="fields.skill"
        [options]="skills()"
      />
      <app-text-field label="Company Name" errorText="Invalid company name" [field]="fields.companyName" />
    } @else {
      <app-select-field label="How do you know them?" [field]="fields.relation" [options]="relations" />
    }
    <app-text-field
      label="Contact person"
      errorText="Invalid contact person"
      capitals="words"
      [field]="fields.contactPerson"
    />
    <app-text-field
      label="E-mail"
      type="email"
      inputmode="email"
      errorText="Invalid email address"
      [field]="fields.companyEmail"
    />
    <app-phone-field
      label="Phone Number"
      errorText="Invalid phone number"
      [country]="null"
      [field]="fields.phoneNumber"
    />
    @if (isProfessional()) {
      <app-places-autocomplete placeholder="Job location/facility" [formField]="fields.location" />
      <app-text-field label="Unit/department" [field]="fields.unitNumber" />
      @if (choices().healthcareSkills.includes(reference().skill)) {
        <app-select-field label="Sub Skill/speciality" [field]="fields.subSkill" [options]="subSkills()" />
      }
    }
    @for (date of dates(); track date.field) {
      <div>
        <button
          type="button"
          class="field"
          aria-haspopup="dialog"
          [class.invalid]="isAtFault(date.field)"
          [attr.aria-label]="date.label + ' ' + date.text"
          [disabled]="fields().disabled()"
          (click)="showDatePicker(date.field, date.label)"
        >
          <span [class.empty]="!date.text">{{ date.text || date.label }}</span>
          <i class="fa fa-calendar-alt" aria-hidden="true"></i>
        </button>
        @if (isAtFault(date.field)) {
          <p class="field-error">{{ date.field === 'endDate' ? 'Invalid end date' : 'Invalid start date' }}</p>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(200px, 100%), 1fr));
      align-items: start;
      gap: 16px 12px;
    }
  `,
})
export class ReferenceRowComponent {
  /**
   * A field tree, not a plain value: what the inputs write lands in the parent's form without an
   * output.
   */
  readonly row = input.required<FieldTree<Reference>>();
  readonly choices = input.required<ReferenceChoices>();

  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);

  protected readonly capitalized = capitalizeWords;
  protected readonly types = optionsOf(['professional', 'personal']);
  protected readonly relations = optionsOf(['family', 'friend']);
  protected readonly skills = computed(() => optionsOf(this.choices().skills));
  protected readonly subSkills = computed(() => optionsOf(this.choices().subSkills));
  /**
   * The first call reads the input, the second the state of the field, and value() its content.
   * Anything computed from this follows each edit in the row.
   */
  protected readonly reference = computed(() => this.row()().value());
  protected readonly isProfessional = computed(() => this.reference().referenceType === 'professional');
  /**
   * Describes the date buttons, and the field name doubles as the key for tracking, for faults and
   * for writing. A personal row yields one entry, a professional row two. While the job is
   * current, endDate is empty and "Present day" stands in for it, so that text is for display and
   * never reaches the form.
   */
  protected readonly dates = computed(() => {
    const { startDate, endDate, isCurrentlyWorking } = this.reference();
    const start = { field: 'startDate', text: startDate } as const;
    if (!this.isProfessional()) return [{ ...start, label: 'Date you first met' }];
    const end = { field: 'endDate', label: 'End Date', text: isCurrentlyWorking ? 'Present day' : endDate } as const;
    return [{ ...start, label: 'Start Date' }, end];
  });

  protected isAtFault(field: 'startDate' | 'endDate'): boolean {
    return isRefused(this.row()[field]);
  }

  /**
   * Waits for the picker to close, then stores the answer in the field named by type.
   */
  protected async showDatePicker(type: 'startDate' | 'endDate', label: string): Promise<void> {
    // Whichever date is asked for is renamed startDate here, because the picker's input has that
    // name for both. For type 'endDate' it therefore carries the end date.
    const { referenceType, [type]: startDate } = this.reference();
    // Both date buttons share one key. The picker is imported inside the callback, so its code is
    // loaded when a date is first asked for; a static import of the class would undo that.
    const closed = await this.runOnce.run('reference-date', async () =>
      this.popups.open<SelectedDate>({
        label,
        component: (await import('./date-selector-component')).DateSelectorComponent,
        componentProps: { startDate, referenceType, type },
      }),
    );
    const picked = closed?.data;
    // Closing without a choice leaves the row as it was.
    if (!picked) return;
    const isDay = typeof picked === 'string';
    // A text is a day, and an object means that the job goes on. In that case the end date is
    // emptied, so no old day stays behind.
    this.row()
      [type]()
      .value.set(isDay ? picked : '');
    if (type === 'endDate') this.row().isCurrentlyWorking().value.set(!isDay);
  }
}
