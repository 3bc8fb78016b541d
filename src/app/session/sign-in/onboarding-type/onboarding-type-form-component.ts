/*
 * Offers one picture tile for each kind of account and tells the parent which one was clicked. The
 * template builds the buttons from the tiles array, and a click emits the choice of that tile
 * through formSubmitted. The component keeps no state and doesn't navigate: where a choice leads
 * is up to the page around it.
 */
import { Component, output } from '@angular/core';

/**
 * The constant and the type below share a name, so one import gives both the values to compare
 * with and the union 'talent' | 'company'. A new entry here widens the type by itself.
 */
export const AccountTypeChoice = { TALENT: 'talent', COMPANY: 'company' } as const;
export type AccountTypeChoice = (typeof AccountTypeChoice)[keyof typeof AccountTypeChoice];

/**
 * The grid needs no media query: two tiles of at least 280px and the 16px gap stand side by side
 * from 576px on, and stack below that. The inner min() lets a tile shrink with a column narrower
 * than 280px instead of sticking out of it.
 */
@Component({
  selector: 'app-onboarding-form',
  template: `
    <h1 class="page-title">Welcome to <span>Rostly</span></h1>
    <p>Join the fastest-growing staffing marketplace in Canada.</p>
    <h2>How can we help you?</h2>
    <div class="tiles">
      @for (tile of tiles; track tile.choice) {
        <button type="button" [style.background-image]="tile.picture" (click)="formSubmitted.emit(tile.choice)">
          <span class="text">
            <span
              >I'm a <b>{{ tile.name }}</b></span
            >
            <span class="pill-button">
              {{ tile.action }}
              <span class="arrow"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
            </span>
          </span>
        </button>
      }
    </div>
  `,
  styles: `
    .page-title span {
      display: block;
      font-size: 40px;
      line-height: 48px;
      font-weight: 800;
    }
    h2 {
      margin: 24px 0 12px;
    }
    .tiles {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(280px, 100%), 1fr));
      gap: 16px;
    }
    button {
      display: flex;
      align-items: flex-end;
      aspect-ratio: 4 / 3;
      padding: 0;
      overflow: hidden;
      /* The white bars of the picture would melt into the page. */
      border: 3px solid var(--r-brand);
      border-radius: 16px;
      background: var(--r-brand) center 70% / cover border-box;
      text-align: start;
    }
    .text {
      display: grid;
      gap: 8px;
      width: 100%;
      padding: 12px 16px 16px;
      background: #fff;
      font-size: 17px;
    }
    .pill-button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 10px;
      min-height: 48px;
      padding: 4px 11px 4px 18px;
      border-radius: 24px;
      background: var(--r-strong);
      color: #fff;
      font-size: 16px;
      line-height: 20px;
      font-weight: 650;
    }
    button:hover .pill-button {
      background: var(--r-press);
    }
    .arrow {
      display: grid;
      flex: none;
      place-items: center;
      width: 26px;
      height: 26px;
      border-radius: 50%;
      background: #fff;
      color: var(--r-strong);
      font-size: 12px;
    }
  `,
})
export class OnboardingTypeFormComponent {
  readonly formSubmitted = output<AccountTypeChoice>();

  protected readonly tiles = [
    {
      choice: AccountTypeChoice.TALENT,
      name: 'worker',
      action: 'See available shifts and sign up',
      picture: 'url(assets/images/account-type-worker.jpg)',
    },
    {
      choice: AccountTypeChoice.COMPANY,
      name: 'company',
      action: 'Find workers and sign up',
      picture: 'url(assets/images/account-type-business.jpg)',
    },
  ];
}
