/*
 * Shows the practical facts of a request, leaves out rows that have no value, and opens further
 * details on a click. `jobItem` feeds the computed values that the template reads, and the click
 * handlers pass its data on to the popup and shift services. Addresses take one of two paths: a
 * shift with several addresses names the streets of its patients, any other shift the street of
 * the company.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { isSet } from '@app/records/flags';
import { PopupService } from '@app/ui/popups/popup-service';
import { UtilService } from '@app/shifts/util-service';
import { MultiAddressDetailComponent } from '@app/shifts/views/multi-address-detail-component';
import { asShift } from '../listed-requests';
import type { ListedShiftRequest } from '../requests-contract';
import { type Markup, serverMarkup } from '@app/core/text/markup';

/** What a business checks before it hires: address, extras, notes. */
@Component({
  selector: 'app-shift-request-facts',
  imports: [TranslatePipe],
  template: `
    @let item = jobItem();
    <ul>
      @if (item.isMultiAddressShift) {
        <li>
          <i class="fa fa-map-marker-alt" aria-hidden="true"></i>
          <span>
            {{ patientStreets() }}
            @if (patients().length > 1) {
              <button type="button" class="link" (click)="viewAllAddressAndTaskPopup()">
                @if (patients().length === 2) {
                  {{ 'OPEN_REQUESTS.See Details' | translate }}
                } @else {
                  {{ 'OPEN_REQUESTS.and more' | translate: { count: patients().length - 2 } }}
                }
              </button>
            }
          </span>
        </li>
      } @else if (street()) {
        <li>
          <i class="fa fa-map-marker-alt" aria-hidden="true"></i>
          <span>{{ street() }}</span>
        </li>
      }
      @if (hasStatPay()) {
        <li>
          <i class="fa fa-calendar-day" aria-hidden="true"></i>
          @if (item.recurringShift.isTrue && item.jobs?.length !== 1) {
            <button type="button" class="link" (click)="showStatPayShifts()">
              {{ 'OPEN_REQUESTS.Stat Holiday Pay' | translate }}
            </button>
          } @else {
            {{ 'OPEN_REQUESTS.Stat Holiday Pay' | translate }}
          }
        </li>
      }
      @if (item.isTipIncluded) {
        <li><i class="fa fa-gift" aria-hidden="true"></i> {{ 'OPEN_REQUESTS.Includes Tip' | translate }}</li>
      }
      @if (+(item.travelTime ?? 0) > 0) {
        <li>
          <i class="fa fa-bus" aria-hidden="true"></i>
          {{ 'OPEN_REQUESTS.Transit Allowance' | translate: { hours: item.travelTime } }}
        </li>
      }
      @if (item.break?.unpaid; as unpaid) {
        <li>
          <i class="fa fa-mug-hot" aria-hidden="true"></i>
          {{
            (unpaid === 'No break' ? 'OPEN_REQUESTS.No Unpaid Break' : 'OPEN_REQUESTS.Unpaid Break')
              | translate: { length: unpaid }
          }}
        </li>
      }
      @if (item.supervisor?.name; as name) {
        <li>
          <i class="fa fa-user-tie" [attr.aria-label]="'OPEN_REQUESTS.Supervisor' | translate" role="img"></i>
          <span>{{ name }}</span>
        </li>
      }
    </ul>
    @if (notes().length) {
      <p class="notes">
        @for (note of notes(); track note.heading) {
          <button type="button" class="link" (click)="showShiftAndSitenotes(note.text, note.heading)">
            {{ 'OPEN_REQUESTS.' + note.link | translate }}
          </button>
        }
      </p>
    }
  `,
  styleUrls: ['../inline-link.scss', './shift-request-facts-component.scss'],
})
export class ShiftRequestFactsComponent {
  readonly jobItem = input.required<ListedShiftRequest>();

  private readonly popups = inject(PopupService);
  private readonly texts = inject(TranslateService);
  private readonly util = inject(UtilService);

  protected readonly hasStatPay = computed(() => isSet(this.jobItem().isStatPay));
  /**
   * An empty street leaves out the address row. `companyAddress` itself has to be there, or the
   * read throws.
   */
  protected readonly street = computed(() => this.jobItem().companyAddress.street);
  /**
   * A request without patients gives an empty list, so the code that slices, counts and maps them
   * needs no check of its own.
   */
  protected readonly patients = computed(() => this.jobItem().homecareShift.patients ?? []);
  /**
   * Names the first two streets and leaves the rest to the button. With three patients the text is
   * 'A | B' and the button counts 3 - 2 = 1, so the 2 here and those in the template belong
   * together. A patient without a street leaves an empty place beside the bar.
   */
  protected readonly patientStreets = computed(() =>
    this.patients()
      .slice(0, 2)
      .map(({ address }) => address?.street ?? '')
      .join(' | '),
  );
  /**
   * `heading` is the translation key of the popup's title and also tracks the button, so headings
   * must differ from each other; `link` is the key of the button's text. The `&&` keeps empty
   * notes away from `serverMarkup`, and `flatMap` drops entries without text: if just a disclaimer
   * is set, one button remains.
   */
  protected readonly notes = computed(() => {
    const { entity, shiftNotes, disclaimer } = this.jobItem();
    return [
      { heading: 'Site Notes', link: 'See site notes', text: entity.siteNotes && serverMarkup(entity.siteNotes) },
      { heading: 'Shift Notes', link: 'See shift notes', text: shiftNotes && serverMarkup(shiftNotes) },
      { heading: 'Disclaimer', link: 'See shift disclaimer', text: disclaimer },
    ].flatMap(({ text, ...note }) => (text ? { ...note, text } : []));
  });

  /**
   * `heading` is a key below OPEN_REQUESTS and not a finished text, while `message` is passed on
   * as given. `instant` looks the texts up at the click, so they are in the language in use at
   * that moment.
   */
  protected showShiftAndSitenotes(message: string | Markup, heading: string): Promise<void> {
    const text = (key: string): string => this.texts.instant(`OPEN_REQUESTS.${key}`) as string;
    return this.popups.showModal({ heading: text(heading), message, btn: text('Dismiss'), imgURL: null });
  }

  protected async viewAllAddressAndTaskPopup(): Promise<void> {
    // A task gives its `name`, or its `title` if the name is missing or empty: a name of '' with
    // the title 'Bath' gives 'Bath'. A task with neither yields an empty list, which `flatMap`
    // drops. A patient without an address or tasks still keeps an entry, with an empty street or
    // no tasks.
    const addressAndTasksList = this.patients().map(({ address, tasks }) => ({
      address: address?.street ?? '',
      tasks: (tasks ?? []).flatMap((task) => ('name' in task && task.name) || task.title || []),
    }));
    await this.popups.open({
      label: this.texts.instant('HOME_TALENT.Shift with multiple addresses') as string,
      component: MultiAddressDetailComponent,
      componentProps: { addressAndTasksList },
    });
  }

  /**
   * The template offers this for a recurring request unless it has exactly one job; otherwise the
   * same words stand there as plain text. As the test is `!== 1`, a recurring request without a
   * `jobs` list gets the button too.
   */
  protected showStatPayShifts(): Promise<void> {
    return this.util.showStatPayShifts(asShift(this.jobItem()), 'employer');
  }
}
