/*
 * Renders a heading, a message, a list of points and sample pictures from one data record, leaving
 * out the body parts that the record lacks. The record is copied into `content` at the start, and
 * both the template and the host's class read that copy. Texts that may hold markup pass through
 * two pipes, first `asHtml` and then `sanitizeHtml`, before they become HTML. The button at the
 * end closes the popup.
 */
import { Component, input, type OnInit, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { Markup } from '@app/core/text/markup';
import { ownModal } from '@app/ui/popups/own-modal';
import { AsHtmlPipe } from '../pipes/as-html-pipe';
import { SanitizeHtmlPipe } from '../pipes/sanitize-html-pipe';
import { ScrollAreaDirective } from './scroll-area-directive';

/** A string is plain text. */
export interface DetailPopupData {
  /**
   * Set one word to a line, so "Your new card" takes three lines. With `certificate` it is centred
   * and uses the full width.
   */
  heading?: string;
  /**
   * Bound as HTML, so any new field of this type needs the same two pipes in the same order. The
   * heading, the list's head and the button's text are bound as text and need none.
   */
  message?: string | Markup;
  btnText?: string;
  /** Stands above the points. */
  listHead?: string;
  /**
   * An empty list renders no list element at all. The points are tracked by position, so two equal
   * ones may stand in it. A `subHead` goes on a line of its own below the head, in a lighter
   * weight.
   */
  listPoints?: readonly { readonly head: string | Markup; readonly subHead?: string | Markup }[];
  /** Adds the examples of a good and of two bad photos of an identity card. */
  certificate?: boolean;
}

/** Explains what a step asks for; closes without a result. */
@Component({
  selector: 'app-detail-popup',
  imports: [AsHtmlPipe, IonButton, SanitizeHtmlPipe, ScrollAreaDirective],
  template: `
    @let shown = content();
    <h2>{{ shown.heading }}</h2>
    <div class="text" appScrollArea>
      @if (shown.message) {
        <p [innerHTML]="shown.message | asHtml | sanitizeHtml"></p>
      }
      @if (shown.listHead) {
        <h3>{{ shown.listHead }}</h3>
      }
      @if (shown.listPoints?.length) {
        <ul>
          @for (point of shown.listPoints; track $index) {
            <li>
              <span [innerHTML]="point.head | asHtml | sanitizeHtml"></span>
              @if (point.subHead) {
                <br /><span class="sub-head" [innerHTML]="point.subHead | asHtml | sanitizeHtml"></span>
              }
            </li>
          }
        </ul>
      }
      @if (shown.certificate) {
        <div class="examples">
          @for (example of examples; track example.kind) {
            <div class="example" role="img" [class]="example.kind" [attr.aria-label]="example.label">
              <i class="fa fa-id-card"></i><i class="badge fa" [class]="example.isGood ? 'fa-check' : 'fa-times'"></i>
            </div>
          }
        </div>
      }
    </div>
    <ion-button (click)="close()">{{ shown.btnText }}</ion-button>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      padding: 28px 24px 20px;
    }
    h2 {
      // One word to a line.
      width: min-content;
      overflow-wrap: normal;
    }
    :host(.certificate) h2 {
      width: auto;
      text-align: center;
      text-wrap: balance;
    }
    .text {
      flex: 0 1 auto;
      min-height: 0;
      margin: 12px 0 20px;
      overflow-y: auto;
      color: var(--r-text-2);
    }
    h3 {
      margin-top: 16px;
      color: var(--r-ink);
      font-size: 16px;
      line-height: 24px;
    }
    ul {
      margin-top: 8px;
      padding-inline-start: 18px;
    }
    li {
      padding: 4px 0;
      color: var(--r-ink);
      font-weight: 600;

      &::marker {
        color: var(--r-strong);
      }
      .sub-head {
        color: var(--r-text-2);
        font-weight: 400;
      }
    }
    .examples {
      display: grid;
      gap: 16px;
      justify-content: center;
      margin-top: 20px;
    }
    .example {
      position: relative;
      width: 132px;
      height: 84px;
      border: 1px solid var(--r-field);
      border-radius: 8px;

      .fa-id-card {
        display: grid;
        place-content: center;
        height: 100%;
        overflow: hidden;
        color: var(--r-text-3);
        font-size: 60px;
      }
      .badge {
        position: absolute;
        top: -10px;
        inset-inline-end: -10px;
        display: grid;
        place-items: center;
        width: 24px;
        height: 24px;
        border-radius: 50%;
        background: var(--r-danger);
        color: #fff;
        font-size: 12px;
      }
      &.whole .badge {
        background: var(--r-success);
      }
      &.cropped .fa-id-card::before {
        translate: 48px;
      }
      &.tilted .fa-id-card::before {
        rotate: -30deg;
      }
    }
    /* A window as low as a phone on its side: it scrolls as a whole. */
    @media (max-height: 520px) {
      .text {
        flex: none;
      }
    }
  `,
  host: { '[class.certificate]': 'content().certificate' },
})
export class DetailPopupComponent implements OnInit {
  /** Read once, when the popup opens. */
  readonly data = input<DetailPopupData>({});

  /**
   * The template calls it without arguments, so whoever opened the popup gets no value from it.
   */
  protected readonly close = ownModal();
  /**
   * Kept apart from the input, so that a record changed by the opener doesn't alter a popup that
   * is being read.
   */
  protected readonly content = signal<DetailPopupData>({});
  /**
   * `kind` is both the key of the loop and a CSS class: "whole" turns the badge green, "cropped"
   * shifts the card by 48px out of its frame, and "tilted" rotates it by 30 degrees. Renaming one
   * means renaming its style, too. The icons carry no text, so `label` is what a screen reader
   * says.
   */
  protected readonly examples = [
    { kind: 'whole', isGood: true, label: 'Good: the whole card' },
    { kind: 'cropped', isGood: false, label: 'Not accepted: part of the card is cut off' },
    { kind: 'tilted', isGood: false, label: 'Not accepted: the card is tilted' },
  ];

  ngOnInit(): void {
    // Inputs are set by now. In the constructor `data()` would still return its default, an empty
    // record, and the popup would stay blank.
    this.content.set(this.data());
  }
}
