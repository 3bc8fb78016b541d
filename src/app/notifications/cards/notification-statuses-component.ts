/*
 * Draws each status as a chip with an optional icon, in translated text where there is one.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { capitalizeFirstCharacter } from '@app/core/text/texts';
import type { Status } from '../notification-choices';

/**
 * Chips are tracked by position, so two equal statuses can stand side by side.
 */
@Component({
  selector: 'app-notification-statuses',
  imports: [TranslatePipe],
  template: `
    @for (status of statuses(); track $index) {
      <span class="chip" [class]="status.tone">
        @if (status.icon) {
          <i class="fa" [class]="status.icon" aria-hidden="true"></i>
        }
        {{ textOf('NOTIFICATIONS.' + status.text | translate, status) }}
      </span>
    }
  `,
  host: { class: 'chips' },
})
export class NotificationStatusesComponent {
  readonly statuses = input.required<readonly Status[]>();

  /** A type that the texts don't know yet shows by its name. */
  protected textOf(translated: string, { text, suffix = '' }: Status): string {
    // A missing translation comes back as its key: 'NOTIFICATIONS.expired' then shows as
    // "Expired". The suffix is added last and keeps its own case.
    return capitalizeFirstCharacter(translated.startsWith('NOTIFICATIONS.') ? (text ?? '') : translated) + suffix;
  }
}
