/*
 * Shows the heading above the wallet's transactions, a button that asks the parent for an export,
 * and a list of orders that opens under a second button. The chosen order lives in a two-way
 * model, so the parent learns of each pick and nothing is sorted here. Whether the list is open is
 * local state: the opener toggles it, and a pick, Escape, a click elsewhere or focus moving out
 * closes it.
 */
import { Component, type ElementRef, model, output, signal, viewChild } from '@angular/core';
import { focusLeft } from '@app/ui/pickers/focus-left';
import { SORT_OPTIONS, type SortOption } from './wallet-rules';

/** The heading of the wallet's table, with its export and its orders. */
@Component({
  selector: 'app-wallet-controls',
  template: `
    <h2>Transactions</h2>
    <button type="button" class="pill" (click)="export.emit()">
      Export <i class="fa fa-file-export" aria-hidden="true"></i>
    </button>
    <button #opener type="button" class="pill" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
      Sort By <i class="fa fa-sort" aria-hidden="true"></i>
    </button>
    @if (isOpen()) {
      <div class="choices" role="group" aria-label="Sort By">
        @for (option of options; track option) {
          <button type="button" [attr.aria-pressed]="option === sort()" (click)="setSortOption(option)">
            <span class="square" aria-hidden="true"><i class="fa fa-check"></i></span>
            {{ option.label }}
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 8px;
      margin-bottom: 12px;
    }
    h2 {
      flex: 1 1 auto;
    }
    @media (max-width: 359px) {
      :host {
        justify-content: flex-end;
      }
      h2 {
        flex-basis: 100%;
      }
    }
    .choices {
      position: absolute;
      z-index: 5;
      inset: 100% 0 auto auto;
      max-height: none;
    }
    .choices button {
      align-items: center;
    }
    .square {
      display: grid;
      place-items: center;
      width: 20px;
      height: 20px;
      border: 1.5px solid var(--r-field);
      border-radius: 5px;
      font-size: 12px;
    }
    [aria-pressed='false'] .fa {
      visibility: hidden;
    }
    [aria-pressed='true'] > .square {
      border-color: var(--r-strong);
      background: var(--r-strong);
      color: #fff;
    }
    [aria-pressed='true'] {
      color: var(--r-strong);
      font-weight: 650;
    }
  `,
  host: {
    '(document:click)': 'closeFromOutside($event)',
    '(focusout)': 'focusLeft($event) && isOpen.set(false)',
    '(keydown.escape)': 'close()',
  },
})
export class WalletControlsComponent {
  /**
   * Null means that no order is ticked. The template compares by identity, so an equal copy of an
   * entry in SORT_OPTIONS would show no tick.
   */
  readonly sort = model.required<SortOption | null>();
  readonly export = output<void>();

  private readonly opener = viewChild.required<ElementRef<HTMLElement>>('opener');
  /**
   * Host and template expressions can reach only members of the class, so the imported function is
   * put on it.
   */
  protected readonly focusLeft = focusLeft;
  protected readonly options = SORT_OPTIONS;
  protected readonly isOpen = signal(false);

  /** A second tap takes the tick away. */
  protected setSortOption(option: SortOption): void {
    // With "Payments first" ticked, picking it again gives null; picking another option replaces
    // it in one step.
    this.sort.update((ticked) => (ticked === option ? null : option));
    this.close();
  }

  protected close(): void {
    this.isOpen.set(false);
    // The focused choice is about to leave the page with the list, so focus returns to the button
    // that opened it.
    this.opener().nativeElement.focus();
  }

  protected closeFromOutside({ target }: Event): void {
    // The opener's own handler has already toggled the signal when its click bubbles up to the
    // document, so closing here too would shut the list in the same click that opened it. Focus is
    // left where the user clicked.
    if (!this.opener().nativeElement.contains(target as Node)) this.isOpen.set(false);
  }
}
