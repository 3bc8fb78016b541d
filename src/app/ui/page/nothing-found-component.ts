import { Component } from '@angular/core';

/** Stands in the place of an empty list; its content says what there is none of. */
@Component({
  selector: 'app-nothing-found',
  template: `<i class="fa fa-ban" aria-hidden="true"></i><strong><ng-content /></strong>`,
  host: { class: 'empty-list', role: 'status' },
})
export class NothingFoundComponent {}
