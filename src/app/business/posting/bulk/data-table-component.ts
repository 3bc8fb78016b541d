/*
 * Shows the rows of an uploaded file as a table of which at most ten rows stand in the page at a
 * time. A scroll puts a redraw into the queue; the redraw works out the first row from the scroll
 * position, and the signals derived from that pick the rows, their slots and their reading order.
 * Column widths depend on the rows as well, since a fault widens its column. After the first
 * render the grid is scrolled to the first fault, and from then on the scroll position decides
 * what is drawn.
 */
import {
  ChangeDetectorRef,
  Component,
  DestroyRef,
  type ElementRef,
  afterNextRender,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { DrawingQueue } from '@app/ui/lists/drawing-queue';
import type { ColumnKey, ShiftUploadRow } from './bulk-columns';

/**
 * The name is both the heading and the key under which a row's `error` holds the fault for this
 * column. Without a `prop` the cells show "-".
 */
export interface DataTableColumn {
  name: string;
  /** Missing where the file format doesn't know the header. */
  prop?: ColumnKey;
}

/** Pixels. */
const ROW_HEIGHT = 50;
const NARROW = 130;
const WIDE = 240;
/**
 * The grid is 300px high and its header covers 50 of them, so at most six rows are in view. With
 * two ready above, ten leaves a few below as well.
 */
const ROWS_DRAWN = 10;
/** Of those, so many lie ready above the first one in view. */
const ROWS_ABOVE = 2;
/** So many letters fit into a narrow column, however wide they are. */
const SHORT_TEXT = 8;

const sum = (widths: readonly number[]): number => widths.reduce((total, width) => total + width, 0);

/** The rows of a file, each fault in its cell. It opens on the first fault; only the rows in view are drawn. */
@Component({
  selector: 'app-data-table',
  template: `
    <div #grid class="grid" tabindex="0" role="region" aria-label="Rows of the file">
      <table [style]="layout()" [attr.aria-rowcount]="rows().length + 1">
        <thead>
          <tr>
            @for (column of columns(); track $index) {
              <th scope="col" class="data-table-header" [class.data-table-error-cell]="isUnknown(column)">
                {{ column.name }}
              </th>
            }
          </tr>
        </thead>
        <tbody [style.height.px]="rows().length * rowHeight" [attr.aria-owns]="readingOrder()">
          @for (place of slots(); track place.slot) {
            @let row = place.row;
            <tr
              class="data-table-row"
              [id]="place.id"
              [style.top.px]="place.index * rowHeight"
              [attr.aria-rowindex]="place.index + 2"
            >
              @for (column of columns(); track $index) {
                @let text = (column.prop && row[column.prop]) || '-';
                @if (row.error[column.name]; as fault) {
                  <td class="data-table-cell data-table-error-cell">
                    <span class="data-table-error-message">{{ fault }}</span>
                    <div class="cut">{{ text }}</div>
                  </td>
                } @else {
                  <td class="data-table-cell plain" [class.cut]="text.length > shortText">{{ text }}</td>
                }
              }
            </tr>
          }
        </tbody>
      </table>
    </div>
  `,
  styles: `
    .grid {
      height: 300px;
      overflow: auto;
      overflow-anchor: none;
      contain: strict;
    }
    table {
      display: block;
      font-size: 14px;
      line-height: 18px;
      text-align: center;
    }
    thead {
      position: sticky;
      top: 0;
      z-index: 1;
      display: block;
    }
    tbody {
      position: relative;
      display: block;
    }
    /* Each row is laid out and painted by itself: one that scrolls into view leaves the others alone. */
    tr {
      display: grid;
      grid-template-columns: var(--columns);
      width: 100%;
    }
    tbody tr {
      position: absolute;
      height: 50px;
      contain: strict;
    }
    th,
    td {
      height: 50px;
      padding: 0 6px;
      /* Left to inherit it, the cells would be styled anew whenever their row moves. */
      vertical-align: top;
      border-bottom: 1px solid var(--r-line);
    }
    th,
    .data-table-error-cell {
      display: flex;
      flex-direction: column;
      justify-content: center;
    }
    th {
      background: var(--r-sunk);
    }
    .plain {
      line-height: 49px;
      white-space: nowrap;
    }
    /* Only where it may be needed: every box that clips adds to each frame's work. */
    .cut {
      overflow: clip;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    .data-table-error-cell {
      background: var(--r-tint);
      font-weight: 700;
    }
    .data-table-error-message {
      display: block;
      max-height: 28px;
      overflow: hidden;
      color: var(--r-danger);
      font-size: 12px;
      line-height: 14px;
      font-weight: 400;
    }
  `,
})
export class DataTableComponent {
  readonly columns = input.required<readonly DataTableColumn[]>();
  readonly rows = input.required<readonly ShiftUploadRow[]>();
  readonly unknownColumns = input<readonly string[]>([]);

  private readonly changes = inject(ChangeDetectorRef);
  private readonly queue = inject(DrawingQueue);

  /**
   * The styles state the same 50px for a row and its cells, so they must change together with the
   * constant, or rows would overlap or drift from their places.
   */
  protected readonly rowHeight = ROW_HEIGHT;
  private readonly grid = viewChild.required<ElementRef<HTMLElement>>('grid');
  /** A column with a fault has room for its message. */
  private readonly widths = computed(() =>
    this.columns().map(({ name }) => (this.rows().some(({ error }) => error[name]) ? WIDE : NARROW)),
  );
  /**
   * Each row is a grid of its own, so all of them read the same `--columns` to line up. Widths of
   * 130 and 240 give a table of 370px and "130px 240px".
   */
  protected readonly layout = computed(() => ({
    width: `${sum(this.widths())}px`,
    '--columns': this.widths()
      .map((width) => `${width}px`)
      .join(' '),
  }));
  protected readonly shortText = SHORT_TEXT;
  private readonly first = signal(0);
  /**
   * With `first` at 7 these are the rows 7 to 16, in the order of the file; near its end there are
   * fewer.
   */
  private readonly places = computed(() => {
    const first = this.first();
    return this.rows()
      .slice(first, first + ROWS_DRAWN)
      .map((row, offset) => {
        const index = first + offset;
        // Ten neighbouring rows never share a slot. When `first` goes from 7 to 8, row 7 leaves
        // and row 17 takes over its slot 7, while rows 8 to 16 keep theirs.
        return { row, index, slot: index % ROWS_DRAWN, id: `file-row-${index}` };
      });
  });
  /** A row that scrolls in takes over the elements of the one that left, where they stand: only its texts change. */
  protected readonly slots = computed(() => this.places().toSorted((one, other) => one.slot - other.slot));
  /**
   * The page holds the rows by slot: with `first` at 7, row 10 stands first in slot 0. This list
   * puts the ids back into the order of the file, from row 7 on, for `aria-owns`.
   */
  protected readonly readingOrder = computed(() =>
    this.places()
      .map(({ id }) => id)
      .join(' '),
  );

  constructor() {
    // The first row must be set before the check, or the template would be drawn for the old
    // scroll position.
    const draw = () => {
      this.follow();
      this.changes.detectChanges();
    };
    let takeBack: (() => void) | undefined;
    // The grid can't be read in the constructor: a required view child throws until the view has
    // been created.
    afterNextRender(() => {
      // Not in the template: Angular would then check the page within the frame that scrolls.
      this.grid().nativeElement.addEventListener('scroll', () => (takeBack = this.queue.add(draw)));
      // Scroll before following, because `follow` reads the position that this sets.
      this.showFirstFault();
      this.follow();
    });
    inject(DestroyRef).onDestroy(() => takeBack?.());
  }

  /**
   * Ignores case, since a header may have got a capital letter for display.
   */
  protected isUnknown({ name }: DataTableColumn): boolean {
    return this.unknownColumns().some((header) => header.toLowerCase() === name.toLowerCase());
  }

  private follow(): void {
    // At a scroll position of 460, row 9 is the first in view and drawing starts at 7. Up to 149
    // the result stays 0.
    this.first.set(Math.max(0, Math.floor(this.grid().nativeElement.scrollTop / ROW_HEIGHT) - ROWS_ABOVE));
  }

  private showFirstFault(): void {
    const faultIn = ({ error }: ShiftUploadRow): number => this.columns().findIndex(({ name }) => error[name]);
    // The topmost faulty row wins, even if a later row has a fault further to the left.
    const row = this.rows().findIndex((each) => faultIn(each) >= 0);
    if (row < 0) return;
    // A fault in row 12 (from zero), behind columns of 130 and 240, scrolls to 370 across and 600
    // down, which puts the row right below the sticky header.
    this.grid().nativeElement.scrollTo(sum(this.widths().slice(0, faultIn(this.rows()[row]))), row * ROW_HEIGHT);
  }
}
