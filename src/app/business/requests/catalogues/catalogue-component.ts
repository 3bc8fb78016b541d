/*
 * Renders the entries it is given as table rows and reports button presses through outputs; it
 * keeps no state and changes no entry itself. A function from the parent turns each entry into its
 * texts, so one table serves any entry type that has an `_id`. The parent acts on the outputs, and
 * the table changes when the parent passes in other entries.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { BusinessFrameComponent } from '../../business-frame-component';

/** The page of a list whose entries have two texts each, to add to, edit and delete. Its own texts are translation keys. */
@Component({
  selector: 'app-catalogue',
  imports: [BusinessFrameComponent, IonButton, TranslatePipe],
  template: `
    <app-business-frame column="narrow" [heading]="heading() | translate">
      <div class="card">
        <table>
          <thead>
            <tr>
              @for (column of columns(); track column) {
                <th scope="col">{{ column | translate }}</th>
              }
              <td></td>
            </tr>
          </thead>
          <tbody>
            @for (entry of entries(); track entry._id) {
              @let texts = textsOf()(entry);
              <tr>
                <th scope="row">{{ texts[0] }}</th>
                <td>{{ texts[1] }}</td>
                <td class="buttons">
                  <button
                    type="button"
                    class="icon-button"
                    [attr.aria-label]="'Edit ' + texts[0]"
                    (click)="edit.emit(entry)"
                  >
                    <i class="fa fa-pencil-alt" aria-hidden="true"></i>
                  </button>
                  <button
                    type="button"
                    class="icon-button"
                    [attr.aria-label]="'Delete ' + texts[0]"
                    (click)="remove.emit(entry)"
                  >
                    <i class="fa fa-trash-alt" aria-hidden="true"></i>
                  </button>
                </td>
              </tr>
            } @empty {
              @if (emptyText()) {
                <tr>
                  <td colspan="3">{{ emptyText() }}</td>
                </tr>
              }
            }
          </tbody>
        </table>
      </div>
      <ion-button expand="block" (click)="add.emit()">
        <i class="fa fa-plus" aria-hidden="true"></i>&ensp;{{ addText() | translate }}
      </ion-button>
    </app-business-frame>
  `,
  styles: `
    :host {
      display: contents;
    }
    .card {
      margin-bottom: 16px;
      padding: 4px 4px 4px 16px;
      container-type: inline-size;
      overflow-x: auto;
    }
    table {
      width: 100%;
      border-collapse: collapse;
      font-size: 14px;
    }
    th,
    td {
      padding: 10px 8px 10px 0;
      text-align: start;
      overflow-wrap: anywhere;
    }
    th {
      min-width: 88px;
    }
    thead {
      color: var(--r-text-2);
    }
    tbody tr {
      border-top: 1px solid var(--r-line);
    }
    .buttons {
      width: 88px;
      padding: 0;
      white-space: nowrap;
    }
    .icon-button {
      display: inline-grid;
      font-size: 16px;
    }
    /* With large type the second text goes below the first. */
    @container (width < 24ch) {
      tr {
        display: grid;
        grid-template-columns: minmax(0, 1fr) auto;
        align-items: center;
      }
      th + td,
      th + th {
        grid-column: 1;
        padding-top: 0;
      }
      .buttons {
        grid-area: 1 / 2 / span 2;
      }
    }
  `,
})
export class CatalogueComponent<T extends { _id: string }> {
  readonly heading = input.required<string>();
  /**
   * Keys of the header cells, which also identify them in the loop, so they must differ from each
   * other. Two are expected: with the blank header cell over the buttons they make the three
   * columns that the empty row spans.
   */
  readonly columns = input.required<readonly string[]>();
  /**
   * Rows are tracked by `_id`, so it must be unique within the list.
   */
  readonly entries = input.required<readonly T[]>();
  /**
   * Called for each row. The first text becomes the row's heading and ends the labels of its
   * buttons: "Ward" gives "Edit Ward" and "Delete Ward". The second fills the next cell, which
   * stays blank when it is undefined; further texts are not shown.
   */
  readonly textsOf = input.required<(entry: T) => readonly (string | undefined)[]>();
  readonly addText = input.required<string>();
  /**
   * Shown as it stands, without the translate pipe that the heading and the add button go through.
   * Left at its default, an empty list gets no row at all.
   */
  readonly emptyText = input('');
  readonly add = output();
  /**
   * Emits the very object from `entries`, so the parent needs no lookup by id.
   */
  readonly edit = output<T>();
  readonly remove = output<T>();
}
