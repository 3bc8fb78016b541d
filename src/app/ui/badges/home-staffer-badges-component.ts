/*
 * Turns the badge names of a worker's record into a list of pictures or icons with a caption. The
 * names pass through a computed value that pairs each with the pictures whose text it contains;
 * the template falls back to an icon where there are none. Captions are translated if the texts
 * know the badge, and the raw name is shown otherwise. The two boolean inputs change only the
 * layout, through classes on the host.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { UserRecord } from '@app/records/users/user-record';
import { ScrollAreaDirective } from '../popups/scroll-area-directive';

/** Text that a badge's name contains → picture under `assets/images`. */
const pictures: readonly (readonly [text: string, file: string])[] = [
  ['covid-19-vaccine', 'Covid-Button-Icon.svg'],
  ['Red seal', 'red-seal.png'],
  ['Employee Of The Year', 'rostly-award.png'],
  ['100', 'hundredhours.svg'],
  ['30', 'thirtyhours.svg'],
  ['Punctual', 'punctual.svg'],
  ['Last minute hero', 'lastMinuteHero.svg'],
  ['Late night hero', 'lateNightHero.svg'],
  ['Distinguished service', 'distinguishedService.svg'],
];
/**
 * Unlike the pictures, these need the exact name. A Map also keeps a badge called, say,
 * "constructor" from finding something inherited from Object.
 */
const icons = new Map<string, string>(Object.entries({ 'Never Late': 'fa fa-clock', Student: 'fa fa-graduation-cap' }));

/** The badges that a worker has earned. With the class `client-view` on its host they are dark pills. */
@Component({
  selector: 'shared-home-staffer-badges',
  imports: [ScrollAreaDirective, TranslatePipe],
  template: `
    <ul appScrollArea>
      @for (badge of badges(); track $index) {
        <li>
          @for (picture of badge.pictures; track picture) {
            <img [src]="'assets/images/' + picture" alt="" />
          } @empty {
            <i [class]="getBadgeIcon(badge.name)" aria-hidden="true"></i>
          }
          <span>{{ hasText(badge.name) ? ('BADGES.' + badge.name | translate) : badge.name }}</span>
        </li>
      }
    </ul>
  `,
  styles: `
    :host {
      display: block;
    }
    ul {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
      padding: 4px;
      list-style: none;
    }
    li {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 6px;
      width: 104px;
      padding: 12px 8px;
      border-radius: 12px;
      background: #fff;
      box-shadow: var(--r-card);
      font-size: 12px;
      font-weight: 600;
      line-height: 16px;
      text-align: center;
    }
    img,
    i {
      width: 40px;
      height: 40px;
      object-fit: contain;
    }
    i {
      color: var(--r-text-3);
      font-size: 36px;
    }
    :host(.row-only) ul {
      flex-wrap: nowrap;
      overflow-x: auto;

      li {
        flex: none;
      }
    }
    :host(.compact),
    :host(.client-view) {
      li {
        flex-direction: row;
        width: auto;
        min-height: 26px;
        padding: 3px 10px 3px 6px;
        border-radius: 13px;
      }
      img,
      i {
        width: 18px;
        height: 18px;
      }
      i {
        font-size: 16px;
      }
    }
    :host(.client-view) {
      li {
        background: var(--r-dark);
        color: #fff;
      }
      i {
        color: #fff;
      }
    }
  `,
  host: { '[class.row-only]': 'horizontalOnly()', '[class.compact]': 'isDirectHire()' },
})
export class HomeStafferBadgesComponent {
  /**
   * Null, undefined or a record without badges gives an empty list.
   */
  readonly userData = input<Pick<UserRecord, 'badges'> | null>();
  readonly horizontalOnly = input(false);
  readonly isDirectHire = input(false);

  private readonly translations = inject(TranslateService);

  /**
   * Matching is by part of the name and respects case: "100 hours" contains "100" and gets
   * hundredhours.svg, while "red seal" doesn't match "Red seal". A name that contains several of
   * the texts gets all their pictures, in the order of the table.
   */
  protected readonly badges = computed(() =>
    (this.userData()?.badges ?? []).map((name) => ({
      name,
      pictures: pictures.filter(([text]) => name.includes(text)).map(([, file]) => file),
    })),
  );

  /**
   * Reached from the template only for a badge without pictures. An unknown name gives an empty
   * class, so the icon's place stays blank but keeps its size.
   */
  getBadgeIcon(name: string): string {
    return icons.get(name) ?? '';
  }

  /** A badge that the texts don't know yet shows its own name. */
  protected hasText(name: string): boolean {
    // The translate service returns the key itself when it has no text for it, so an unchanged key
    // means that there is none. The template builds the same key, and the two must stay alike.
    const key = `BADGES.${name}`;
    return this.translations.instant(key) !== key;
  }
}
