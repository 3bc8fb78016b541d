/*
 * Draws one dashboard card from a single data object: a figure with its heading, lines of text
 * with icons and smaller lines beneath, and a link where the card has a link text. The route is
 * given without its leading slash, which the template adds to make the link absolute.
 */
import { Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import type { AnalyticsCardData } from './analytics-cards';

/**
 * Lines are tracked by their icon, so no two lines of a card should share one.
 */
@Component({
  selector: 'app-analytics-card',
  imports: [RouterLink],
  template: `
    @let card = cardData();
    <h2>
      <b class="figures">{{ card.totalShifts }}</b> {{ card.headingText }}
    </h2>
    @for (item of card.analyticsData; track item.icon) {
      <p>
        <i class="fa" aria-hidden="true" [class]="item.icon"></i>{{ item.text }}
        @for (line of item.subAnalytics; track $index) {
          <small>{{ line.text }}</small>
        }
      </p>
    }
    @if (card.navigateLinkText) {
      <a [routerLink]="'/' + card.navigateRoute">
        {{ card.navigateLinkText }} <i class="fa fa-arrow-circle-right" aria-hidden="true"></i>
      </a>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 6px;
      margin: 0;
      padding-bottom: 10px;
      font-size: 14px;
      line-height: 20px;
      font-weight: 600;
    }
    h2 {
      font-size: 15px;
      font-weight: 600;
    }
    b {
      margin-inline-end: 4px;
      font-size: 28px;
      line-height: 30px;
    }
    p > .fa {
      width: 16px;
      margin-inline-end: 8px;
      color: var(--r-text-3);
    }
    small {
      display: block;
      padding-inline-start: 24px;
      color: var(--r-text-2);
      font-size: 12px;
      line-height: 16px;
      font-weight: 400;
    }
    a {
      margin: auto 0 0 auto;
      padding: 2px 0;
    }
  `,
  host: { class: 'card' },
})
export class AnalyticsCardComponent {
  /**
   * Signals compare objects by identity, so a changed card has to arrive as a new object; altering
   * the old one in place would not notify the template.
   */
  readonly cardData = input.required<AnalyticsCardData>();
}
