import { Service, inject } from '@angular/core';
import { RunOnce } from '@app/core/async/run-once';
import type { CompanyTask, Patient } from '@app/records/users/user-record';
import { PopupService } from '@app/ui/popups/popup-service';

/** Opens the form of a patient or a task: of a new one, unless one is given. */
@Service()
export class CatalogueForms {
  private readonly popups = inject(PopupService);
  private readonly once = inject(RunOnce);

  /** Gives the patient that was saved. */
  async showPatientForm(patient?: Patient): Promise<Patient | undefined> {
    const closed = await this.once.run('patient-form', async () => {
      const { NewPatientFormComponent: component } = await import('./new-patient-form-component');
      const componentProps = { patient };
      return this.popups.open<Patient>({ label: 'Patient', component, componentProps, backdropDismiss: true });
    });
    return closed?.data;
  }

  async showTaskForm(task?: CompanyTask): Promise<void> {
    await this.once.run('task-form', async () => {
      const { AddTaskComponent: component } = await import('./add-task-component');
      await this.popups.open({ label: 'Task', component, componentProps: { task }, backdropDismiss: true });
    });
  }
}
