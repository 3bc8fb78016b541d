import { Directive, ElementRef, inject } from '@angular/core';

const NOTHING = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" style="background:%238882"/>';

/** Without a network a picture leaves a grey shape: a browser would draw a torn one, with its words. */
@Directive({ selector: 'img[appBlankIfMissing]', host: { '(error)': 'blank()' } })
export class BlankIfMissing {
  private readonly picture = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;

  protected blank(): void {
    if (this.picture.getAttribute('src') !== NOTHING) this.picture.src = NOTHING;
  }
}
