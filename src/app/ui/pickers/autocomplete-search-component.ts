import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
  input,
  linkedSignal,
  model,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, debounceTime } from 'rxjs';
import { focusLeft } from './focus-left';

const nothingFound = 'No data found';

/** A text box that offers what contains the typed text. Only a tap on an entry chooses it; the choice is a chip. */
@Component({
  selector: 'app-autocomplete-search',
  templateUrl: './autocomplete-search-component.html',
  styleUrl: './autocomplete-search-component.scss',
  host: {
    '(document:click)': 'onClickOutside($event)',
    '(focusout)': 'focusLeft($event) && closeDropdown()',
    '(keydown.escape)': 'closeDropdown()',
  },
})
export class AutocompleteSearchComponent {
  readonly options = input<readonly string[]>([]);
  readonly placeHolder = input('');
  /** The field's text; an empty one resets the field. */
  readonly searchQuery = model('');
  /** The chosen option, or an empty text when the choice is gone. */
  readonly selected = output<string>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly typed = new Subject<string>();
  protected readonly focusLeft = focusLeft;
  protected readonly nothingFound = nothingFound;
  /** The list is open while it has entries. */
  protected readonly filteredOptions = signal<readonly string[]>([]);
  protected readonly optionSelected = linkedSignal<string, boolean>({
    source: this.searchQuery,
    computation: (text, previous) => text !== '' && Boolean(previous?.value),
  });

  constructor() {
    this.typed.pipe(debounceTime(300), takeUntilDestroyed()).subscribe((text) => {
      // Somebody may have chosen an entry, or emptied the field, in the meantime.
      if (text === this.searchQuery() && !this.optionSelected()) this.filterOptions(text);
    });
  }

  onSearch(text: string): void {
    this.searchQuery.set(text);
    this.typed.next(text);
  }

  filterOptions(text: string): void {
    if (!text.trim()) {
      this.closeDropdown();
      this.selected.emit('');
      return;
    }
    this.open(this.options().filter((option) => option.toLowerCase().includes(text.toLowerCase())));
  }

  onSelect(option: string): void {
    this.selected.emit(option);
    this.searchQuery.set(option);
    this.optionSelected.set(true);
    this.closeDropdown();
    this.focusField();
  }

  clearSelection(): void {
    this.searchQuery.set('');
    this.selected.emit('');
    this.closeDropdown();
    this.focusField();
  }

  toggleDropdown(): void {
    if (this.filteredOptions().length > 0) this.closeDropdown();
    else this.open(this.options());
  }

  closeDropdown(): void {
    this.filteredOptions.set([]);
  }

  onClickOutside({ target }: Event): void {
    if (!(target instanceof Node && this.host.contains(target))) this.closeDropdown();
  }

  /** The pressed button is gone: the chip's, or the text box, takes the focus over. */
  private focusField(): void {
    afterNextRender(() => this.host.querySelector<HTMLElement>('input, .chip button')?.focus(), {
      injector: this.injector,
    });
  }

  private open(options: readonly string[]): void {
    this.filteredOptions.set(options.length > 0 ? options : [nothingFound]);
  }
}
