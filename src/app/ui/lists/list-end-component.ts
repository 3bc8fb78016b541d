import { Component, DestroyRef, ElementRef, inject, input, output, signal } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands below a list that has more to show and asks for it while in view: also when the list is too short to scroll. */
@Component({
  selector: 'app-list-end',
  imports: [IonSpinner, TranslatePipe],
  template: `
    <!-- Turning out of sight, a spinner still keeps a phone busy. -->
    @if (isInView()) {
      <ion-spinner aria-hidden="true" />
    }
    {{ 'HOME_TALENT.Loading more data' | translate }}...
  `,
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
  /** Milliseconds in view before it asks. */
  readonly delay = input(200);
  readonly reached = output<void>();
  protected readonly isInView = signal(false);

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const observer = new IntersectionObserver((entries) => {
      clearTimeout(timer);
      this.isInView.set(entries.at(-1)?.isIntersecting ?? false);
      if (this.isInView()) timer = setTimeout(ask, this.delay());
    });
    const ask = (): void => {
      this.reached.emit();
      // Looks again: the end may still be in view.
      observer.unobserve(element);
      observer.observe(element);
    };
    observer.observe(element);
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(timer);
      observer.disconnect();
    });
  }
}
