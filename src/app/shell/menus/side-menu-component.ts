import {
  Component,
  DOCUMENT,
  DestroyRef,
  type ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonMenu } from '@ionic/angular/ion-menu';
import { currentUrl } from './current-url';
import { currentEntry } from './menu-address';
import type { SideMenuItem } from './side-menu-item';

/**
 * The side menu that opens over a page. It lists all its entries, or one sub-menu under a row that leads back; what is
 * placed inside stands above the list, or below it with the attribute `menu-foot`.
 */
@Component({
  selector: 'app-side-menu',
  imports: [IonMenu],
  template: `
    <ion-menu
      menuId="side-menu"
      aria-label="Main"
      [contentId]="contentId()"
      [swipeGesture]="false"
      (ionWillOpen)="wasOpened.set(true)"
    >
      <div class="menu">
        <ng-content />
        <div class="list" #list>
          @if (activeMenu(); as parent) {
            <button type="button" class="entry back" (click)="navBack()">
              <i class="fa fa-chevron-left" aria-hidden="true"></i>
              <span class="visually-hidden">Back from </span>
              @if (parent.expand) {
                <i [class]="parent.icon" aria-hidden="true"></i>
              }
              <span class="title">{{ parent.title }}</span>
            </button>
          }
          <ul>
            @for (item of rows(); track item.path + item.title) {
              <li [class.mobHidden]="item.mobHidden">
                <button
                  type="button"
                  class="entry"
                  [attr.aria-current]="item === current() ? 'page' : null"
                  (click)="choose.emit(item)"
                >
                  <i [class]="item.icon" aria-hidden="true"></i>
                  <span class="title">{{ item.title }}</span>
                  @if (item.count !== undefined) {
                    <span class="count-badge">{{ item.count }}</span>
                  }
                  @if (item.subMenu) {
                    <i class="fa fa-chevron-right" aria-hidden="true"></i>
                  }
                </button>
              </li>
            }
          </ul>
        </div>
        <ng-content select="[menu-foot]" />
      </div>
    </ion-menu>
  `,
  styles: `
    ion-menu {
      --background: #fff;
      --width: min(300px, 100vw - 56px);

      &::part(container) {
        border-radius: 0 16px 16px 0;
      }
    }
    .menu {
      display: flex;
      flex-direction: column;
      height: 100%;
      padding: var(--ion-safe-area-top, 0) 0 var(--ion-safe-area-bottom, 0);
      overflow-y: auto;
    }
    .list {
      flex: 1 0 auto;
      padding: 8px;
    }
    ul {
      padding: 0;
      list-style: none;
    }
    .entry {
      display: flex;
      align-items: center;
      gap: 16px;
      width: 100%;
      min-height: 44px;
      padding: 4px 16px;
      border-radius: 12px;
      background: none;
      font-size: 15px;
      font-weight: 550;
      line-height: 20px;
      text-align: start;
      transition: background 0.16s ease-out;

      /* After a tap, the row that comes to lie under the finger would look chosen. */
      @media (hover: hover) {
        &:hover {
          background: var(--ion-background-color);
        }
      }
      &:focus-visible {
        outline-offset: -3px;
      }
      > i {
        flex: none;
        width: 18px;
        color: var(--r-text-3);
        font-size: 16px;
      }
      > .fa-chevron-right {
        font-size: 13px;
      }
    }
    [aria-current] {
      background: var(--r-tint) !important;
      font-weight: 700;

      > i:first-child {
        color: var(--r-strong);
      }
    }
    .title {
      flex: 1;
      min-width: 0;
    }
    .back {
      margin-bottom: 4px;
      font-weight: 700;
    }
  `,
})
export class SideMenuComponent {
  /** Id of the element that the menu opens over. */
  readonly contentId = input.required<string>();
  readonly items = input.required<readonly SideMenuItem[]>();
  /** The page that an entry opens. */
  readonly addressOf = input.required<(item: SideMenuItem) => string | undefined>();
  /** `path` of the entry whose sub-menu is listed. */
  readonly opened = model<string>();
  readonly choose = output<SideMenuItem>();

  /** A frame that leaves it empty until then draws its first page the sooner. */
  readonly wasOpened = signal(false);

  private readonly url = currentUrl();
  private readonly list = viewChild.required<ElementRef<HTMLElement>>('list');
  protected readonly activeMenu = computed(() => this.items().find(({ path }) => path === this.opened()));
  protected readonly rows = computed(() => this.activeMenu()?.subMenu ?? this.items());
  protected readonly current = computed(() => currentEntry(this.rows(), this.addressOf(), this.url()));

  constructor() {
    const document = inject(DOCUMENT);
    // Ionic locks the page under an open menu. One that goes meanwhile, with its layout, would never unlock it.
    inject(DestroyRef).onDestroy(() => {
      const content = document.getElementById(this.contentId());
      content?.classList.remove('menu-content-open');
      content?.removeAttribute('aria-hidden');
    });
    let listed: string | undefined;
    // The row that was pressed has gone with its list, and the focus with it.
    afterRenderEffect(() => {
      if (listed === this.opened()) return;
      listed = this.opened();
      this.list().nativeElement.querySelector('button')?.focus();
    });
  }

  protected navBack(): void {
    this.opened.set(undefined);
  }
}
