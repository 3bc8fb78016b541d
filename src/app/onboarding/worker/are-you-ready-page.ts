/*
 * Lists what a profile takes and keeps the answer to how the worker heard of the service. The
 * select and the optional detail field write to one model signal, from which the form's rules and
 * the visibility of the detail are derived. Accepting stores the answer on the device and opens
 * the contractor information; declining leads back to the login and stores nothing.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { FormField, form, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { StorageKeys } from '@app/core/storage/storage-keys';
import { FormErrorsComponent } from '@app/ui/forms/form-errors-component';
import { FormCheck } from '@app/ui/page/form-check';

/** `field`: the answer asks for a detail. */
const SOURCES = [
  { option: 'Word of mouth' },
  { option: 'Referred by a friend', field: true },
  { option: 'Referred by an employer', field: true },
  { option: 'Search Engine like google, bing, yahoo etc' },
  { option: 'Indeed' },
  { option: 'Social (Facebook, Twitter, Instagram etc)' },
  { option: 'Rostly Job Board' },
  { option: 'Other', field: true },
];

/** Tells a future worker what the profile will need, and asks how they heard of us. */
@Component({
  selector: 'app-are-you-ready',
  imports: [FormErrorsComponent, FormField, IonButton, IonContent, TranslatePipe],
  template: `
    <ion-content>
      <form class="page" novalidate (submit)="$event.preventDefault(); accept()">
        <img src="assets/images/logo.png" alt="Rostly" height="32" />
        <h1 class="page-title">{{ 'ARE_YOU_READY.title' | translate }}</h1>
        <p>{{ 'ARE_YOU_READY.label' | translate }}</p>
        <ol type="I">
          @for (need of needs; track need) {
            <li>{{ 'ARE_YOU_READY.li-' + need | translate }}</li>
          }
        </ol>
        <p class="secondary">{{ 'ARE_YOU_READY.note' | translate }}</p>
        <div>
          <label class="field-label" for="source">{{ 'ARE_YOU_READY.source' | translate }}</label>
          <select id="source" class="field" [formField]="answer.option" (change)="answer.refBy().reset('')">
            <option value="" disabled>Choose Option*</option>
            @for (source of sources; track source.option) {
              <option [value]="source.option">{{ source.option }}</option>
            }
          </select>
          <app-form-errors [control]="answer.option" />
        </div>
        @if (asksForDetail()) {
          <div>
            <input
              class="field"
              placeholder="Please Specify*"
              aria-label="Please Specify*"
              [formField]="answer.refBy"
            />
            <app-form-errors [control]="answer.refBy" />
          </div>
        }
        <ion-button type="submit">{{ 'PRIVACY_AGGREMENT.accept' | translate }}</ion-button>
        <ion-button color="dark" (click)="decline()">{{ 'PRIVACY_AGGREMENT.reject' | translate }}</ion-button>
      </form>
    </ion-content>
  `,
  styleUrl: '../column.scss',
  styles: `
    img {
      margin-top: calc(8px + var(--ion-safe-area-top, 0px));
    }
    ol {
      display: grid;
      gap: 8px;
      padding-inline-start: 32px;
    }
  `,
})
export class AreYouReadyPage {
  private readonly storage = inject(LocalStorageService);
  private readonly nav = inject(NavController);
  private readonly check = new FormCheck();
  /**
   * Has to stand above the form, which is built on it while the fields are being initialised. The
   * empty option selects the disabled prompt, so a choice must be made.
   */
  private readonly model = signal({ option: '', refBy: '' });

  /**
   * An option's text is also its value, so rewording an entry changes what accept() stores.
   */
  protected readonly sources = SOURCES;
  /** The fourth, pictures of apparel, is asked for around Toronto only. */
  protected readonly needs =
    new Intl.DateTimeFormat().resolvedOptions().timeZone === 'America/Toronto' ? [1, 2, 3, 4, 5] : [1, 2, 3, 5];
  /**
   * Follows the chosen option: "Other" gives true, "Indeed" has no field mark and gives false, and
   * so does the empty start.
   */
  protected readonly asksForDetail = computed(() =>
    SOURCES.some(({ option, field }) => field && option === this.model().option),
  );
  /**
   * The detail is required only while its input is on show. Without that condition, a choice such
   * as "Indeed" could never be accepted, since the worker would have no place to fill in what is
   * missing.
   */
  protected readonly answer = form(this.model, (path) => {
    required(path.option);
    required(path.refBy, { when: () => this.asksForDetail() });
  });

  /**
   * Nothing is stored and the page stays until the form passes its check.
   */
  protected accept(): void {
    if (!this.check.passes(this.answer)) return;
    const { option, refBy } = this.model();
    // Spreading false adds no key, so "Indeed" is stored as the option alone, while "Other" with
    // the detail "radio" also gets referredBy "radio". The template empties the detail at each
    // change of the option, so text typed for one source isn't kept for another.
    this.storage.setSingleKey(StorageKeys.SOURCE_OF_ROSTLY, {
      option,
      ...(this.asksForDetail() && { referredBy: refBy }),
    });
    void this.nav.navigateForward('/onboarding-staffer/contractor-information');
  }

  /**
   * Going to the login as a new root drops this page from the navigation stack, so there is no way
   * back to it by the back button.
   */
  protected decline(): void {
    void this.nav.navigateRoot('/auth/login');
  }
}
