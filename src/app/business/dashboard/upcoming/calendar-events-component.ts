/*
 * Shows the facts of one shift in a dialog that points at its calendar event. Texts are derived
 * from extendedProps, while the position is written straight to the host's style: scrolls and
 * resizes raise the moves counter, and an effect that reads it calls place after rendering.
 * Closing is asked for through hidePopup, as the component doesn't remove itself.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { formatRecurrentShiftDates } from '@app/core/time/date-texts';
import type { CalendarShift } from './calendar-events';
import { ContractorImageCardComponent } from './contractor-image-card-component';
import { popupPlace } from './popup-place';

/** The popup of a calendar event. It stays inside the element that it is positioned in. */
@Component({
  selector: 'app-calendar-events',
  imports: [ContractorImageCardComponent, IonButton],
  template: `
    @let shift = extendedProps();
    <div class="line">
      @if (shift.template) {
        <img src="assets/images/repeat.png" alt="Recurring" width="18" height="18" />
      }
      <span class="chip" [class]="shift.className">
        <i class="fa" aria-hidden="true" [class]="shift.icon"></i>
        {{ shift.jobStatus === 'partial' ? 'partially filled' : shift.jobStatus }}
      </span>
      <button type="button" class="icon-button" aria-label="Close" (click)="hidePopup.emit()">
        <i class="fa fa-times" aria-hidden="true"></i>
      </button>
    </div>
    <h4>
      <span>{{ shift.item.skill }}</span> x{{ shift.vacancies }}
    </h4>
    @if (shift.names) {
      <p>{{ shift.names }}</p>
    }
    <app-contractor-image-card
      [contractorInfo]="shift.hiredStaffers"
      [jobStatus]="shift.jobStatus"
      [showContractorStatus]="true"
    />
    <p><i class="fa fa-map-marker-alt" aria-hidden="true"></i> {{ shift.item.companyAddress?.street }}</p>
    @if (when().date; as date) {
      <p><i class="fa fa-calendar" aria-hidden="true"></i> {{ date }}</p>
    }
    <p><i class="fa fa-clock" aria-hidden="true"></i> {{ when().hours }}</p>
    <ion-button
      size="small"
      fill="outline"
      [disabled]="shift.isPreviousShift && shift.jobStatus === 'open'"
      (click)="navigateToRequestView()"
    >
      See details
    </ion-button>
  `,
  styleUrl: './shift-facts.scss',
  styles: `
    :host {
      position: absolute;
      z-index: 5;
      display: grid;
      gap: 6px;
      width: 264px;
      padding: 12px 16px 16px;
      border-radius: 16px;
      outline: none;
      background: #fff;
      box-shadow:
        0 0 0 1px var(--r-line),
        0 8px 32px rgb(28 31 55 / 28%);
    }
    :host::before {
      content: '';
      position: absolute;
      top: -6px;
      left: calc(var(--arrow) - 6px);
      width: 12px;
      height: 12px;
      background: #fff;
      rotate: 45deg;
    }
    :host([data-direction='above'])::before {
      top: calc(100% - 6px);
    }
    .icon-button {
      margin: -8px -12px -8px auto;
      font-size: 16px;
    }
  `,
  host: { role: 'dialog', 'aria-label': 'Shift', tabindex: '-1' },
})
export class CalendarEventsComponent {
  readonly extendedProps = input.required<CalendarShift>();
  /** The event at which it points. */
  readonly anchor = input.required<HTMLElement>();
  readonly hidePopup = output<void>();

  private readonly router = inject(Router);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Its number means nothing, only its change: it turns DOM events into something that the placing
   * effect depends on.
   */
  private readonly moves = signal(0);

  /**
   * A recurring shift shows the dates of its template, and without a template the date line is
   * left out, as the value is falsy. A single shift shows its own day. Hours come from the shift's
   * clock in both cases.
   */
  protected readonly when = computed(() => {
    const { item, clock, template } = this.extendedProps();
    const isGroup = item.recurringShift.isTrue;
    return {
      date: isGroup ? template && formatRecurrentShiftDates(template, clock.zone) : clock.start('MMM DD, YYYY'),
      hours: `${clock.start('hh:mm a')} - ${clock.end('hh:mm a')}`,
    };
  });

  constructor() {
    // One abort takes both window listeners away when the popup is destroyed.
    const life = new AbortController();
    inject(DestroyRef).onDestroy(() => life.abort());
    for (const type of ['scroll', 'resize']) {
      // Scroll events of inner elements don't bubble; capture lets the window hear them too.
      addEventListener(type, () => this.moves.update((moves) => moves + 1), { capture: true, signal: life.signal });
    }
    // Runs after rendering, when the popup has a size to measure, and again when moves or the
    // anchor changes.
    afterRenderEffect(() => {
      this.moves();
      this.place(this.anchor());
    });
    // Kept apart from placing, so a scroll doesn't pull the focus back to the popup. The host's
    // tabindex of -1 makes it focusable.
    afterRenderEffect(() => this.anchor() && this.host.focus());
  }

  /**
   * Past shifts go to one list whatever their status; the others follow the url made by
   * calendarShift.
   */
  protected navigateToRequestView(): void {
    const { isPreviousShift, url } = this.extendedProps();
    void this.router.navigateByUrl(isPreviousShift ? '/company-dashboard/previous-rostlies' : url);
  }

  private place(anchor: HTMLElement): void {
    const area = this.host.offsetParent;
    // Without a positioned parent, or with an event that has left the document, there is nothing
    // to measure against, so the last position stays.
    if (!area || !anchor.isConnected) return;
    const [calendar, event, popup] = [area, anchor, this.host].map((element) => element.getBoundingClientRect());
    const { left, top, arrow, direction } = popupPlace(calendar, event, popup);
    // Replaces the whole inline style of the host, so other inline styles set on it would be lost.
    // The --arrow offset places the tip drawn by ::before.
    this.host.style.cssText = `left: ${left}px; top: ${top}px; --arrow: ${arrow}px`;
    this.host.dataset['direction'] = direction;
  }
}
