import { Component, computed, input, model } from '@angular/core';

let groups = 0;

/** Five stars: a choice, or with `readonly` a figure that may have fractions. `--star-size` sets their size. */
@Component({
  selector: 'app-star-rating',
  template: `
    @if (readonly()) {
      <span class="stars" role="img" [attr.aria-label]="(rating() ?? 0) + ' out of 5 stars'">
        @for (star of stars; track star) {
          <i class="fa fa-star" aria-hidden="true"></i>
        }
        <span class="lit" aria-hidden="true" [style.width.%]="litPart()">
          @for (star of stars; track star) {
            <i class="fa fa-star"></i>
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
            <i class="fa fa-star" aria-hidden="true"></i>
            <span class="visually-hidden">{{ star === 1 ? '1 star' : star + ' stars' }}</span>
          </label>
        }
      </fieldset>
    }
  `,
  styleUrl: './star-rating-component.scss',
})
export class StarRatingComponent {
  readonly rating = model<number | null>();
  readonly readonly = input(false);
  readonly disabled = input(false);
  readonly label = input('Rating');

  protected readonly stars = [1, 2, 3, 4, 5];
  protected readonly group = `stars-${++groups}`;
  protected readonly litPart = computed(() => Math.min(5, Math.max(0, this.rating() ?? 0)) * 20);
}
