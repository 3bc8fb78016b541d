import { Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NoticeCardComponent } from './notice-card-component';

/** Says that something couldn't be loaded (its content) and offers to try again. */
@Component({
  selector: 'app-load-failed',
  imports: [NoticeCardComponent, TranslatePipe],
  template: `
    <app-notice-card role="alert" [button]="'SHARED_BTN_TEXT.Try again' | translate" (act)="retry.emit()">
      <ng-content />
    </app-notice-card>
  `,
})
export class LoadFailedComponent {
  readonly retry = output<void>();
}
