import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonRange } from '@ionic/angular/ion-range';
import { ModalController } from '@ionic/angular/modal-controller';
import { formatTime } from '@app/core/time/time';
import type { ChosenTimeRange, TimeSliderOptions } from './choose-time-rules';

/** Two knobs for the start and the end of worked time. Untouched, they give back the times that they were given. */
@Component({
  selector: 'app-choose-time-modal',
  imports: [IonButton, IonRange],
  template: `
    <h2>Edit Logged Hours</h2>
    <p class="amount" aria-live="polite">{{ spanText() }}</p>
    <ion-range
      aria-label="Start and end of your hours"
      [dualKnobs]="true"
      [min]="slider().min"
      [max]="slider().max"
      [step]="900"
      [value]="timeVal()"
      (ionInput)="move($event.detail.value)"
    />
    <div class="actions">
      <ion-button fill="outline" (click)="close()">Cancel</ion-button>
      <ion-button (click)="close({ startTime: timeVal().lower, endTime: timeVal().upper })">Submit</ion-button>
    </div>
  `,
  styles: `
    ion-range {
      --bar-height: 6px;
      --bar-border-radius: 3px;
      --knob-size: 32px;
      padding-inline: 12px;
    }
  `,
  host: { class: 'dialog centred' },
})
export class ChooseTimeModalComponent {
  readonly slider = input.required<TimeSliderOptions>();

  private readonly modals = inject(ModalController);

  protected readonly timeVal = linkedSignal(() => {
    const { floor, ceil, min, max } = this.slider();
    return { lower: floor || min, upper: ceil || max };
  });
  protected readonly spanText = computed(() =>
    [this.timeVal().lower, this.timeVal().upper].map((time) => formatTime(time, 'h:mm a')).join(' - '),
  );

  protected move(value: number | { lower: number; upper: number }): void {
    if (typeof value === 'object') this.timeVal.set(value);
  }

  protected close(chosen?: ChosenTimeRange): void {
    void this.modals.dismiss(chosen);
  }
}
