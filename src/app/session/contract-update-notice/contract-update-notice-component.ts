/*
 * Shows the notice of new terms, first as a short text and, once more is asked for, as the full
 * markup. The texts are computed in ngOnInit from the input and kept in a signal that the template
 * reads. The reader leaves either by closing, which is offered only if allowClose is set, or by
 * accepting, which closes the notice and opens the contract page of the worker or the business.
 */
import { Component, DestroyRef, type OnInit, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { SanitizeHtmlPipe } from '@app/ui/pipes/sanitize-html-pipe';
import { ModalCloseComponent } from '@app/ui/popups/modal-close-component';
import { ownModal } from '@app/ui/popups/own-modal';
import type { ContractUpdateNoticeData } from './contract-update-notice-modal';
import { type Notices, contractUpdateNotices } from './contract-update-notices';

/** Announces new terms and leads to the page where they are accepted. */
@Component({
  selector: 'app-contract-update-notice',
  imports: [IonButton, ModalCloseComponent, SanitizeHtmlPipe],
  template: `
    @if (data().allowClose) {
      <app-modal-close (closed)="closeModal()" />
    }
    <img src="assets/images/alert.png" alt="" />
    <h2>{{ notices().title }}</h2>
    @if (showFullNotice()) {
      <div class="text full" [innerHTML]="notices().fullNotice | sanitizeHtml"></div>
    } @else {
      <p class="text">{{ notices().shortNotice }}</p>
    }
    <div class="buttons">
      @if (!showFullNotice()) {
        <ion-button fill="outline" (click)="readMore()">More Information</ion-button>
      }
      <ion-button (click)="acceptDoc()">Review and Accept Document</ion-button>
      @if (showFullNotice() && data().allowClose) {
        <button type="button" class="link" (click)="closeModal()">Close</button>
      }
    </div>
  `,
  styleUrl: '../../ui/popups/success-popup-component.scss',
  styles: `
    p.text {
      flex: none;
      text-wrap: balance;
    }
    .full {
      text-align: start;
      overflow-wrap: anywhere;
    }
    .buttons {
      flex-direction: column;
    }
    .link {
      align-self: center;
      padding: 0 16px;
      text-decoration: underline;
    }
  `,
})
export class ContractUpdateNoticeComponent implements OnInit {
  /** Its texts are made once, when the notice opens. */
  readonly data = input.required<ContractUpdateNoticeData>();

  private readonly dismiss = ownModal();
  private readonly nav = inject(NavController);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly showFullNotice = signal(false);
  /**
   * Empty texts stand here until ngOnInit, because a required input can't be read yet while the
   * fields are initialised.
   */
  protected readonly notices = signal<Notices>({ title: '', shortNotice: '', fullNotice: '' });

  ngOnInit(): void {
    this.notices.set(contractUpdateNotices(this.data()));
  }

  /**
   * Nothing sets the signal back, so the short text doesn't return while this notice is open.
   */
  protected readMore(): void {
    this.showFullNotice.set(true);
  }

  protected closeModal(): void {
    // Once the component is destroyed there is nothing left to dismiss, so a late call does
    // nothing.
    if (!this.destroyRef.destroyed) void this.dismiss();
  }

  protected acceptDoc(): void {
    // This closes the notice even if allowClose is false, as that flag only governs the close
    // buttons. The dismissal isn't awaited, so the navigation starts without waiting for its end.
    this.closeModal();
    const isWorker = this.data().noticeType === 'staffer';
    void this.nav.navigateForward(
      isWorker ? '/talent-dashboard/staffer-contract' : '/company-dashboard/business-contract',
    );
  }
}
