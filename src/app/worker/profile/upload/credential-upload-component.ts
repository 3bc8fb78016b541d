/*
 * Runs the upload of one type of credential on a single loaded value, which holds the worker's
 * certificates and the rules for their dates. With certificates and no request the list is shown;
 * otherwise the controls are, and the chosen file goes through submit(). Each change is an action
 * whose steps share local variables: the question fills in the dates and the sending uses them.
 * The request signal says what the next file is for, and clearing it brings the list back.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { serverErrorText } from '@app/core/errors/error-text';
import type { Certificate } from '@app/records/users/certificate';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner, FILE_UNANSWERED } from '@app/ui/page/action-runner';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { Questions } from '@app/ui/page/questions';
import { whileShown } from '@app/ui/page/while-shown';
import { PopupService } from '@app/ui/popups/popup-service';
import { type CredentialDates, CredentialDatesService } from './credential-dates-service';
import { COVID, CredentialFilesService } from './credential-files-service';
import { NOT_UPLOADED, type Upload, uploaded } from './upload';
import { UploadControlsComponent } from './upload-controls-component';
import { type CertificateRequest, type DateEdit, ViewCertificatesComponent } from './view-certificates-component';

/** The upload page for one type of credential: the files that are there, or the controls for another one. */
@Component({
  selector: 'app-credential-upload',
  imports: [LoadStateComponent, UploadControlsComponent, ViewCertificatesComponent],
  template: `
    <app-load-state [of]="files" [shapes]="1" />
    @if (files.value(); as held) {
      @if (request() || !held.certificates.length) {
        <app-upload-controls [isCredential]="true" (chosen)="submit($event)" />
      } @else {
        <app-view-certificates
          [userData]="userData()"
          [certificates]="held.certificates"
          [dateSpecifications]="dateSpecifications()"
          (addCertificate)="request.set($event)"
          (editCertificateDate)="editCertificateDate($event)"
          (deleteCertificate)="deleteCertificate($event)"
        />
      }
    }
  `,
})
export class CredentialUploadComponent {
  readonly userData = input.required<UserRecord>();
  readonly fileType = input.required<string>();
  readonly backPath = input.required<string>();

  private readonly actions = inject(ActionRunner);
  private readonly server = inject(CredentialFilesService);
  private readonly dates = inject(CredentialDatesService);
  private readonly questions = inject(Questions);
  private readonly popups = inject(PopupService);
  private readonly signedIn = inject(SignedInUser);
  private readonly nav = inject(NavController);

  protected readonly files = new Load(() => this.server.fetch(this.userData()._id, this.fileType()));
  protected readonly dateSpecifications = computed(() => Object.values(this.specification().datesRequired));
  /** What the worker wants the next file for, where there are some already. */
  protected readonly request = signal<CertificateRequest | null>(null);
  /**
   * Empty rules stand in until the load is done. The computed above may refer to this field
   * although it is declared later, because a computed runs only when it is read.
   */
  private readonly specification = computed(() => this.files.value()?.specification ?? { datesRequired: {} });

  constructor() {
    // A request that outlived its visit would open the page on the controls in place of the list.
    whileShown(() => this.request.set(null));
  }

