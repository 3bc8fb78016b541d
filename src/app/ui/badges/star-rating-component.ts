/*
 * Shows a rating in two ways from one drawn star. Read-only, it lays a coloured row over a grey
 * one and cuts it to the rating's width; otherwise it offers five radio buttons, invisible but
 * still focusable, stretched over the stars. A choice is written to the rating model, which
 * colours the stars up to it and informs the parent.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, model } from '@angular/core';

/**
 * Counts up over all instances on the page; see the group name below.
 */
let groups = 0;

/** Five stars: a choice, or with `readonly` a figure that may have fractions. `--star-size` sets their size. */
@Component({
  selector: 'app-star-rating',
  imports: [NgTemplateOutlet],
  template: `
    <!-- A drawing: a letter of the icon font would outgrow its place on a phone with large texts. -->
    <ng-template #shape>
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d="M12 2.8l2.7 6 6.5.7-4.9 4.4 1.4 6.4-5.7-3.3-5.7 3.3 1.4-6.4-4.9-4.4 6.5-.7z" />
      </svg>
    </ng-template>
    @if (readonly()) {
      <span class="stars" role="img" [attr.aria-label]="(rating() ?? 0) + ' out of 5 stars'">
        @for (star of stars; track star) {
          <ng-container [ngTemplateOutlet]="shape" />
        }
        <span class="lit" aria-hidden="true" [style.width.%]="litPart()">
          @for (star of stars; track star) {
            <ng-container [ngTemplateOutlet]="shape" />
          }
        </span>
      </span>
    } @else {
      <fieldset [disabled]="disabled()">
        <legend class="visually-hidden">{{ label() }}</legend>
        @for (star of stars; track star) {
          <label [class.chosen]="star <= (rating() ?? 0)">
            <input
              type="radio"
              [name]="group"
              [value]="star"
              [checked]="star === rating()"
              (change)="rating.set(star)"
            />
            <ng-container [ngTemplateOutlet]="shape" />
            <span class="visually-hidden">{{ star === 1 ? '1 star' : star + ' stars' }}</span>
          </label>
        }
      </fieldset>
    }
  `,
  styles: `
    :host {
      display: inline-block;
      color: #c9cdd8;
      font-size: var(--star-size, 14px);
      line-height: 1;
    }
    .stars {
      position: relative;
      display: inline-flex;
    }
    svg {
      flex: none;
      width: 1.2em;
      fill: currentColor;
      stroke: currentColor;
      stroke-width: 1.6;
      stroke-linejoin: round;
    }
    .lit {
      position: absolute;
      inset: 0 auto 0 0;
      display: flex;
      overflow: hidden;
    }
    .lit,
    .chosen {
      color: var(--r-brand);
    }
    fieldset {
      display: flex;
      min-width: 0;
      justify-content: center;
      font-size: var(--star-size, 30px);
    }
    label {
      position: relative;
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
      cursor: pointer;
    }
    label svg {
      max-width: 100%;
    }
    input {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      margin: 0;
      opacity: 0;
      cursor: pointer;
    }
    input:focus-visible + svg {
      outline: 3px solid var(--r-focus);
      outline-offset: 2px;
    }
  `,
})
export class StarRatingComponent {
  /**
   * Null and undefined mean not rated: no star is lit and no radio button is checked.
   */
  readonly rating = model<number | null>();
  readonly readonly = input(false);
  /**
   * Matters only for the choice; the read-only figure has nothing to disable.
   */
  readonly disabled = input(false);
  readonly label = input('Rating');

  protected readonly stars = [1, 2, 3, 4, 5];
  /**
   * Radio buttons with the same name exclude each other within a form or document, so every
   * instance needs a name of its own. Otherwise a choice in one rating would clear the choice in
   * another.
   */
  protected readonly group = `stars-${++groups}`;
  /**
   * Width of the coloured row in percent, 20 for each star: a rating of 3.5 gives 70, which ends
   * in the middle of the fourth star. Values outside 0 to 5 are held at the ends. The stars in
   * that row don't shrink, so the narrower box cuts them off instead of squeezing them.
   */
  protected readonly litPart = computed(() => Math.min(5, Math.max(0, this.rating() ?? 0)) * 20);
}
