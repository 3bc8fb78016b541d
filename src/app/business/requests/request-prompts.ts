import { inject, Service } from '@angular/core';
import { type AlertInput } from '@ionic/angular';
import { AlertController } from '@ionic/angular/alert-controller';

const TEMPLATE_NOTE =
  "Note: It's important to understand that upon successfully deleting a recurrence template, any existing line shifts " +
  'will not be removed. However, the deletion will prevent the recurrence from extending further into the future.';

interface Question {
  header: string;
  message?: string;
  no: string;
  yes: string;
  isDeletion?: boolean;
  inputs?: AlertInput[];
  /** Keeps the question open, with this sentence, while nothing is chosen. */
  hint?: string;
}

/** What a business is asked before it changes a request. Only the accepting button counts as a yes. */
@Service()
export class RequestPrompts {
  private readonly alerts = inject(AlertController);

  /** The rate as typed; "" when the field was left empty, nothing when the business thought better of it. */
  async askRate(present: number | string): Promise<string | undefined> {
    const input: AlertInput = {
      name: 'rate',
      type: 'number',
      placeholder: 'Rate',
      value: String(present),
      attributes: { step: 'any', inputmode: 'decimal', 'aria-label': 'Rate' },
    };
    const header = 'Edit rate & rebroadcast shift';
    const values = await this.ask<{ rate: string }>({ header, no: 'Cancel', yes: 'Update', inputs: [input] });
    return values?.rate;
  }

  async confirmDeletion(): Promise<boolean> {
    const message = 'Are you sure you want to delete this shift?';
    return (await this.ask({ header: 'STOP', message, no: 'No', yes: 'Yes', isDeletion: true })) !== undefined;
  }

  chooseDeletion(): Promise<'future' | undefined> {
    return this.ask({
      header: 'Delete',
      no: 'Cancel',
      yes: 'Ok',
      isDeletion: true,
      inputs: [{ type: 'radio', label: 'Future Shifts', value: 'future' }],
      hint: 'Please choose the shifts to delete.',
    });
  }

  async showDeleteRecurrenceTemplateConfirmation(): Promise<boolean> {
    const header = 'Are you sure you want to delete recurrence template ?';
    const question = { header, message: TEMPLATE_NOTE, no: 'Cancel', yes: 'Delete', isDeletion: true };
    return (await this.ask(question)) !== undefined;
  }

  /** What stood in the fields (without fields something else than undefined), or undefined for any other way out. */
  private async ask<T>({ header, message, no, yes, isDeletion, inputs = [], hint }: Question): Promise<T | undefined> {
    const alert = await this.alerts.create({
      header,
      message,
      inputs,
      buttons: [
        { text: no, role: 'cancel' },
        {
          text: yes,
          role: 'accept',
          cssClass: isDeletion ? 'danger' : '',
          handler: (chosen: unknown) => {
            if (!hint || chosen) return true;
            alert.message = hint;
            return false;
          },
        },
      ],
    });
    alert.addEventListener('keydown', ({ key, target }) => {
      if (key === 'Enter' && target instanceof HTMLInputElement) {
        alert.querySelector<HTMLElement>('.alert-button-role-accept')?.click();
      }
    });
    const closed = alert.onDidDismiss<{ values?: T }>();
    await alert.present();
    alert.querySelector('input')?.focus();
    const { role, data } = await closed;
    return role === 'accept' ? (data?.values ?? ({} as T)) : undefined;
  }
}