  protected async submit({ origin, read }: Upload): Promise<void> {
    const type = this.fileType();
    // Read before the first wait, because the request can be cleared while the action is under
    // way. Undefined means one more file, not a replacement.
    const replaces = this.request()?.certificateId;
    // The order of the rules becomes the order in which the dates are asked for.
    const keys = this.dateSpecifications().map(({ key }) => key);
    // Set only for a COVID file from the chooser when one is already held. It switches on both the
    // confirmation and the removal below.
    const former = type === COVID && origin === 'file' ? this.files.value()?.certificates.at(0) : undefined;
    /** A retaken one takes the place of the rejected file, as a file from the browser does. */
    const isNewPhoto = origin === 'device' && !replaces;
    // Filled in by the question and read by the sending, which is why it lives outside both.
    let dates: CredentialDates = {};

    await this.actions.run('upload-credential', {
      // Answers true only with a complete set of dates. A type without required dates gets an
      // empty set at once and goes straight on.
      ask: async () => {
        if (former && !(await this.confirmsReplacement())) return false;
        const answer = await this.dates.ask(type, this.specification(), keys);
        // A refusal ends the request, so a worker with files is back at the list. Leaving the
        // picker keeps the request, and the controls stay for another try.
        if (answer === 'refused') this.request.set(null);
        // Comes on top of the explanation that the date service has already shown, and only for a
        // new photo from the device.
        if (answer === 'refused' && isNewPhoto) await this.popups.tell('Sorry', 'Unable to upload file', 'sorry1');
        if (typeof answer !== 'string') dates = answer;
        return typeof answer !== 'string';
      },
      send: async () => {
        // The file is read only after the questions are answered, so backing out costs no reading.
        const upload = { type, file: await read(), dates };
        if (isNewPhoto) return this.server.sendPhoto(upload);
        // Has to be finished before the new file is sent, so that the removal can't hit the new
        // one. Its failure is shown there and doesn't stop the next step.
        if (former) await this.removeFormer(former);
        // Where a former file was taken away, the new one goes out as a plain upload, without an
        // id to replace. Otherwise the id from the request goes along, if there is one.
        return this.server.send(this.userData(), { ...upload, replaces: former ? undefined : replaces });
      },
      // The reload clears the request and so returns to the list. Only a new device photo of a
      // type without dates also gets an ending that is given the back path.
      reload: () => this.reload(),
      done: isNewPhoto && !keys.length ? uploaded(this.backPath()) : undefined,
      failed: () => (isNewPhoto ? NOT_UPLOADED : { message: 'Failed to upload. Please try again later.' }),
      unknown: FILE_UNANSWERED,
    });
  }

  protected async editCertificateDate({ certificate, selectedDateType }: DateEdit): Promise<void> {
    let dates: CredentialDates = {};
    await this.actions.run(`date-credential:${certificate._id}`, {
      ask: async () => {
        // Asks for the one date that was tapped. "refused" and "left" both end the edit with
        // nothing to send.
        const answer = await this.dates.ask(this.fileType(), this.specification(), [selectedDateType]);
        if (typeof answer !== 'string') dates = answer;
        return typeof answer !== 'string';
      },
      send: () => this.server.changeDate(this.userData()._id, certificate, dates),
      reload: () => this.reload(),
    });
  }

  protected async deleteCertificate(certificate: Certificate): Promise<void> {
    const { _id, profile_approved } = this.userData();
    const isDeleted = await this.actions.run(`delete-credential:${certificate._id}`, {
      ask: {
        heading: 'STOP',
        message: 'Are you sure you want to delete this credential',
        imgURL: 'assets/images/notice.png',
        isDestructive: true,
        yes: 'Yes',
        no: 'No',
      },
      send: () => this.server.remove(_id, certificate, false),
      // Takes the certificate out of the held value by its id and leaves the rules as they are, so
      // the test below counts what remains. Of two files, deleting one leaves a list of one and
      // the page stays; deleting the last leaves an empty list.
      after: () =>
        this.files.update((held) => ({
          ...held,
          certificates: held.certificates.filter((other) => other._id !== certificate._id),
        })),
      reload: () => this.files.reload(),
      failed: () => ({ heading: 'Error', message: 'Failed to delete document. Please try again later.' }),
    });
    // With nothing left the page would turn into upload controls, so it is left instead. An
    // approved worker goes to the profile, any other to the certificates of the sign-up.
    if (isDeleted && !this.files.value()?.certificates.length) {
      await this.nav.navigateBack(profile_approved ? '/talent-dashboard/profile' : '/onboarding-staffer/certificates');
    }
  }

  private async confirmsReplacement(): Promise<boolean> {
    const message = 'Are you sure you want to replace your COVID-19 credential?';
    // Only an explicit "yes" counts; any other answer keeps the old credential and stops the
    // upload.
    return (await this.questions.ask({ heading: 'Replace Credential', message, yes: 'Yes', no: 'No' })) === 'yes';
  }

  /** The new file goes out even when the old one stays. */
  private async removeFormer(former: Certificate): Promise<void> {
    try {
      await this.server.remove(this.userData()._id, former, true);
    } catch (error) {
      // The error ends here, so submit() goes on to send the new file once the popup call has
      // settled.
      await this.popups.showPopup('Error', serverErrorText(error));
    }
  }

  private async reload(): Promise<void> {
    // The request is cleared only after the files have arrived; doing it sooner would show the old
    // list for a moment. The user is loaded again alongside, since the two don't depend on each
    // other.
    await Promise.all([this.files.reload().then(() => this.request.set(null)), this.signedIn.reload()]);
  }
}
