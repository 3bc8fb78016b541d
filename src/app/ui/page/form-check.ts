import { ElementRef, Injector, afterNextRender, inject } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { Overlays } from '../popups/overlays';

type SignalForm = () => { invalid(): boolean; markAsTouched(): void };

const AT_FAULT = '[aria-invalid="true"], .ion-invalid.ion-touched, .field.invalid, .field-error';
/** Frames. Ionic's fields take their marks after Angular has drawn, on a busy phone not in the very next one. */
const MARKED_WITHIN = 30;
const FOCUSABLE = 'input:not([type="hidden"]), textarea, select, button, ion-select, ion-checkbox, [tabindex]';

/**
 * Answers a submit that the form refuses: every field says why, and the first one comes into view with the focus.
 * Where an alert says so too, show that first.
 */
export class FormCheck {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly overlays = inject(Overlays);

  /** True when the form may be sent. */
  passes(form: SignalForm | AbstractControl): boolean {
    if (typeof form === 'function') form().markAsTouched();
    else form.markAllAsTouched();
    const isRefused = typeof form === 'function' ? form().invalid() : form.invalid;
    if (isRefused) this.showFirstFault();
    return !isRefused;
  }

  /** For a form with checks of its own, once it has marked its fields (`aria-invalid`, a `.field-error` line). */
  showFirstFault(): void {
    afterNextRender(() => this.focusFirstFault(MARKED_WITHIN), { injector: this.injector });
  }

  private async focusFirstFault(frames: number): Promise<void> {
    await new Promise(requestAnimationFrame);
    const fault = [...this.host.querySelectorAll<HTMLElement>(AT_FAULT)].find(isOnScreen);
    if (!fault) return frames > 1 ? this.focusFirstFault(frames - 1) : undefined;
    fault.scrollIntoView({ block: 'center' });
    // A message over the form keeps the focus until it has been read.
    await this.overlays.afterThoseOver(this.host);
    fieldNear(fault, this.host)?.focus({ preventScroll: true });
  }
}

const isOnScreen = (element: Element): boolean => element.getClientRects().length > 0;

/** The marked field itself, the one within it or, for a line of text, the nearest one before it. */
function fieldNear(fault: HTMLElement, host: HTMLElement): HTMLElement | undefined {
  const fields = [...host.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(isOnScreen);
  return (
    fields.find((field) => fault.contains(field)) ??
    fields.findLast((field) => fault.compareDocumentPosition(field) & Node.DOCUMENT_POSITION_PRECEDING)
  );
}
