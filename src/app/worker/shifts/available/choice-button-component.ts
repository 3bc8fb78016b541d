import { Component, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Choice, ChoiceListComponent } from './choice-list-component';

/** Shows what is chosen and opens the list to choose from. */
@Component({
  selector: 'app-choice-button',
  imports: [ChoiceListComponent, TranslatePipe],
  template: `
    <button type="button" class="pill" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
      <span>
        <span class="label">{{ label() }}:</span>&ngsp;<b>{{ 'HOME_TALENT.' + chosen().value | translate }}</b>
      </span>
      <i class="fa fa-chevron-down" aria-hidden="true"></i>
    </button>
    @if (isOpen()) {
      <app-choice-list
        [choices]="choices()"
        [chosen]="chosen().id"
        (choose)="pick($event)"
        (closed)="isOpen.set(false)"
      />
    }
  `,
  styles: `
    :host {
      position: relative;
      min-width: 0;
    }
    .pill {
      gap: 6px;
      max-width: 100%;
      color: var(--r-text-2);
      padding-block: 3px;
      line-height: 16px;
      text-align: start;
    }
    .label {
      white-space: nowrap;
    }
    /* Where both don't fit into one line, the choice stands below its label. */
    b {
      display: inline-block;
      color: var(--r-ink);
      font-weight: 650;
    }
    .fa {
      color: var(--r-ink);
      font-size: 12px;
    }
    app-choice-list {
      inset: calc(100% + 6px) var(--list-end, auto) auto var(--list-start, 0);
    }
  `,
})
export class ChoiceButtonComponent<C extends Choice> {
  readonly label = input.required<string>();
  readonly choices = input.required<readonly C[]>();
  readonly chosen = input.required<C>();
  readonly choose = output<C>();

  protected readonly isOpen = signal(false);

  protected pick(choice: C): void {
    this.isOpen.set(false);
    this.choose.emit(choice);
  }
}
