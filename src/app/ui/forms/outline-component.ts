/*
 * Draws the frame around a control that the parent projects into it and still owns. State only
 * flows inward: the parent says whether the field is invalid, disabled or raised, and nothing is
 * worked out here. The parent reads the two ids through a template reference and sets them on its
 * control, which ties label and error line to it. The styles address the control as a direct child
 * of `.outline` and the label as a later sibling, so a wrapper around the control would break
 * both.
 */
import { Component, ViewEncapsulation, input } from '@angular/core';

/**
 * Shared by all instances, so that no two get the same id: the first has `outlined-1` and
 * `outlined-1-error`.
 */
let outlines = 0;

/**
 * Outline, label and error line around a native control, which takes the class `control` and both ids from here. It
 * looks like Ionic's outlined fields and costs a fraction to draw. Content with `slot="start"` or `slot="end"` stands
 * beside the control.
 */
@Component({
  selector: 'app-outline',
  template: `
    <div class="outline" [class.refused]="isInvalid()" [class.off]="disabled()">
      <ng-content />
      @if (label()) {
        <label [for]="controlId" [class.raised]="isRaised()">{{ label() }}</label>
      }
    </div>
    @if (error()) {
      <p class="field-error" role="alert" [id]="errorId">{{ error() }}</p>
    }
  `,
  styles: `
    app-outline {
      display: block;
    }
    .outline {
      position: relative;
      display: flex;
      align-items: center;
      border: 1px solid var(--r-field);
      border-radius: 12px;
      background: #fff;
      color: var(--r-text-2);
      font-size: 16px;

      &:focus-within {
        outline: 1px solid;
        outline-offset: -2px;
        border-color: currentcolor;
        color: var(--r-ink);
      }
      &.refused {
        border-color: currentcolor;
        color: var(--r-danger);
      }
      &.off {
        border-color: transparent;
        background: var(--r-sunk);
      }
      > .control {
        flex: 1;
        width: 0;
        height: max(50px, 2lh);
        padding: 0 15px;
        border: 0;
        border-radius: 11px;
        outline: none;
        background: none;
        color: var(--r-ink);
        font: inherit;
        text-align: start;
      }
      > .control::placeholder,
      > .control.empty {
        color: var(--r-text-3);
        opacity: 1;
      }
      > :is(select, button).control {
        overflow: hidden;
        padding-inline-end: 36px;
        appearance: none;
        /* Else every option is measured. */
        field-sizing: content;
        background: url("data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 10 6'%3E%3Cpath d='M0 0h10L5 6z' fill='%237f879c'/%3E%3C/svg%3E")
          right 16px center / 10px no-repeat;
        text-overflow: ellipsis;
        white-space: nowrap;
      }
      > [slot='start'] {
        margin-inline-start: 15px;
      }
      > [slot='end'] {
        margin-inline-end: 15px;
      }
      > label {
        position: absolute;
        top: max(25px, 1.2lh);
        left: 11px;
        overflow: hidden;
        max-width: calc(100% - 22px);
        padding-inline: 4px;
        line-height: 20px;
        text-overflow: ellipsis;
        white-space: nowrap;
        pointer-events: none;
        translate: 0 -50%;
        transition: 150ms;
        transition-property: top, left, font-size;
      }
      > :where([slot='start']) ~ label {
        left: 70px;
        max-width: calc(100% - 81px);
      }
      > label.raised,
      > input:is(:focus, :autofill) ~ label {
        top: 0;
        left: 11px;
        max-width: calc(100% - 22px);
        /* Cuts the gap into the outline, whatever the ground above it. */
        background: linear-gradient(transparent 40%, #fff 40% 60%, transparent 60%);
        font-size: 12px;
      }
      &.off > label.raised {
        background: none;
      }
    }
  `,
  // It styles the control that it is given.
  encapsulation: ViewEncapsulation.None,
})
export class OutlineComponent {
  /**
   * When empty, no label element is drawn, and the control needs a name from elsewhere, such as an
   * `aria-label`.
   */
  readonly label = input('');
  /** The label stands on the outline, as it does anyway while a text is typed. */
  readonly isRaised = input(false);
  /**
   * Colours the frame only. The line below depends on `error` alone, so a parent has to set both.
   */
  readonly isInvalid = input(false);
  /**
   * While this is empty the paragraph does not exist, and `errorId` points at nothing. A control
   * should refer to that id only while there is a text.
   */
  readonly error = input('');
  /**
   * Changes the look only; the parent has to disable the control itself.
   */
  readonly disabled = input(false);

  readonly controlId = `outlined-${++outlines}`;
  /**
   * Built from `controlId`, which must stay declared above it, as initializers run from top to
   * bottom.
   */
  readonly errorId = `${this.controlId}-error`;
}
