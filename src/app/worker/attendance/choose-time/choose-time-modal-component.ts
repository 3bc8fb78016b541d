import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { type Seconds, formatTime } from '@app/core/time/time';
import { RangeSliderComponent } from '@app/ui/pickers/range-slider-component';
import type { ChosenTimeRange, TimeSliderOptions } from './choose-time-rules';

/** Two knobs for the start and the end of worked time. Untouched, they give back the times that they were given. */
@Component({
  selector: 'app-choose-time-modal',
  imports: [IonButton, RangeSliderComponent],
  template: `
    <h2>Edit Logged Hours</h2>
    <p class="amount" aria-live="polite">{{ spanText() }}</p>
    <app-range-slider
      label="Start and end of your hours"
      [text]="spanText()"
      [min]="slider().min"
      [max]="slider().max"
      [step]="900"
      [values]="times()"
      (move)="times.set($event)"
    />
    <div class="actions">
      <ion-button fill="outline" (click)="close()">Cancel</ion-button>
      <ion-button (click)="submit()">Submit</ion-button>
    </div>
  `,
  styles: `
    app-range-slider {
      --thickness: 6px;
      margin-inline: 16px;
    }
  `,
  host: { class: 'dialog centred' },
})
export class ChooseTimeModalComponent {
  readonly slider = input.required<TimeSliderOptions>();

  private readonly modals = inject(ModalController);

  protected readonly times = linkedSignal<readonly Seconds[]>(() => {
    const { floor, ceil, min, max } = this.slider();
    return [floor || min, ceil || max];
  });
  protected readonly spanText = computed(() =>
    this.times()
      .map((time) => formatTime(time, 'h:mm a'))
      .join(' - '),
  );

  protected submit(): void {
    const [startTime, endTime] = this.times();
    this.close({ startTime, endTime });
  }

  protected close(chosen?: ChosenTimeRange): void {
    void this.modals.dismiss(chosen);
  }
}
