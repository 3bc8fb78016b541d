import { Component, type ElementRef, input, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SanitizeHtmlPipe } from '@app/ui/pipes/sanitize-html-pipe';
import { onResize } from './on-resize';

/** What the business wrote about a shift: two lines, and the rest on request. */
@Component({
  selector: 'app-shift-notes',
  imports: [SanitizeHtmlPipe, TranslatePipe],
  template: `
    <h4>{{ 'HOME_TALENT.Shift Notes' | translate }}:</h4>
    <div #box class="notes" [class.clamped]="!readMore()" [innerHTML]="notes() | sanitizeHtml"></div>
    @if (showReadMore()) {
      <button type="button" class="link" [attr.aria-expanded]="readMore()" (click)="readMore.set(!readMore())">
        {{ 'HOME_TALENT.Read More' | translate }}
        <i class="fa" [class]="readMore() ? 'fa-chevron-up' : 'fa-chevron-down'" aria-hidden="true"></i>
      </button>
    }
  `,
  styles: `
    .notes {
      color: var(--r-text-2);
    }
    .clamped {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }
    .fa {
      margin-inline-start: 6px;
      font-size: 12px;
    }
  `,
})
export class ShiftNotesComponent {
  readonly notes = input.required<string>();

  protected readonly showReadMore = signal(false);
  protected readonly readMore = signal(false);

  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');

  constructor() {
    onResize('.notes', () => {
      const { scrollHeight, clientHeight } = this.box().nativeElement;
      if (!this.readMore()) this.showReadMore.set(scrollHeight > clientHeight);
    });
  }
}
