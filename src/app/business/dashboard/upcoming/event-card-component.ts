/*
 * Draws one shift as a calendar card and fits its details to the view and to the event's `count`.
 * The button is stretched over the whole card by its `::after`, and a click emits the card's own
 * element, which the container uses as the popup's anchor. The link at the end is positioned and
 * comes later in the card, so it stays clickable above that layer, while the pictures let clicks
 * through to it. A shift with the class 'shift-past' gets a plain icon in place of the link.
 */
import { Component, ElementRef, computed, inject, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { getSkillAbbreviation } from '@app/core/skills/skill-rules';
import type { CalendarEvent } from './calendar-events';
import { ContractorImageCardComponent } from './contractor-image-card-component';

/** A shift in the calendar. The more of them share a slot, the less each shows. */
@Component({
  selector: 'app-event-card',
  imports: [ContractorImageCardComponent, RouterLink],
  template: `
    @let shift = event().shift;
    @let count = event().count;
    <button type="button" aria-haspopup="dialog" (click)="selected.emit(host)">
      @if (shift.jobStatus === 'ongoing') {
        <i class="fa fa-bullseye" aria-hidden="true"></i>&nbsp;
      }
      @if (event().until; as until) {
        until {{ until }}
      }
      <b>{{ title() }} x{{ shift.vacancies }}&nbsp;</b>
      <span class="names">{{ shift.names && !isMonth() ? ' - ' : '' }}{{ shift.names }}</span>
      <span class="visually-hidden">, {{ shift.jobStatus }}</span>
      @if (count < 3 && !isMonth()) {
        <small>{{ shift.item.companyAddress?.street }}</small>
      }
    </button>
    @if (count === 1) {
      @if (shift.template) {
        <img src="assets/images/repeat.png" alt="Recurring" width="14" height="14" />
      }
      <app-contractor-image-card
        [contractorInfo]="shift.hiredStaffers"
        [jobStatus]="shift.jobStatus"
        [maxSliceCount]="isMonth() ? 1 : 7"
        [onlyPictures]="true"
      />
    }
    @if (count === 1 || (count === 2 && !isMonth())) {
      @let icon = shift.jobStatus === 'completed' ? 'fa-check' : 'fa-arrow-right';
      @if (shift.className === 'shift-past') {
        <i class="solid-circle fa" aria-hidden="true" [class]="icon"></i>
      } @else {
        <a class="solid-circle" aria-label="Go to the request list" [routerLink]="shift.url">
          <i class="fa" aria-hidden="true" [class]="icon"></i>
        </a>
      }
    }
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      align-items: center;
      gap: 2px 4px;
      min-width: 0;
      padding: 4px 4px 4px 6px;
      overflow: hidden;
      font-size: 12px;
      line-height: 16px;
    }
    button {
      flex: 1;
      min-width: 0;
      padding: 0;
      outline: none;
      background: none;
      text-align: start;
      cursor: pointer;
    }
    /* The whole card takes the tap. */
    button::after {
      content: '';
      position: absolute;
      inset: 0;
      border-radius: 4px;
    }
    button:focus-visible::after {
      box-shadow: inset 0 0 0 3px var(--r-focus);
    }
    button,
    small,
    :host(.tall) .names {
      display: block;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    small {
      color: var(--r-text-2);
      font-size: inherit;
    }
    :host(.tall) {
      flex-wrap: wrap;
    }
    :host(.tall) button {
      flex-basis: 100%;
    }
    :host(.tall) app-contractor-image-card {
      --size: 18px;
    }
    app-contractor-image-card,
    i.solid-circle {
      flex: none;
      pointer-events: none;
    }
    .solid-circle {
      position: relative;
      display: grid;
      flex: none;
      place-items: center;
      width: 22px;
      height: 22px;
      margin-inline-start: auto;
      border-radius: 50%;
      background: #fff;
      color: var(--r-ink);
      font-size: 10px;
    }
  `,
  host: { class: 'event', '[class]': 'event().shift.className', '[class.tall]': 'isMonth() && event().count === 1' },
})
export class EventCardComponent {
  /**
   * `count` decides what fits. Outside the month view, 1 shows everything, 2 drops the repeat
   * image and the pictures but keeps the street and the arrow, and 3 leaves just the button with
   * its title and names. In the month view 2 is already down to the button.
   */
  readonly event = input.required<CalendarEvent>();
  /**
   * Drops the street and the dash before the names, and allows 1 picture instead of 7. Together
   * with a count of 1 it also sets the class `tall`, which gives the button the full width and the
   * names a line of their own.
   */
  readonly isMonth = input(false);
  /** With the element at which the popup points. */
  readonly selected = output<HTMLElement>();

  /**
   * The container later looks for a `button` inside this element to give the focus back, so the
   * emitted element must remain one that contains the card's button.
   */
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Computed, so the abbreviation is looked up again when the event changes and not on each pass
   * over the template.
   */
  protected readonly title = computed(() => getSkillAbbreviation(this.event().shift.item.skill));
}
