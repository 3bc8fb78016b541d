import { ElementRef, inject } from '@angular/core';

/** Closes the modal that the component stands in, whatever lies over it. True when it was open until then. */
export function ownModal<Result = unknown>(): (result?: Result, role?: string) => Promise<boolean> {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  return async (...outcome) => (await host.closest('ion-modal')?.dismiss(...outcome)) ?? false;
}
