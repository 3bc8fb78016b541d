import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ShiftPatient, ShiftTask } from '@app/records/shifts/home-care';

/** What there is to do for each patient of a visit. */
@Component({
  selector: 'app-patient-tasks',
  imports: [TranslatePipe],
  template: `
    @if (patientTaskList().length) {
      @if (hasHeading()) {
        <h4>{{ 'HOME_TALENT.Tasks' | translate }}</h4>
      }
      @for (patient of patientTaskList(); track $index) {
        @if (patient.id) {
          <p class="patient">{{ 'HOME_TALENT.Patient' | translate }} {{ $index + 1 }}:</p>
        }
        <ul>
          @for (task of patient.tasks; track $index) {
            <li>
              <b>{{ task.name || task.title }}{{ task.isRequired ? '*' : '' }}</b>
              <p class="secondary">{{ task.description }}</p>
            </li>
          }
        </ul>
      }
    }
  `,
  styles: `
    .patient {
      margin-top: 8px;
      color: var(--r-text-2);
    }
    ul {
      padding: 0;
      list-style: none;
    }
    li {
      padding: 10px 0;
      border-bottom: 1px solid var(--r-line);
    }
    b {
      font-weight: 600;
    }
  `,
})
export class PatientTasksComponent {
  readonly patients = input.required<readonly ShiftPatient[]>();
  readonly hasHeading = input(true);

  protected readonly patientTaskList = computed(() =>
    this.patients().flatMap(({ id, tasks = [] }) => {
      const named: readonly ShiftTask[] = tasks;
      return named.length ? [{ id, tasks: named }] : [];
    }),
  );
}
