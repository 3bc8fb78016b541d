import { Component, DestroyRef, ElementRef, inject, output } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

/** Milliseconds. */
const DELAY = 200;

/** Stands below a list that has more to show and asks for it while in view: also when the list is too short to scroll. */
@Component({
  selector: 'app-list-end',
  imports: [IonSpinner, TranslatePipe],
  template: `<ion-spinner aria-hidden="true" /> {{ 'HOME_TALENT.Loading more data' | translate }}...`,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: 12px;
      min-height: 64px;
      color: var(--r-text-2);
      font-size: 14px;
    }
  `,
})
export class ListEndComponent {
  readonly reached = output<void>();

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const observer = new IntersectionObserver((entries) => {
      if (!entries.at(-1)?.isIntersecting) return;
      // Looks again afterwards: the end may still be in view.
      observer.unobserve(element);
      timer = setTimeout(() => {
        this.reached.emit();
        observer.observe(element);
      }, DELAY);
    });
    observer.observe(element);
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(timer);
      observer.disconnect();
    });
  }
}
