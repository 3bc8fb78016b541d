/*
 * Draws the groups that `certificateGroups` computes and passes taps on to navigation. The inputs
 * feed one computed list, so a change to the uploads, needs or province redraws the rows without
 * further calls. Passed, rejected and expired rows have their own mark; missing and deleted ones
 * both get a plain arrow, as nothing is held for them. In the record check group the rows are
 * joined by "Or", and a link below offers help with applying through `RequestLetterService`.
 */
import { Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import type { CertificatesByType } from '@app/records/users/certificate';
import type { UserRecord } from '@app/records/users/user-record';
import { credentialUploadRoute } from '../upload-address';
import { certificateGroups, certState } from './certificate-groups';
import { RequestLetterService } from './request-letter-service';

/** A worker's checklist of credentials; each row opens the upload of its type. */
@Component({
  selector: 'app-certificate-list',
  imports: [TranslatePipe],
  template: `
    @for (group of groups(); track group.heading) {
      <section>
        <h2 class="card-title">
          {{ group.heading | translate }}
          @if (group.isRequired) {
            <span class="required">(Required)</span>
          }
        </h2>
        <ul class="card rows">
          @for (row of group.rows; track row.name) {
            <li>
              @if (group.isRecordCheck && !$first) {
                <span class="or caption">Or</span>
              }
              <button type="button" class="row" (click)="uploadCertificate(row.name)">
                <span class="grow" [class.uploaded]="row.state !== states.missing && row.state !== states.deleted">
                  {{ row.label }}
                  @if (row.isRequired) {
                    <span class="required">(Required)</span>
                  }
                </span>
                @switch (row.state) {
                  @case (states.passed) {
                    <i class="fa fa-check" role="img" aria-label="Uploaded"></i>
                  }
                  @case (states.rejected) {
                    <span class="chip danger">Reupload <i class="fa fa-times" aria-hidden="true"></i></span>
                  }
                  @case (states.expired) {
                    <span class="chip danger">Expired <i class="fa fa-times" aria-hidden="true"></i></span>
                  }
                  @default {
                    <i class="fa fa-chevron-right" aria-hidden="true"></i>
                  }
                }
              </button>
            </li>
          }
        </ul>
        @if (group.isRecordCheck) {
          <p class="secondary">
            Don't know how to apply to VSC?
            <button type="button" class="link" (click)="letters.showVSCRequestPopup(userData())">Click here</button>
          </p>
        }
      </section>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 20px;
    }
    h2 {
      margin-bottom: 8px;
    }
    .card {
      margin: 0;
    }
    li {
      position: relative;
    }
    .or {
      position: absolute;
      top: -8px;
      left: 50%;
      padding: 0 8px;
      background: #fff;
      translate: -50%;
    }
    .required {
      color: var(--r-strong);
      font-size: 14px;
      font-weight: 600;
    }
    .uploaded {
      font-weight: 650;
    }
    .fa-check {
      color: var(--r-success);
      font-size: 18px;
    }
  `,
})
export class CertificateListComponent {
  /**
   * Read for the province, and handed whole to the letter service when the worker asks for help.
   */
  readonly userData = input.required<UserRecord>();
  /** Nothing is drawn before it is there. */
  readonly stafferCertificate = input<CertificatesByType>();
  /**
   * When true, the standard entries of "Other" are left out; required ones that no other group
   * shows still appear there.
   */
  readonly isHCW = input(false);
  /**
   * Left undefined, it marks no row as required; the headings of groups keep their own marks.
   */
  readonly requiredCertificatesBySkill = input<readonly string[]>();
  /**
   * Adds the record check group, and with it the link to the request letter.
   */
  readonly isVSCRequired = input(false);

  private readonly nav = inject(NavController);
  /**
   * Protected rather than private, because the template calls it.
   */
  protected readonly letters = inject(RequestLetterService);

  /**
   * A template reaches members of its class, not imported constants, so the states are passed
   * through here.
   */
  protected readonly states = certState;
  protected readonly groups = computed(() => {
    const uploads = this.stafferCertificate();
    // The province decides the title of the certificate for serving alcohol. A worker without an
    // address has no region, which `credentialTitle` accepts.
    const needs = {
      required: this.requiredCertificatesBySkill() ?? [],
      isHCW: this.isHCW(),
      isVSCRequired: this.isVSCRequired(),
      region: this.userData().address?.province,
    };
    return uploads && certificateGroups(uploads, needs);
  });

  protected uploadCertificate(name: string): void {
    // The route gets the credential's name, not its label: the row labelled "Additional
    // Credential" opens the upload for "Other". `void` marks the promise as deliberately not
    // awaited.
    void this.nav.navigateForward(credentialUploadRoute(name));
  }
}
