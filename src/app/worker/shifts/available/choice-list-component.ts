import { Component, ElementRef, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

export interface Choice {
  readonly id: number;
  /** In English, which is also the key of its translation. */
  readonly value: string;
}

/** A short list under the button that opens it, which gets the focus back. Escape or a tap elsewhere closes it. */
@Component({
  selector: 'app-choice-list',
  imports: [TranslatePipe],
  template: `
    @for (choice of choices(); track choice.id) {
      <button type="button" [attr.aria-current]="choice.id === chosen() || null" (click)="pick(choice)">
        {{ 'HOME_TALENT.' + choice.value | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      position: absolute;
      z-index: 5;
      min-width: 220px;
      max-height: none;
      margin: 0;
    }
    button[aria-current] {
      font-weight: 700;
    }
  `,
  host: {
    class: 'choices',
    '(document:click)': 'closeFromOutside($event)',
    '(document:focusin)': '$event.target === opener || closeFromOutside($event)',
    '(document:keydown.escape)': 'close()',
  },
})
export class ChoiceListComponent<C extends Choice> {
  readonly choices = input.required<readonly C[]>();
  readonly chosen = input<number>();
  readonly choose = output<C>();
  readonly closed = output<void>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly opener = document.activeElement;

  protected pick(choice: C): void {
    this.leave();
    this.choose.emit(choice);
  }

  protected close(): void {
    this.leave();
    this.closed.emit();
  }

  private leave(): void {
    if (this.element.contains(document.activeElement)) (this.opener as HTMLElement | null)?.focus();
  }

  protected closeFromOutside({ target }: Event): void {
    if (!this.element.contains(target as Node)) this.closed.emit();
  }
}
