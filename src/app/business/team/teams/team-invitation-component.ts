/*
 * Shows a team's join link and code, and sends either by e-mail. Both buttons lead to the same
 * method, which asks for an address until it is well formed or left blank, then passes it on with
 * the link or the code. The link is derived from the code, so the two can't drift apart.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { EMAIL } from '@app/core/text/name-patterns';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Questions } from '@app/ui/page/questions';
import { sorry, success } from '../messages';
import { teamJoinLink } from './team-rules';

/**
 * The anchors make the whole entry match; without them, text that merely contains an address would
 * pass.
 */
const EMAIL_ADDRESS = new RegExp(`^${EMAIL}$`);

/** A team's join link and code, each to be sent by e-mail. */
@Component({
  selector: 'app-team-invitation',
  imports: [IonButton, TranslatePipe],
  template: `
    <h3>{{ 'TEAMS.Add member via link OR code in a team' | translate }}</h3>
    <p class="row join-link">
      <span class="grow secondary">{{ link() }}</span>
      <ion-button size="small" fill="outline" (click)="share('Share Link', link())">Share Link</ion-button>
    </p>
    <p class="row code">
      <span class="grow amount">{{ code() }}</span>
      <ion-button size="small" fill="outline" (click)="share('Share Code', code())">Share Code</ion-button>
    </p>
  `,
  styles: `
    :host {
      display: block;
    }
    .join-link {
      flex-wrap: wrap;
      justify-content: flex-end;
      margin-block: 8px 12px;
    }
    .secondary {
      flex-basis: 220px;
      overflow-wrap: anywhere;
    }
    ion-button {
      flex: none;
    }
    .code {
      padding-inline: 12px;
      border: 1.5px dashed var(--r-field);
      border-radius: 12px;
    }
    .amount {
      flex-basis: auto;
      min-width: auto;
      letter-spacing: 0.08em;
    }
  `,
  host: { class: 'card' },
})
export class TeamInvitationComponent {
  readonly code = input.required<string>();

  private readonly actions = inject(ActionRunner);
  private readonly questions = inject(Questions);
  private readonly users = inject(UserService);
  private readonly user = inject(SignedInUser).user;

  protected readonly link = computed(() => teamJoinLink(this.code()));

  protected share(heading: string, linkCode: string): Promise<boolean> {
    // Declared outside the steps because `ask` fills it in and `send` reads it. It also puts a
    // rejected entry back into the field, to be corrected instead of typed again.
    let email = '';
    return this.actions.run('invite-to-team', {
      ask: async () => {
        let message = '';
        // The first round shows no message. An entry that fails the pattern brings the question
        // back with the error, while a cancelled or blank one ends the loop and makes `ask` answer
        // false.
        do {
          const field = { type: 'email', label: 'Email', value: email } as const;
          email =
            (await this.questions.askFor({ heading, message, field, yes: 'Ok', no: 'Cancel' })).value?.trim() ?? '';
          message = 'Email is invalid';
        } while (email && !EMAIL_ADDRESS.test(email));
        return email !== '';
      },
      // `linkCode` is whatever the pressed button handed over: the full link or the bare code.
      send: () => this.users.sendUserInvitationEmail(this.user()?._id ?? '', { email, linkCode }),
      done: success('Thanks, the email is successfully sent!', { heading: 'User Notified!' }),
      failed: sorry('Unable to send email right now'),
    });
  }
}
