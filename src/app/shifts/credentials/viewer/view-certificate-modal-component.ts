/*
 * Shows a worker's approved credentials one at a time, with arrows to step through them and a link
 * where a file is better opened outside the modal. The load's answer is sorted into `certificates`
 * and `currentIndex` picks the one on display; heading, arrows and body follow from these two. The
 * body is chosen by the kind of file, and a picture that fails to load gives way to a message and
 * a link.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { HelpService } from '@app/ui/documents/help-service';
import { PdfViewerComponent } from '@app/ui/documents/pdf-viewer-component';
import { UserService } from '@app/session/user-service';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { ModalCloseComponent } from '@app/ui/popups/modal-close-component';
import { ownModal } from '@app/ui/popups/own-modal';
import { approvedCertificates } from './approved-certificates';

/** The approved credentials of a worker, one at a time. */
@Component({
  selector: 'app-view-certificate-modal',
  imports: [LoadStateComponent, ModalCloseComponent, PdfViewerComponent],
  template: `
    <app-modal-close (closed)="terminateCertificatePopup()" />
    <app-load-state [of]="approved" [shapes]="1">
      <p class="nothing"><i class="fa fa-ban" aria-hidden="true"></i>No Credential Found</p>
    </app-load-state>
    @if (certificates()[currentIndex()]; as shown) {
      <div class="heading">
        @if (currentIndex() > 0) {
          <button type="button" class="icon-button filled" aria-label="Previous" (click)="showPreviousCertificate()">
            <i class="fa fa-chevron-left" aria-hidden="true"></i>
          </button>
        }
        <h2>{{ shown.type }}</h2>
        @if (currentIndex() < certificates().length - 1) {
          <button type="button" class="icon-button filled next" aria-label="Next" (click)="showNextCertificate()">
            <i class="fa fa-chevron-right" aria-hidden="true"></i>
          </button>
        }
      </div>
    }
    <!-- Each has a view of its own: the viewer of documents reads its address once. -->
    @for (certificate of certificates(); track certificate) {
      @if ($index === currentIndex()) {
        @if (certificate.isCertificatePDF) {
          <app-pdf-viewer [url]="certificate.url" [failureText]="failureText" />
          <button type="button" class="link" (click)="openLink(certificate.url)">View Credential File</button>
        } @else if (certificate.isCertificateDOC) {
          <p class="nothing">
            <i class="fa fa-file-alt" aria-hidden="true"></i>
            <span>
              Document File encounterd. Please
              <button type="button" class="link" (click)="openLink(certificate.url)">Click here</button> to view
              credential.
            </span>
          </p>
        } @else if (isPictureBroken()) {
          <p class="nothing" role="alert">
            <i class="fa fa-exclamation-triangle" aria-hidden="true"></i>{{ failureText }}
          </p>
          <button type="button" class="link" (click)="openLink(certificate.url)">View Credential File</button>
        } @else if (certificate.isCertificateImage) {
          <img [src]="certificate.url" [alt]="certificate.type" (error)="isPictureBroken.set(true)" />
        } @else {
          <p class="nothing"><i class="fa fa-ban" aria-hidden="true"></i>No Credential Found</p>
        }
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      justify-content: flex-start;
      padding: 52px 16px 16px;
      > .heading {
        display: grid;
        grid-template-columns: 44px minmax(0, 1fr) 44px;
        align-items: center;
        gap: 8px;
        min-height: 44px;
        margin-bottom: 16px;

        h2 {
          grid-column: 2;
          grid-row: 1;
          font-size: clamp(16px, 4vw, 20px);
          line-height: 22px;
          text-align: center;
          text-transform: uppercase;
          text-wrap: balance;
        }
        .next {
          grid-column: 3;
        }
      }
      > img,
      > app-pdf-viewer {
        flex: 1;
        min-height: 0;
      }
      > img {
        object-fit: contain;
      }
      > app-pdf-viewer {
        overflow: hidden;
        border: 1px solid var(--r-line);
        border-radius: 12px;
      }
      > .link {
        align-self: center;
      }
      .nothing {
        display: grid;
        flex: 1;
        justify-items: center;
        align-content: center;
        gap: 16px;
        text-align: center;
        text-wrap: balance;

        .fa {
          color: var(--r-text-3);
          font-size: 44px;
        }
        .link {
          min-height: 0;
          /* 44 px to touch without taking the room. */
          padding-block: 10px;
          margin-block: -10px;
        }
      }
    }
  `,
})
export class ViewCertificateModalComponent {
  /**
   * Must be set before the load runs, since Angular throws when a required input is read without a
   * value.
   */
  readonly workerId = input.required<string>();
  /** Which of the worker's credentials are shown. */
  readonly isCOVID = input(false);

  private readonly users = inject(UserService);
  protected readonly terminateCertificatePopup = ownModal();
  private readonly help = inject(HelpService);

  /**
   * The inputs are read inside the function and not while the fields are set up, when the required
   * one has no value yet.
   */
  protected readonly approved = new Load(() =>
    this.users.getApprovedCertificatesOfStaffer(this.workerId(), this.isCOVID()),
  );
  /**
   * Empty until the load has a value, so neither heading nor body is drawn. Each run makes new
   * objects and the template tracks its views by object; as a computed value the list is remade
   * only when the answer changes, which keeps the views in place while someone pages.
   */
  protected readonly certificates = computed(() => approvedCertificates(this.approved.value() ?? []));
  /**
   * A position in the sorted list, not in the order the server sent.
   */
  protected readonly currentIndex = signal(0);
  /**
   * The template sets this when a picture fails, and any change of index puts it back to false. If
   * the picture at 0 fails, moving to 1 clears the flag and that picture gets its own try; without
   * the reset the message would stay for the pictures after it. Going back to 0 tries the first
   * one again.
   */
  protected readonly isPictureBroken = linkedSignal({ source: this.currentIndex, computation: () => false });
  protected readonly failureText = 'Failed to load document. Please click on link to view credential file.';

  /**
   * Has no lower bound of its own: the button is there only while the index is above 0.
   */
  protected showPreviousCertificate(): void {
    this.currentIndex.update((index) => index - 1);
  }

  /**
   * The template keeps this in range as well. With three credentials the button shows at 0 and 1
   * and is gone at 2; an index of 3 would find nothing and leave the modal without heading or
   * body.
   */
  protected showNextCertificate(): void {
    this.currentIndex.update((index) => index + 1);
  }

  /**
   * Serves the PDF, the document and the failed picture; the branch for a credential without a
   * file offers no link.
   */
  protected openLink(url: string): void {
    this.help.openAppBrowserLink(url);
  }
}
