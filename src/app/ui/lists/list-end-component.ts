import { Component, DestroyRef, ElementRef, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands below a list that has more to show and asks for it while in view: also when the list is too short to scroll. */
@Component({
  selector: 'app-list-end',
  imports: [TranslatePipe],
  template: `
    <i [class.turning]="isInView()"></i>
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
    /* Ionic's spinner is painted anew in every frame, and that just while the next cards are drawn. */
    i {
      width: 24px;
      height: 24px;
      border: 3px solid;
      border-right-color: transparent;
      border-radius: 50%;
    }
    /* Turning out of sight, it would still keep a phone busy. */
    .turning {
      animation: turn 1s linear infinite;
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
