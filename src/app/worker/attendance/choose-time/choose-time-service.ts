import { Service, inject } from '@angular/core';
import { nowInSeconds } from '@app/core/time/present';
import { shiftClock } from '@app/core/places/clocks';
import type { Shift, WishToGo } from '@app/records/shifts/shift';
import { PopupService } from '@app/ui/popups/popup-service';
import { type ChosenTimeRange, type Span, type SpanFault, checkChosenTimes, sliderFor } from './choose-time-rules';

const FAULTS: Record<SpanFault, string> = {
  'early start': 'Your start time is far behind the shift time.',
  'over time':
    'Sorry, your logged hours are more than 2 hours over the scheduled shift time.  ' +
    'You can only log up to 2 hours of additional time.',
  'no length': 'Your end time must be after your start time.',
};

interface ChoosingOptions {
  /** Of what is told when the times won't do. */
  heading?: string;
  earlyStart?: string;
  /** A press that came to nothing, offered as the end. */
  earlier?: WishToGo;
}

/** Lets a worker type the hours of a shift. */
@Service()
export class ChooseTimeService {
  private readonly popups = inject(PopupService);

  /** The checked span; nothing when the worker left the modal or was told why the times won't do. */
  async choose(
    shift: Shift,
    shown: Span,
    { heading = 'STOP', earlyStart = FAULTS['early start'], earlier }: ChoosingOptions = {},
  ): Promise<Span | undefined> {
    const { ChooseTimeModalComponent } = await import('./choose-time-modal-component');
    const { zone } = shiftClock(shift);
    const { data } = await this.popups.open<ChosenTimeRange>({
      label: 'Edit Logged Hours',
      component: ChooseTimeModalComponent,
      componentProps: { slider: sliderFor(shown, zone, nowInSeconds()), breaks: shown.breaks ?? [], earlier, zone },
      cssClass: 'forgotPassModal',
      backdropDismiss: true,
    });
    const checked = data && checkChosenTimes(data, shift, shown, earlier?.at);
    if (typeof checked !== 'string') return checked;
    await this.popups.tell(heading, checked === 'early start' ? earlyStart : FAULTS[checked], 'sorry1');
    return undefined;
  }
}
