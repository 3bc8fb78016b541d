import { Component, input } from '@angular/core';

/** An invoice's status, in the words of its content. */
@Component({
  selector: 'app-status-badge',
  template: `<i class="fa" [class]="isPaid() ? 'fa-check' : 'fa-clock'" aria-hidden="true"></i><ng-content />`,
  host: { class: 'chip', '[class.success]': 'isPaid()' },
})
export class StatusBadgeComponent {
  readonly isPaid = input.required<boolean>();
}
