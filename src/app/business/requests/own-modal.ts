import { ElementRef, inject } from '@angular/core';

/** Closes the modal that the component stands in, whatever lies over it. */
export function ownModal<Result>(): (result?: Result) => void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  return (result) => void host.closest('ion-modal')?.dismiss(result);
}
