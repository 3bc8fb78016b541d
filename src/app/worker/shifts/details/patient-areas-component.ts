import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ShiftPatient } from '@app/records/shifts/home-care';
import { RemoveUnderscoreWithSpacePipe } from '@app/ui/pipes/remove-underscore-with-space-pipe';

/** Where the patients of a shift live, as far as workers may know before they are hired. */
@Component({
  selector: 'app-patient-areas',
  imports: [RemoveUnderscoreWithSpacePipe, TranslatePipe],
  template: `
    <h4>{{ 'HOME_TALENT.Multiple Addresses' | translate }}</h4>
    <ul>
      @for (patient of patients(); track $index) {
        <li>
          <span class="chip">
            {{ patient.address.code || patient.address.city || patient.address.province | removeUnderscoreWithSpace }}
          </span>
          @if (distance() && patient.address.code && patient.address.code === closestArea()) {
            <span class="caption">
              {{ 'HOME_TALENT.Closest' | translate }} {{ distance() }}{{ 'HOME_TALENT.km away' | translate }}
            </span>
          }
        </li>
      }
    </ul>
    <p class="secondary">
      ({{ 'HOME_TALENT.Full address will be provided once you have been approved for the shift' | translate }})
    </p>
  `,
  styles: `
    ul {
      display: flex;
      flex-wrap: wrap;
      align-items: start;
      gap: 8px 12px;
      margin: 8px 0;
      padding: 0;
      list-style: none;
    }
    li {
      display: grid;
      justify-items: start;
      gap: 2px;
    }
  `,
})
export class PatientAreasComponent {
  readonly patients = input.required<readonly ShiftPatient[]>();
  readonly closestArea = input<string>();
  /** Kilometres to the closest one. */
  readonly distance = input<string>();
}
