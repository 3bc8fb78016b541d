import { DestroyRef, Directive, TemplateRef, ViewContainerRef, inject } from '@angular/core';
import { ListPartDirective } from './list-part-directive';

/**
 * A piece of a card that is too heavy for one frame: `<app-facts *appListStep />`. In a `ListPartDirective` it gets a
 * frame of its own, before the next entry; anywhere else it is there at once. Only for the card's last pieces: it grows
 * downwards then, and nothing jumps.
 */
@Directive({ selector: '[appListStep]' })
export class ListStepDirective {
  constructor() {
    const place = inject(ViewContainerRef);
    const piece = inject<TemplateRef<unknown>>(TemplateRef);
    const draw = () => place.createEmbeddedView(piece);
    const part = inject(ListPartDirective, { optional: true });
    if (part) inject(DestroyRef).onDestroy(part.addStep(draw));
    else draw();
  }
}
