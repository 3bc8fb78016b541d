/*
 * Shows one shift with its facts, links to its notes and the buttons for the worker's answer. What
 * it displays is derived from the two inputs, and the notes are opened through the facts component
 * inside the template. A press on an answer only emits an event; the parent has to carry it out
 * and supply a fresh shift.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { ShiftFactsComponent } from '@app/shifts/views/shift-facts-component';
import { ShiftNames } from '@app/shifts/views/shift-names';
import { isAwaitingClient } from '../../shifts/available/available-shift-view';

/** A shift that waits for the worker's yes or no. */
@Component({
  selector: 'app-shift-confirmation-card',
  imports: [IonButton, ShiftFactsComponent],
  template: `
    <article class="card">
      <app-shift-facts #facts [shift]="jobItem()" [worker]="userData()" [labels]="{ starts: 'Shift starts:' }" />
      @if (jobItem().shiftNotes || hasSiteNotes()) {
        <div class="links">
          @if (jobItem().shiftNotes) {
            <button type="button" class="link" (click)="facts.viewNotes('shift')">View Shift Notes</button>
          }
          @if (hasSiteNotes()) {
            <button type="button" class="link" (click)="facts.viewNotes('site')">View Site Notes</button>
          }
        </div>
      }
      <div class="actions">
        <ion-button fill="outline" (click)="shiftReject.emit()">
          Decline Shift<span class="visually-hidden"> {{ name() }}</span>
        </ion-button>
        @if (isAwaitingClient()) {
          <ion-button disabled>Awaiting confirmation</ion-button>
        } @else {
          <ion-button (click)="shiftConfirmed.emit()">
            Confirm Shift<span class="visually-hidden"> {{ name() }}</span>
            <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
          </ion-button>
        }
      </div>
    </article>
  `,
  styles: `
    .links {
      display: flex;
      flex-wrap: wrap;
      column-gap: 20px;
      font-size: 14px;
    }
  `,
})
export class ShiftConfirmationCardComponent {
  readonly jobItem = input.required<Shift>();
  readonly userData = input.required<UserRecord>();
  /**
   * Neither event carries a value, as the parent knows which shift it gave to this card.
   */
  readonly shiftConfirmed = output();
  readonly shiftReject = output();

  private readonly names = inject(ShiftNames);

  /**
   * Read out as hidden text in both buttons, so that a screen reader can tell the cards of a list
   * apart.
   */
  protected readonly name = computed(() => this.names.of(this.jobItem()));
  /**
   * While this holds, a disabled button takes the place of "Confirm Shift"; declining stays
   * possible.
   */
  protected readonly isAwaitingClient = computed(() => isAwaitingClient(this.jobItem()));
  /**
   * Notes on the shift itself or on its entity are enough for the link to appear.
   */
  protected readonly hasSiteNotes = computed(() =>
    Boolean(this.jobItem().siteNotes || this.jobItem().entity.siteNotes),
  );
}
