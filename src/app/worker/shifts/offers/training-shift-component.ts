/*
 * Asks the worker whether to sign up for training and, on a yes, sends the request to the shift's
 * business. A press hands ActionRunner the whole exchange as data: the question, the call, and the
 * texts for success and failure. The component keeps no state of its own, so what a press does
 * depends only on the current `jobItem`.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { Shift } from '@app/records/shifts/shift';
import { UserService } from '@app/session/user-service';
import { ActionRunner } from '@app/ui/page/action-runner';

/** Stands in the place of "Request shift" where a business takes only workers it has trained. */
@Component({
  selector: 'app-training-shift',
  imports: [IonButton],
  template: `
    <ion-button (click)="requestTraining()">
      Training Required<span class="visually-hidden"> {{ jobItem().entity.name }}</span>
    </ion-button>
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
})
export class TrainingShiftComponent {
  /**
   * Only the id and the business are needed, so a caller may pass less than a whole Shift.
   */
  readonly jobItem = input.required<Pick<Shift, '_id' | 'entity'>>();

  private readonly actions = inject(ActionRunner);
  private readonly users = inject(UserService);

  protected requestTraining(): Promise<boolean> {
    const { _id, entity } = this.jobItem();
    // The shift's id is part of the key, so two shifts never share one: id "a1" gives
    // "training:a1".
    return this.actions.run(`training:${_id}`, {
      ask: {
        heading: 'Training Required',
        message:
          'This location requires training which you do not have.  ' +
          "If you'd like to sign up for training, please press the sign up button below, and we will be in touch.",
        yes: 'Sign up!',
        no: 'Cancel',
        imgURL: 'assets/images/interested_staffers.png',
      },
      // Wrapped in a function, so that building these options sends nothing yet.
      send: () => this.users.createTrainingRequest(entity._id, entity.name, _id),
      done: {
        heading: 'Request Received.',
        message: 'We have recieved your request, We will notify you of any upcoming training shifts.',
        btn: 'Ok',
        imgURL: 'assets/images/thumbs-up.png',
      },
      failed: { message: 'Something went wrong, please try again later' },
    });
  }
}
