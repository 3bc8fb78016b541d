/*
 * Renders a general agreement by joining two sources: the table gives the order of the pieces as
 * keys, and the parts input gives the words for those keys. The variant selects the table entry,
 * and the parent selects the language, so either can change without the other. Everything shown is
 * computed from the inputs; the one thing that flows back is the company's name, which each
 * keystroke in the field writes to the parent. Clause numbers are not in the texts but come from
 * the position in the list.
 */
import { Component, computed, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { formatTime } from '@app/core/time/time';
import { ownZone } from '@app/core/places/clocks';
import { thisMinute } from '@app/core/time/this-minute';
import type { UserRecord } from '@app/records/users/user-record';
import { withState } from './agreement-rules';
import type { PartKey } from './general-agreement-en-texts';
import { generalAgreements } from './general-agreement-table';

/** The Canadian or the American agreement, with the company's name as a field in its first sentence. */
@Component({
  selector: 'app-general-agreement',
  imports: [TranslatePipe],
  template: `
    @let text = parts();
    @let order = agreement();
    <p>
      {{ text['ca-intro-a'] }} {{ todayDate() }} {{ text[order.aroundName[0]] }}
      <input
        #name
        class="field"
        [attr.aria-label]="'ONBOARDING_COMPANY_INFORMATION.companyName' | translate"
        [value]="companyName()"
        (input)="companyName.set(name.value)"
      />
      {{ afterName() }}
    </p>
    <hr />
    <h2>{{ text[order.recitalsHeading] }}</h2>
    @for (key of order.recitals; track key) {
      <p>{{ text[key] }}</p>
    }
    <h3>{{ text['ca-therefore'] }}</h3>
    @for (clause of clauses(); track clause.heading) {
      <hr />
      <section class="prose out-of-sight">
        <h2>{{ $index + 1 }}. {{ text[clause.heading] }}</h2>
        @for (line of clause.lines; track line.key) {
          <p [class.indented]="line.isIndented">{{ text[line.key] }}</p>
        }
      </section>
    }
    <hr />
    <p>{{ text['authorize-tag-line'] }}</p>
  `,
  styles: `
    .field {
      display: inline-block;
      width: min(260px, 100%);
      min-height: 44px;
      margin: 4px 0;
      padding-block: 0;
    }
    .indented {
      padding-inline-start: 24px;
    }
  `,
  host: { class: 'prose' },
})
export class GeneralAgreementComponent {
  /**
   * Hospitality is not among the values because generalAgreements has no entry for it; the parent
   * shows another component in that case.
   */
  readonly variant = input.required<'canadian' | 'american'>();
  /**
   * Must hold a text for every key, since the template looks keys up without a fallback. The type
   * demands this of both languages.
   */
  readonly parts = input.required<Record<PartKey, string>>();
  readonly user = input.required<UserRecord>();
  /**
   * A model, so that the parent can bind it two ways. The input element shows its value and sets
   * it on each input event, without trimming or checking it; an empty field gives an empty string.
   */
  readonly companyName = model.required<string>();

  /**
   * Today in the user's own zone, day first: the third of April begins with 03/04. The date is
   * computed from thisMinute and not fixed once, so it is worked out again when that value moves
   * on.
   */
  protected readonly todayDate = computed(() => formatTime(thisMinute(), 'DD/MM/YYYY', ownZone(this.user())));
  protected readonly agreement = computed(() => generalAgreements[this.variant()]);
  /**
   * The second key of aroundName is the text after the name field. It goes through withState
   * together with the user because the American sentence contains a {{state}} marker. The marker
   * sits in a plain string, where Angular does not interpolate it, so without this step it would
   * appear on the page as written.
   */
  protected readonly afterName = computed(() => withState(this.parts()[this.agreement().aroundName[1]], this.user()));
  /**
   * Flattens each clause to a simple list of lines that remember whether they were nested. A
   * single key is wrapped and flattened to itself, and a list yields its keys with isIndented set.
   * In the Canadian payment clause the 15 entries become 16 lines: 'ca-payment-para-b' is not
   * indented, the two keys of the list after it are, and 'ca-payment-para-c' is not. The template
   * tracks clauses by heading and lines by key, so a heading must be unique within an agreement
   * and a key within its clause.
   */
  protected readonly clauses = computed(() =>
    this.agreement().clauses.map(({ heading, paragraphs }) => ({
      heading,
      lines: paragraphs.flatMap((entry) => [entry].flat().map((key) => ({ key, isIndented: Array.isArray(entry) }))),
    })),
  );
}
