import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Load } from './load';
import { LoadFailedComponent } from './load-failed-component';

/**
 * The faces of a load beside its value: grey shapes while it waits, "Try again" when it failed, and this element's
 * content when the answer is empty. It stands above whatever shows the value.
 */
@Component({
  selector: 'app-load-state',
  imports: [LoadFailedComponent, TranslatePipe],
  template: `
    @switch (face()) {
      @case ('waiting') {
        <div role="status" [attr.aria-label]="'LOAD.waiting' | translate">
          @for (shape of greyShapes(); track $index) {
            <div class="card loading-card"><i></i><i></i><i></i></div>
          }
        </div>
      }
      @case ('failed') {
        <app-load-failed (retry)="of().reload()">{{ failed() || ('LOAD.failed' | translate) }}</app-load-failed>
      }
      @case ('empty') {
        <ng-content />
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    div[role] {
      display: grid;
      gap: 12px;
    }
    app-load-failed {
      margin-bottom: 12px;
    }
  `,
})
export class LoadStateComponent {
  readonly of = input.required<Pick<Load<unknown>, 'value' | 'isWaiting' | 'hasFailed' | 'reload'>>();
  /** In place of the general sentence. */
  readonly failed = input('');
  /** Where something else than an empty list or null counts as empty. */
  readonly isEmpty = input<boolean>();
  readonly shapes = input(3);

  protected readonly greyShapes = computed(() => Array.from({ length: this.shapes() }));
  protected readonly face = computed(() => {
    const load = this.of();
    if (load.hasFailed()) return 'failed';
    if (load.isWaiting()) return 'waiting';
    const value = load.value();
    return (this.isEmpty() ?? (Array.isArray(value) ? !value.length : value === null)) ? 'empty' : 'filled';
  });
}
