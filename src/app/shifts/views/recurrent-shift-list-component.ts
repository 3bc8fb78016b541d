/*
 * Turns column names and rows of text into a table whose look adapts to its content and width. A
 * column's name does several jobs: it is the heading, the key into each row, the field label in
 * the narrow layout and the test for date and time styling. If the host projects a cell template,
 * that draws the cells and the element gets the class 'controls'; without one the texts are shown
 * and the class is 'texts'. The styles hang on these classes, so the layout follows from whether a
 * template was given.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, type TemplateRef, contentChild, input } from '@angular/core';

/** For each column's name, the text to show. */
export type RecurringShiftRow = Readonly<Record<string, string>>;

/**
 * The shifts of a group, one to a line, in the columns that the host names. Its templates `#head` and `#cell` draw in
 * place of the texts; with the class "stacked" a line is a block of labelled fields.
 */
@Component({
  selector: 'app-recurrent-shift-list',
  imports: [NgTemplateOutlet],
  template: `
    <table>
      <thead>
        <tr>
          @for (column of config(); track column) {
            <th scope="col">
              @if (head(); as head) {
                <ng-container *ngTemplateOutlet="head; context: { $implicit: column }" />
              } @else {
                {{ column }}
              }
            </th>
          }
        </tr>
      </thead>
      <tbody>
        @for (row of data(); track index; let index = $index) {
          <tr>
            @for (column of config(); track column) {
              <td
                [class.date]="column === 'Date'"
                [class.whole]="column === 'Date' || column.endsWith(' Time')"
                [attr.data-column]="column"
              >
                @if (cell(); as cell) {
                  <ng-container *ngTemplateOutlet="cell; context: { $implicit: column, index }" />
                } @else {
                  {{ row[column] }}
                }
              </td>
            }
          </tr>
        }
      </tbody>
    </table>
  `,
  styles: `
    :host {
      display: block;
      container-type: inline-size;
      overflow-x: auto;
    }
    table {
      width: 100%;
      border-collapse: collapse;
      font-size: 12px;
      font-variant-numeric: tabular-nums;
      line-height: 16px;
    }
    th,
    td {
      padding: 8px 8px 8px 0;
      border-bottom: 1px solid var(--r-line);
      overflow-wrap: normal;
      text-align: start;
    }
    :host(.stacked) {
      thead {
        display: none;
      }
      tr {
        display: grid;
        grid-template-columns: repeat(auto-fit, minmax(min(17ch, 100%), 1fr));
        align-items: end;
        gap: 8px;
        padding: 12px 2px;
        border-bottom: 1px solid var(--r-line);
      }
      td {
        padding: 0;
        border: 0;
      }
      .date {
        grid-column: 1 / -1;
        font-weight: inherit;
      }
    }
    .date {
      font-weight: 650;
    }
    :host(:not(.stacked)) .whole {
      white-space: nowrap;
    }
    th {
      color: var(--r-text-2);
      font-weight: 650;
    }
    /* Columns as far as they fit, below one another on a narrow phone or with large type. */
    :host(.controls:not(.stacked)) {
      tr {
        display: grid;
        grid-template-columns: repeat(auto-fit, minmax(min(11ch, 100%), 1fr));
        align-items: center;
        border-bottom: 1px solid var(--r-line);
      }
      th,
      td {
        border: 0;
      }
      th:empty {
        display: none;
      }
    }
    /* Five columns of text don't fit: each line becomes a block, every text under its column's name. */
    @container (width < 28ch) {
      :host(.texts) {
        thead {
          display: none;
        }
        tr {
          display: grid;
          grid-template-columns: 1fr 1fr;
          gap: 8px;
          padding: 8px 0;
          border-bottom: 1px solid var(--r-line);
        }
        td {
          padding: 0;
          border: 0;
        }
        td:not(.date)::before {
          content: attr(data-column);
          display: block;
          color: var(--r-text-2);
        }
        .date {
          grid-column: 1 / -1;
        }
      }
    }
  `,
  host: { '[class.texts]': '!cell()', '[class.controls]': 'cell()' },
})
export class RecurrentShiftListComponent {
  /**
   * The order here is the order of the columns. Names have to be distinct, as they also track the
   * loops. 'Date' and names ending in ' Time' are special: they don't wrap unless the list is
   * stacked, so renaming such a column changes its styling too.
   */
  readonly config = input<readonly string[]>([]);
  /**
   * Keys must match the column names exactly: with the columns 'Date' and 'Start Time', a row {
   * Date: 'May 04' } fills the first cell and leaves the second empty. Lines are tracked by
   * position, so after a reorder the existing lines are reused for other rows.
   */
  readonly data = input<readonly RecurringShiftRow[]>([]);

  /**
   * Optional, and receives the column's name as its implicit value. Without it the name itself is
   * the heading.
   */
  protected readonly head = contentChild<TemplateRef<unknown>>('head');
  /**
   * Receives the column's name and the row's index, not the row, so the host looks up its own data
   * by that index; its list must therefore be in the same order as the rows passed in. A given
   * template draws the cells of all columns, and the row texts are then not shown.
   */
  protected readonly cell = contentChild<TemplateRef<unknown>>('cell');
}
