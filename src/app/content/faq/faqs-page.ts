/*
 * Shows the questions for the signed-in user's type, grouped under headings. The user's type
 * drives both the request to `FaqService` and the choice of sections; the loaded entries are then
 * sorted into those sections, and the template turns each into an accordion. Workers get their own
 * header, and a bottom bar once their sign-up is complete. A worker whose province is Texas sees a
 * single heading in place of the sections and the loading state.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { inAppLanguage } from '@app/core/text/bilingual';
import { UserType } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { ContractorHeaderComponent } from '@app/ui/headers/contractor-header-component';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { BottomBarComponent } from '@app/notifications/tab-bar/bottom-bar-component';
import { AccordianComponent } from './accordian-component';
import { JOB_DESCRIPTION } from './faq-entries';
import { FaqService } from './faq-service';
import { faqSections } from './faq-texts';

/** The common questions of the reader's side, also without a network. */
@Component({
  selector: 'app-faqs',
  imports: [
    AccordianComponent,
    BottomBarComponent,
    ContractorHeaderComponent,
    HeaderComponent,
    IonContent,
    LoadStateComponent,
    TranslatePipe,
  ],
  template: `
    @let isWorker = type() === 'staffer';
    @if (isWorker) {
      <app-contractor-header subTitle="FAQs" [userData]="user()" />
    } @else {
      <shared-header />
    }
    <ion-content>
      <div class="page reading">
        @if (!isWorker) {
          <h1 class="page-title">{{ 'FAQ.title' | translate }}</h1>
        }
        @if (isWorker && user()?.address?.province === 'Texas') {
          <h2>{{ 'FAQ.texas-faq' | translate }}</h2>
        } @else {
          @for (section of faqs.isWaiting() ? [] : sections(); track section.name) {
            <h2 [class.sentence]="isWorker">{{ say(section.heading) }}</h2>
            @if (section.entries.length) {
              <div class="card">
                @for (faq of section.entries; track $index) {
                  <shared-accordian [faq]="faq" />
                }
              </div>
            }
          }
          <app-load-state [of]="faqs" />
        }
      </div>
    </ion-content>
    @if (isWorker && user()?.isSignupProcessComplete) {
      <app-bottom-bar />
    }
  `,
  styles: `
    h2 {
      margin: 12px 0;
    }
    .sentence {
      text-transform: lowercase;
    }
    .sentence::first-letter {
      text-transform: uppercase;
    }
    .card {
      margin-bottom: 24px;
      padding: 0;
      overflow: hidden;
    }
    shared-accordian + shared-accordian {
      border-top: 1px solid var(--r-line);
    }
  `,
})
export class FaqsPage {
  private readonly service = inject(FaqService);

  /**
   * Turns the pair of texts in a section's heading into the one string to show.
   */
  protected readonly say = inAppLanguage();
  protected readonly user = inject(SignedInUser).user;
  /**
   * Without a signed-in user the page behaves as it does for a worker, so it can also be rendered
   * before anyone has signed in.
   */
  protected readonly type = computed(() => this.user()?.type ?? UserType.STAFFER);
  /**
   * The type is read inside the callback, when the load runs, not when the field is set up. The
   * template uses the same object twice: `isWaiting` holds the sections back, and `app-load-state`
   * receives it to show how the load stands.
   */
  protected readonly faqs = new Load(() => this.service.getFAQs(this.type()));
  /**
   * Keeps the sections of the user's type in the order of `faqSections`, leaving out the job
   * descriptions. An entry must match both type and section, because two types may use the same
   * section name; one that matches no listed section appears nowhere on the page. Before a value
   * has arrived every section has an empty list, and a section that stays empty shows its heading
   * without a card. The section's name is also the template's tracking key, so it has to be unique
   * within a type.
   */
  protected readonly sections = computed(() =>
    faqSections
      .filter(({ type, section }) => type === this.type() && section !== JOB_DESCRIPTION)
      .map(({ type, section, heading }) => ({
        name: section,
        heading,
        entries: this.faqs.value()?.filter((entry) => entry.type === type && entry.section === section) ?? [],
      })),
  );
}
