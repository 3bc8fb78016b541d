/*
 * Saves a worker's contract or physical badge as a PDF, provided the user record allows it. If so,
 * the PDF service gets a file name and a function that fetches the paper; if not, a popup opens
 * instead. Both popups share one key, so to RunOnce they are the same task.
 */
import { Service, inject } from '@angular/core';
import { Router } from '@angular/router';
import { RunOnce } from '@app/core/async/run-once';
import { LATEST_STAFFER_CONTRACT_VERSION } from '@app/records/onboarding/contract-versions';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { ServerPdfService } from '@app/ui/documents/server-pdf-service';
import { Questions } from '@app/ui/page/questions';
import { PopupService } from '@app/ui/popups/popup-service';

/** The papers that a worker can save from the profile. */
@Service()
export class ProfileDocumentsService {
  private readonly users = inject(UserService);
  private readonly pdfs = inject(ServerPdfService);
  private readonly questions = inject(Questions);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly router = inject(Router);

  async downloadContract({ _id, contractVersion }: UserRecord): Promise<void> {
    // Only an exact match will do: an older version, or none at all, leads to the question below.
    if (contractVersion === LATEST_STAFFER_CONTRACT_VERSION) {
      return this.pdfs.save('RostlyContractorAgreement', () => this.users.getContract(_id));
    }
    const answer = await this.runOnce.run('profile-document', () =>
      this.questions.ask({
        heading: 'Sorry!',
        message: 'In order to download the latest agreement, you must sign it first',
        imgURL: 'assets/images/sorry1.png',
        yes: 'See Contract',
        no: 'Cancel',
      }),
    );
    // Any other answer leaves the worker on the page.
    if (answer === 'yes') await this.router.navigateByUrl('talent-dashboard/staffer-contract');
  }

  async downloadPhysicalBadge({ _id, skills }: UserRecord): Promise<void> {
    // The badge is made for the first skill in the record. No skills, an empty list or a first
    // skill without a name all end in the message.
    const skill = skills?.at(0)?.name;
    if (skill) return this.pdfs.save('physicalBadge', () => this.users.getPhysicalBadge(_id, skill));
    await this.runOnce.run('profile-document', () =>
      this.popups.tell('Error', 'Sorry, Unable to download, try again', 'sorry1'),
    );
  }
}
