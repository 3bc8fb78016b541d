import { Component, input } from '@angular/core';

/** The heading of a section of a shift form. */
@Component({
  selector: 'app-shift-header',
  template: '<h2>{{ title() }}</h2>',
  host: { '[attr.title]': 'null' },
})
export class ShiftHeaderComponent {
  readonly title = input.required<string>();
}
