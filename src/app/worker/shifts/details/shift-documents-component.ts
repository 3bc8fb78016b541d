import { Component, DestroyRef, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import type { Bulletin, UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import type { Shift } from '@app/records/shifts/shift';
import { nowInSeconds } from '@app/core/time/present';
import { BulletinViewerService } from '@app/shifts/views/bulletins/bulletin-viewer-service';
import { isAccepted } from './shift-bulletins';

/** The business's documents and videos about a shift; some have to be acknowledged before the worker may apply. */
@Component({
  selector: 'app-shift-documents',
  imports: [IonButton, IonSpinner, TranslatePipe],
  template: `
    <h4>{{ 'HOME_TALENT.' + heading() | translate }}</h4>
    <ul>
      @for (bulletin of bulletins(); track bulletin._id) {
        @let accepted = isAccepted(bulletin, worker());
        <li class="row">
          <i class="fa fa-file-alt" aria-hidden="true"></i>
          <span class="grow">{{ bulletin.name }}</span>
          @if (bulletin.requires_bulletin_acknowledgment && accepted) {
            <i class="fa fa-check-circle" role="img" [attr.aria-label]="'HOME_TALENT.Acknowledged' | translate"></i>
          }
          <ion-button
            size="small"
            fill="outline"
            [disabled]="bulletinsLoader().includes(bulletin._id)"
            (click)="openBulletin(bulletin)"
          >
            @if (bulletinsLoader().includes(bulletin._id)) {
              <ion-spinner />
            } @else {
              {{ (accepted ? 'HOME_TALENT.View' : 'HOME_TALENT.Review') | translate }}
            }
          </ion-button>
        </li>
      }
    </ul>
  `,
  styles: `
    ul {
      margin-top: 8px;
      padding: 0;
      list-style: none;
    }
    li {
      border-top: 1px solid var(--r-line);
    }
    .grow {
      overflow-wrap: anywhere;
    }
    .fa-check-circle {
      color: var(--r-success);
      font-size: 20px;
    }
    ion-button {
      min-width: 76px;
    }
    ion-spinner {
      width: 18px;
      height: 18px;
    }
  `,
})
export class ShiftDocumentsComponent {
  readonly shift = input.required<Shift>();
  readonly bulletins = input.required<readonly Bulletin[]>();
  readonly heading = input('Documents');
  readonly worker = input.required<UserRecord>();

  private readonly users = inject(UserService);
  private readonly me = inject(SignedInUser);
  private readonly viewer = inject(BulletinViewerService);
  private readonly destroyRef = inject(DestroyRef);
  /** Whose documents are being built. */
  protected readonly bulletinsLoader = signal<readonly string[]>([]);
  protected readonly isAccepted = isAccepted;

  protected async openBulletin(bulletin: Bulletin): Promise<void> {
    const secure_url = (bulletin.is_template && (await this.assemble(bulletin))) || bulletin.secure_url;
    if (this.destroyRef.destroyed) return;
    const { entity, skill } = this.shift();
    await this.viewer.show(
      { ...bulletin, secure_url },
      {
        entityId: entity._id,
        skill,
        isTemplate: bulletin.is_template,
        isAcknowledgmentRequired: !isAccepted(bulletin, this.worker()),
        onBulletinAcknowledgmentSuccess: (id) => this.handleBulletinAcknowledgeSuccess(id),
      },
    );
  }

  /** The address of the document as built for the shift's skill; without an answer the stored one stays. */
  private async assemble({ _id }: Bulletin): Promise<string | undefined> {
    this.bulletinsLoader.update((ids) => [...ids, _id]);
    try {
      return (await this.users.assembleBulletin(_id, this.shift().skill)).fileUrl;
    } catch (error) {
      console.error('error', error);
      return undefined;
    } finally {
      this.bulletinsLoader.update((ids) => ids.filter((id) => id !== _id));
    }
  }

  /** The server knows already; from now on the session does too. */
  private handleBulletinAcknowledgeSuccess(bulletin_id: string): void {
    const entry = { bulletin_id, acknowledgment_date: nowInSeconds() };
    const bulletinsAcknowledgment = [...(this.worker().bulletinsAcknowledgment ?? []), entry];
    this.me.change({ bulletinsAcknowledgment });
  }
}
