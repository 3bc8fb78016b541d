/*
 * Listens to a text field it is given and shows a list of places below it. Typing starts a search
 * after a short pause; its answer fills the list, and a click or Enter fetches the full place and
 * emits it. Searches and choices are counted separately, so that leaving the field drops a search
 * but lets a choice finish. The focus stays in the field throughout, and its ARIA attributes tell
 * which entry is marked.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  afterRenderEffect,
  effect,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { Latest } from '@app/core/async/latest';
import type { MapPlace, PlaceSuggestion } from '@app/core/places/maps/map-place';
import { MapService } from '@app/core/places/maps/map-service';

/**
 * In milliseconds, counted anew from each keystroke: with keys at 0 and 100, one request goes out
 * at 350.
 */
const TYPING_PAUSE = 250;
/**
 * Numbers the lists, so that ids stay distinct when a page has several address fields.
 */
let lists = 0;

/** Offers places for the text typed into a field, and hands over the one chosen. Stands right below it. */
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
    <div role="status">
      @if (!suggestions().length && state(); as state) {
        <p class="choices">
          @switch (state) {
            @case ('searching') {
              Looking for addresses…
            }
            @case ('none') {
              No address found. Try the number, the street and the city.
            }
            @case ('failed') {
              The suggestions can’t be loaded right now.
              <button
                type="button"
                class="link"
                tabindex="-1"
                (pointerdown)="$event.preventDefault()"
                (click)="search()"
              >
                Try again
              </button>
            }
          }
        </p>
      }
    </div>
  `,
  styles: `
    :host {
      position: absolute;
      z-index: 20;
      inset-inline: 0;
    }
    .fa {
      flex: none;
      color: var(--r-text-3);
      font-size: 14px;
      line-height: 24px;
    }
    p {
      padding: 12px 16px;
      color: var(--r-text-2);
    }
    .choices .link {
      display: inline;
      width: auto;
      padding: 10px 0;
    }
  `,
})
export class PlaceSuggestionsComponent {
  /**
   * The field belongs to the parent; this component adds listeners and ARIA attributes to it and
   * reads its text, but doesn't write its value.
   */
  readonly field = input.required<HTMLInputElement>();
  /** The text still needs a choice, so coming back to the field offers places again. */
  readonly isOpenEnded = input(false);
  readonly placeChosen = output<MapPlace>();

  private readonly maps = inject(MapService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly listId = `places-${++lists}`;
  /** Those of the text before stay until there are others. */
  protected readonly suggestions = signal<readonly PlaceSuggestion[]>([]);
  /**
   * Shown only while the list is empty, so a new search doesn't cover suggestions that are still
   * there. Null means there is nothing to say.
   */
  protected readonly state = signal<'searching' | 'none' | 'failed' | null>(null);
  /**
   * Index into the suggestions, or -1 when none is marked.
   */
  protected readonly marked = signal(-1);
  private pause?: ReturnType<typeof setTimeout>;
  private readonly searches = new Latest();
  /** Unlike a search, it goes on when the field is left. */
  private readonly choice = new Latest();

  constructor() {
    effect((onCleanup) => {
      const field = this.field();
      // One signal removes all four listeners, both when another field is passed in and when the
      // component goes.
      const listening = new AbortController();
      const { signal } = listening;
      field.addEventListener('input', () => this.onTyped(), { signal });
      field.addEventListener('focus', () => this.isOpenEnded() && this.search(), { signal });
      field.addEventListener('blur', () => this.close(), { signal });
      field.addEventListener('keydown', (event) => this.onKey(event), { signal });
      onCleanup(() => listening.abort());
    });
    // Reads the suggestions and the mark, so the attributes follow each change of either.
    effect(() => this.describe(this.field()));
    // Has to wait for the rendering, as the new list has no height before it.
    afterRenderEffect(() => this.suggestions().length && this.host.scrollIntoView({ block: 'nearest' }));
    inject(DestroyRef).onDestroy(() => {
      this.close();
      this.choice.end();
    });
  }

  protected async choose(suggestion: PlaceSuggestion): Promise<void> {
    // Must come before the new state is set, because closing resets the state to null.
    this.close();
    const isCurrent = this.choice.begin();
    this.state.set('searching');
    try {
      const place = await suggestion.getPlace();
      // The user has typed on or chosen another entry meanwhile, and this place must not overwrite
      // that.
      if (!isCurrent()) return;
      this.state.set(null);
      this.placeChosen.emit(place);
    } catch (error) {
      console.warn('places: ', error);
      // Once the field is left, no further blur would come to take the message away.
      if (isCurrent() && this.field().matches(':focus')) this.state.set('failed');
    }
  }

  protected search(): void {
    const text = this.field().value.trim();
    if (!text) return this.close();
    clearTimeout(this.pause);
    this.marked.set(-1);
    this.state.set('searching');
    // Begins before the pause, not after it. An answer to "4" that arrives while "48" waits for
    // its request is thus late already.
    const isCurrent = this.searches.begin();
    this.pause = setTimeout(() => void this.suggest(text, isCurrent), TYPING_PAUSE);
  }

  private onTyped(): void {
    // Typing after a choice withdraws it; otherwise the place would replace the newly typed text
    // when it arrives.
    this.choice.end();
    this.search();
  }

  private async suggest(text: string, isCurrent: () => boolean): Promise<void> {
    // Null stands for a failed request and an empty list for no match, so that the two get
    // different messages.
    const found = await this.maps.suggestPlaces(text).catch((error: unknown) => {
      console.warn('places: ', error);
      return null;
    });
    if (!isCurrent()) return;
    this.suggestions.set(found ?? []);
    this.state.set(found ? (found.length ? null : 'none') : 'failed');
  }

  private onKey(event: KeyboardEvent): void {
    const last = this.suggestions().length - 1;
    // Without a list the keys keep their usual effect, such as Enter submitting a form.
    if (last < 0) return;
    const marked = this.marked();
    // The mark runs in a circle. With three entries, Down goes from -1 to 0 and from 2 back to 0,
    // while Up goes from -1 or 0 to 2. Enter without a mark is left to the form.
    if (event.key === 'ArrowDown') this.marked.set(marked < last ? marked + 1 : 0);
    else if (event.key === 'ArrowUp') this.marked.set(marked > 0 ? marked - 1 : last);
    else if (event.key === 'Enter' && marked >= 0) void this.choose(this.suggestions()[marked]);
    else if (event.key === 'Escape') this.close();
    else return;
    // Neither the form nor the modal around it shall hear of it.
    event.preventDefault();
    event.stopPropagation();
    if (event.key.startsWith('Arrow')) {
      // The retry button isn't rendered while there are suggestions, so the buttons and the
      // suggestions have the same indexes.
      this.host.querySelectorAll('button')[this.marked()].scrollIntoView({ block: 'nearest' });
    }
  }

  /** Also makes answers that are still on their way late ones. */
  private close(): void {
    clearTimeout(this.pause);
    this.searches.end();
    this.suggestions.set([]);
    this.state.set(null);
    this.marked.set(-1);
  }

  /** Tells screen readers that the field has a list, and which entry is marked. */
  private describe(field: HTMLInputElement): void {
    const isOpen = this.suggestions().length > 0;
    const marked = this.marked();
    const attributes = {
      role: 'combobox',
      'aria-autocomplete': 'list',
      'aria-expanded': String(isOpen),
      'aria-controls': isOpen ? this.listId : null,
      'aria-activedescendant': marked < 0 ? null : `${this.listId}-${marked}`,
    };
    // A null removes the attribute, as the field must not point at a list or an option that isn't
    // in the page.
    for (const [name, value] of Object.entries(attributes)) {
      if (value === null) field.removeAttribute(name);
      else field.setAttribute(name, value);
    }
  }
}
