/*
 * Renders the whole privacy statement in the app's language from two constants: `privacyTopics`
 * gives order and structure, `privacyParts` the words. The template walks the topics twice, first
 * for the list of contents with every title, then for the sections of those topics that have
 * paragraphs. The introduction and the contact lines at the end are not in the table; the template
 * names their keys itself. Every key goes through `part`, which picks the wording.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { settings } from '@app/core/environment';
import { inAppLanguage } from '@app/core/text/bilingual';
import { privacyTopics } from './privacy-table';
import { type PrivacyKey, privacyParts } from './privacy-texts';

/** The privacy statement, wherever it is read. */
@Component({
  selector: 'app-privacy-statement',
  imports: [TranslatePipe],
  template: `
    @if (forWorker()) {
      <h1 class="page-title">Privacy<br />Statement</h1>
    } @else {
      @if (logo()) {
        <img [src]="logo()" alt="Rostly" height="32" />
      }
      <h1 class="page-title">{{ 'PRIVACY_AGGREMENT.title' | translate }}</h1>
    }
    <div class="card prose" [class.bars]="forWorker()">
      <p>
        {{ part('para1-a') }} <b>{{ part('we') }}</b>, <b>{{ part('our') }}</b>, {{ part('or') }}
        <b>{{ part('us') }}</b> {{ part('para1-a-1') }} <b>{{ part('Privacy Statement') }}</b> {{ part('para1-a-2') }}
      </p>
      <p>{{ part('para2-a') }}</p>
      <hr />
      <h2>{{ part('INTRODUCTION-DEFINITIONS-AND-BASIC-CONCEPTS') }}</h2>
      <p>{{ part('intro-para1-a') }}</p>
      <p>{{ part('personal-info-para-1a') }}</p>
      <hr />
      <h2>{{ part('CONSENT') }}</h2>
      <p>{{ part('consent-para-1a') }}</p>
      <ul>
        @for (topic of topics; track topic.title) {
          <li>{{ part(topic.title) }}</li>
        }
      </ul>
      @for (topic of topics; track topic.title) {
        @if (topic.paragraphs.length) {
          <section class="prose out-of-sight">
            <h3>{{ part(topic.title) }}</h3>
            @for (key of topic.paragraphs; track key) {
              <p>{{ part(key) }}</p>
            }
            @if (topic.list) {
              <ul>
                @for (item of topic.list; track item.key) {
                  <li>
                    <span [class.underlined]="topic.isUnderlined">{{ part(item.key) }}</span>
                    @if (item.nested) {
                      <ul>
                        @for (key of item.nested; track key) {
                          <li>{{ part(key) }}</li>
                        }
                      </ul>
                    }
                  </li>
                }
              </ul>
            }
            @for (key of topic.after; track key) {
              <p>{{ part(key) }}</p>
            }
          </section>
        }
      }
      <p>{{ part('consent-para-2m-detail-2') }}</p>
      <p>{{ part('consent-para-2m-detail-3') }} ( {{ mailbox }} )</p>
    </div>
  `,
  styles: `
    img {
      width: auto;
      margin-bottom: 16px;
    }
    .underlined {
      text-decoration: underline;
    }
  `,
})
export class PrivacyStatementComponent {
  /** Workers get a title and separators of their own. */
  readonly forWorker = input(false);
  /**
   * Shown above the title, and only when `forWorker` is false; the worker's title ignores it.
   * Null, undefined or an empty string leaves the image out.
   */
  readonly logo = input<string | null>();

  private readonly say = inAppLanguage();
  /**
   * Exposes the imported constant to the template, which can see members of the class but not
   * imports. The topic titles serve as tracking keys in both loops, so each may occur only once.
   */
  protected readonly topics = privacyTopics;
  /**
   * Read once when the component is created and printed in brackets after the last contact line.
   */
  protected readonly mailbox = settings.privacyMailbox;

  /**
   * Looks up the pair for a key and lets `say` choose one half. For `CONSENT` that is either
   * “Contents” or “Sommaire”. The key's type is derived from the texts themselves, so a misspelt
   * key in the template or the table fails to compile instead of leaving a gap in the statement.
   */
  protected part(key: PrivacyKey): string {
    return this.say(privacyParts[key]);
  }
}
