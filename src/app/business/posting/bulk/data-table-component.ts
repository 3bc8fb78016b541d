import { Component, computed, input, signal } from '@angular/core';
import type { ColumnKey, ShiftUploadRow } from './bulk-columns';

export interface DataTableColumn {
  name: string;
  /** Missing where the file format doesn't know the header. */
  prop?: ColumnKey;
}

/** Pixels. */
const ROW_HEIGHT = 50;
const ROWS_DRAWN = 9;

/** The rows of a file, each fault in its cell. Only those in view are drawn. */
@Component({
  selector: 'app-data-table',
  template: `
    <div #grid class="grid" tabindex="0" role="region" aria-label="Rows of the file" (scroll)="follow(grid.scrollTop)">
      <div [style.height.px]="(rows().length + 1) * rowHeight" [style.padding-top.px]="first() * rowHeight">
        <table [style.width.px]="columns().length * 280" [attr.aria-rowcount]="rows().length + 1">
          <thead>
            <tr>
              @for (column of columns(); track $index) {
                <th scope="col" class="data-table-header" [class.data-table-error-cell]="isUnknown(column)">
                  {{ column.name }}
                </th>
              }
            </tr>
          </thead>
          <tbody>
            @for (row of drawn(); track $index) {
              <tr class="data-table-row" [attr.aria-rowindex]="first() + $index + 2">
                @for (column of columns(); track $index) {
                  <td class="data-table-cell" [class.data-table-error-cell]="row.error[column.name]">
                    <span class="data-table-error-message">{{ row.error[column.name] }}</span>
                    <div>{{ (column.prop && row[column.prop]) || '-' }}</div>
                  </td>
                }
              </tr>
            }
          </tbody>
        </table>
      </div>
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
      table-layout: fixed;
      border-spacing: 0;
      font-size: 14px;
      line-height: 18px;
      text-align: center;
    }
    th,
    td {
      height: 50px;
      padding: 0 6px;
      border-bottom: 1px solid var(--r-line);
    }
    th {
      position: sticky;
      top: 0;
      background: var(--r-sunk);
    }
    td div {
      overflow: hidden;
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

  protected readonly rowHeight = ROW_HEIGHT;
  protected readonly first = signal(0);
  protected readonly drawn = computed(() => this.rows().slice(this.first(), this.first() + ROWS_DRAWN));

  protected follow(scrollTop: number): void {
    this.first.set(Math.max(0, Math.floor(scrollTop / ROW_HEIGHT) - 1));
  }

  protected isUnknown({ name }: DataTableColumn): boolean {
    return this.unknownColumns().some((header) => header.toLowerCase() === name.toLowerCase());
  }
}
