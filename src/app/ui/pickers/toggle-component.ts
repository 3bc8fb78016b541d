/*
 * Lays a transparent native checkbox over a drawn track, so that clicks, keys and focus are
 * handled by the browser. The shown state starts from `checked`, changes at once when the user
 * flips the switch, and returns to the host's state when the host changes an input. Flips by the
 * user are emitted; changes by the host are not.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';

/** A small on/off switch. It is named by the `label` around it or by its own `label` input. */
@Component({
  selector: 'shared-toggle',
  template: `
    <input
      type="checkbox"
      role="switch"
      [attr.aria-label]="label() || null"
      [checked]="value()"
      [disabled]="disabled()"
      (change)="onChange($event)"
    />
    <span class="track"><span class="knob"></span></span>
  `,
  styles: `
    :host {
      position: relative;
      display: inline-grid;
      place-items: center;
      min-width: 44px;
      height: 44px;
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
    .track {
      position: relative;
      width: 29px;
      height: 16px;
      border-radius: 8px;
      background: #cdd0dc;
      transition: background 0.4s ease-out;
      pointer-events: none;
    }
    .track::before {
      content: '';
      position: absolute;
      top: 7px;
      left: 4px;
      width: 10px;
      height: 2px;
      border-radius: 1px;
      background: var(--r-strong);
      opacity: 0;
      transition: opacity 0.4s ease-out;
    }
    .knob {
      position: absolute;
      top: 1px;
      left: 1px;
      width: 14px;
      height: 14px;
      border-radius: 50%;
      background: #fff;
      box-shadow: 0 0 2px rgb(28 31 55 / 60%);
      transition:
        transform 0.4s ease-out,
        background 0.4s ease-out;
    }
    input:checked + .track {
      background: #ffb391;
    }
    input:checked + .track::before {
      opacity: 1;
    }
    input:checked + .track .knob {
      background: var(--r-strong);
      transform: translateX(13px);
    }
    input:disabled + .track {
      opacity: 0.5;
    }
    input:focus-visible + .track {
      outline: 3px solid var(--r-focus);
      outline-offset: 2px;
    }
  `,
})
export class ToggleComponent {
  readonly checked = input<boolean | null>();
  readonly disabled = input(false);
  readonly label = input('');
  readonly toggleChange = output<{ value: boolean }>();

  /**
   * Returns a new object for each change, even if `checked` reads the same as a boolean. When the
   * user has flipped a switch given as false, a change from false to null therefore still resets
   * it. A plain boolean would compare equal and leave the flip in place. A change of `disabled`
   * resets it too.
   */
  private readonly inputs = computed(() => ({ checked: Boolean(this.checked()), disabled: this.disabled() }));
  /** Follows the host at each change of its inputs, and the user in between. */
  protected readonly value = linkedSignal({ source: this.inputs, computation: ({ checked }) => checked });

  /**
   * The browser has already flipped the box, so the signal has to follow. If it stayed false, a
   * later reset to false would be no change for the `[checked]` binding, and the box would remain
   * on.
   */
  protected onChange(event: Event): void {
    const value = (event.target as HTMLInputElement).checked;
    this.value.set(value);
    this.toggleChange.emit({ value });
  }
}
