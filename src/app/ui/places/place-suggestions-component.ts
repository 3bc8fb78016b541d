import { Component, DestroyRef, ElementRef, effect, inject, input, output, signal } from '@angular/core';
import { Latest } from '@app/core/async/latest';
import type { MapPlace, PlaceSuggestion } from '@app/core/places/maps/map-place';
import { MapService } from '@app/core/places/maps/map-service';

const TYPING_PAUSE = 250;
let lists = 0;

/**
 * Offers places for the text typed into a field, and hands over the one chosen. Stands beside the field, in the same
 * scrolling area: `<input #street /><app-place-suggestions [field]="street" (placeChosen)="…" />`.
 */
@Component({
  selector: 'app-place-suggestions',
  template: `
    @if (suggestions().length) {
      <div class="choices" role="listbox" aria-label="Addresses" [id]="listId">
        @for (suggestion of suggestions(); track suggestion) {
          <button
            type="button"
            role="option"
            tabindex="-1"
            [id]="listId + '-' + $index"
            [attr.aria-selected]="$index === marked()"
            (pointerdown)="$event.preventDefault()"
            (click)="choose(suggestion)"
          >
            <i class="fa fa-map-marker-alt" aria-hidden="true"></i>{{ suggestion.text }}
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      position: absolute;
      z-index: 20;
      top: 0;
      left: 0;
    }
    .fa {
      flex: none;
      color: var(--r-text-3);
      font-size: 14px;
      line-height: 24px;
    }
  `,
  host: {
    '[style.top.px]': 'position().top',
    '[style.left.px]': 'position().left',
    '[style.width.px]': 'position().width',
  },
})
export class PlaceSuggestionsComponent {
  /** The text field, or an element around it. */
  readonly field = input<HTMLElement>();
  readonly placeChosen = output<MapPlace>();

  private readonly maps = inject(MapService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly listId = `places-${++lists}`;
  protected readonly suggestions = signal<readonly PlaceSuggestion[]>([]);
  protected readonly marked = signal(-1);
  protected readonly position = signal({ top: 0, left: 0, width: 0 });
  private pause?: ReturnType<typeof setTimeout>;
  private readonly search = new Latest();
  /** Unlike a search, it goes on when the field is left. */
  private readonly choice = new Latest();

  constructor() {
    effect((onCleanup) => {
      const field = this.field();
      if (!field) return;
      const listening = new AbortController();
      const { signal } = listening;
      field.addEventListener('input', ({ target }) => this.onTyped((target as HTMLInputElement).value), { signal });
      field.addEventListener('focusin', ({ target }) => this.describe(target as HTMLElement), { signal });
      field.addEventListener('focusout', () => this.close(), { signal });
      field.addEventListener('keydown', (event) => this.onKey(event), { signal });
      onCleanup(() => listening.abort());
    });
    effect(() => this.describe(this.textField()));
    inject(DestroyRef).onDestroy(() => {
      this.close();
      this.choice.end();
    });
  }

  protected async choose(suggestion: PlaceSuggestion): Promise<void> {
    this.close();
    const isCurrent = this.choice.begin();
    try {
      const place = await suggestion.getPlace();
      if (isCurrent()) this.placeChosen.emit(place);
    } catch (error) {
      console.warn('places: ', error);
    }
  }

  private onTyped(text: string): void {
    this.close();
    this.choice.end();
    const isCurrent = this.search.follow();
    if (text.trim()) this.pause = setTimeout(() => void this.suggest(text, isCurrent), TYPING_PAUSE);
  }

  private async suggest(text: string, isCurrent: () => boolean): Promise<void> {
    try {
      const found = await this.maps.suggestPlaces(text);
      if (!isCurrent()) return;
      this.moveToField();
      this.suggestions.set(found);
    } catch (error) {
      // The field stays a plain one.
      console.warn('places: ', error);
    }
  }

  private onKey(event: KeyboardEvent): void {
    const last = this.suggestions().length - 1;
    if (last < 0) return;
    const marked = this.marked();
    if (event.key === 'ArrowDown') this.marked.set(marked < last ? marked + 1 : 0);
    else if (event.key === 'ArrowUp') this.marked.set(marked > 0 ? marked - 1 : last);
    else if (event.key === 'Enter' && marked >= 0) void this.choose(this.suggestions()[marked]);
    else if (event.key === 'Escape') this.close();
    else return;
    // Neither the form nor the modal around it shall hear of it.
    event.preventDefault();
    event.stopPropagation();
    if (event.key.startsWith('Arrow')) {
      this.host.querySelectorAll('button')[this.marked()].scrollIntoView({ block: 'nearest' });
    }
  }

  /** Also makes answers that are still on their way late ones. */
  private close(): void {
    clearTimeout(this.pause);
    this.search.end();
    this.suggestions.set([]);
    this.marked.set(-1);
  }

  private moveToField(): void {
    const field = this.field()?.getBoundingClientRect();
    const here = this.host.getBoundingClientRect();
    if (!field) return;
    this.position.update(({ top, left }) => ({
      top: top + field.bottom - here.top,
      left: left + field.left - here.left,
      width: field.width,
    }));
  }

  private textField(): HTMLElement | null {
    const field = this.field();
    return field?.querySelector<HTMLElement>('input, textarea') ?? field ?? null;
  }

  /** Tells screen readers that the field has a list, and which entry is marked. */
  private describe(textField: HTMLElement | null): void {
    const [isOpen, marked] = [this.suggestions().length > 0, this.marked()];
    if (!textField?.matches('input, textarea')) return;
    const isOneLine = textField.matches('input');
    const attributes = {
      autocomplete: 'off',
      // A text area may take neither another role nor this state.
      role: isOneLine ? 'combobox' : null,
      'aria-expanded': isOneLine ? String(isOpen) : null,
      'aria-autocomplete': 'list',
      'aria-controls': isOpen ? this.listId : null,
      'aria-activedescendant': marked < 0 ? null : `${this.listId}-${marked}`,
    };
    for (const [name, value] of Object.entries(attributes)) {
      if (value === null) textField.removeAttribute(name);
      else textField.setAttribute(name, value);
    }
  }
}
