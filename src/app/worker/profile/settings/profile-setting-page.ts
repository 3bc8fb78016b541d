/*
 * Prepares a worker's own record for the settings page, along with credentials, places worked and
 * two switches. What is shown of the user is computed from the signed-in record, so a reload or a
 * saved switch reaches it without further steps. Credentials and workplaces have loads of their
 * own, apart from that record.
 */
import { Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { logError } from '@app/core/errors/log-error';
import { updateUserStreet } from '@app/core/places/addresses';
import { updateCountryFlag } from '@app/core/places/regions';
import { fetchExperience } from '@app/core/skills/experience-options';
import { OnboardingCertificates } from '@app/onboarding/worker/onboarding-certificates';
import { isVaccinated } from '@app/records/users/is-vaccinated';
import { getProfilePic } from '@app/records/users/profile-picture';
import { ResumeUpload } from '@app/session/resume-upload';
import { SignedInUser } from '@app/session/signed-in-user';
import { JobService } from '@app/shifts/calls/job-service';
import { CertificateListComponent } from '@app/shifts/credentials/list/certificate-list-component';
import { CredentialNeedsService } from '@app/shifts/credentials/list/credential-needs-service';
import { PortraitComponent } from '@app/ui/badges/portrait-component';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { SavedSwitch } from '@app/ui/page/saved-switch';
import { ToggleComponent } from '@app/ui/pickers/toggle-component';
import { WorkerFrameComponent } from '../../worker-frame-component';
import { EditPartialUserInfoComponent } from '../editor/edit-partial-user-info-component';
import { WorkPreferencesComponent } from '../preferences/work-preferences-component';
import { ProfileDocumentsService } from './profile-documents-service';

@Component({
  selector: 'app-profile-setting',
  imports: [
    CertificateListComponent,
    EditPartialUserInfoComponent,
    LoadStateComponent,
    PortraitComponent,
    RouterLink,
    ToggleComponent,
    TranslatePipe,
    WorkerFrameComponent,
    WorkPreferencesComponent,
  ],
  templateUrl: './profile-setting-page.html',
  styleUrl: './profile-setting-page.scss',
})
export class ProfileSettingPage {
  private readonly me = inject(SignedInUser);
  private readonly certificates = inject(OnboardingCertificates);
  private readonly needs = inject(CredentialNeedsService);
  private readonly jobs = inject(JobService);
  protected readonly documents = inject(ProfileDocumentsService);
  protected readonly resume = inject(ResumeUpload);

  /** With the postal code at the street's end. */
  protected readonly userData = computed(() => {
    // Copies the user and the address instead of changing them. The signed-in record keeps its
    // plain street; written back, the postal code would be added to an already extended street at
    // the next computation. A user without a street, or no user, passes through as is.
    const user = this.me.user();
    return user?.address?.street
      ? { ...user, address: { ...user.address, street: updateUserStreet(user.address) } }
      : user;
  });
  /**
   * Without a stored picture it takes what getProfilePic() gives for null, so the template has one
   * source for both cases.
   */
  protected readonly picture = computed(() => this.userData()?.profileUrl?.url ?? getProfilePic(null));
  protected readonly isVaccinated = computed(() => isVaccinated(this.userData()));
  protected readonly selectedFlag = computed(() => updateCountryFlag(this.userData()?.address?.province));
  /**
   * Drops the entry "all positions" and turns the stored experience into the text for display.
   * Skills "all positions" and "Cook" leave one row, for "Cook".
   */
  protected readonly userSkills = computed(() =>
    (this.userData()?.skills ?? [])
      .filter(({ name }) => name !== 'all positions')
      .map(({ name, experience }) => ({ name, length: fetchExperience(experience) })),
  );

  /**
   * The no-break space in the first mark keeps its question mark on the same line as the last word
   * of the label.
   */
  protected readonly switches = [
    { label: 'PROFILE.Wiling to work doubles', mark: '\u00a0?', saved: this.switchOf('willingToWorkDoubles') },
    { label: 'PROFILE.Sync to calendar', mark: '?', saved: this.switchOf('isSyncToCalendar') },
  ];

  /**
   * Without a signed-in worker it gives null and asks the server nothing. Otherwise both requests
   * run at once, and one failing fails the whole load. The needs are spread beside the uploads and
   * come last, so a field of theirs called "uploads" would replace the first.
   */
  protected readonly credentials = new Load(async () => {
    const worker = this.me.user();
    if (!worker) return null;
    const [uploads, needs] = await Promise.all([this.certificates.fetch(worker._id), this.needs.needsOf(worker)]);
    return { uploads, ...needs };
  });

  /**
   * Flattens each place to what a row needs. Cities are stored with underscores, and all of them
   * are replaced: "Niagara_Falls" becomes "Niagara Falls". A missing city stays undefined, but the
   * creator has to be there.
   */
  protected readonly workJobs = new Load(async () => {
    const workedPlaces = await this.jobs.fetchStaffersPreviousPlacesWorked(this.me.user()?._id ?? '');
    return workedPlaces.map(({ entityName: name, entity: { creator } }) => ({
      name,
      address: creator.address?.city?.replaceAll('_', ' '),
      profileUrl: getProfilePic(creator.profileUrl),
    }));
  });

  /**
   * A failure is logged and goes no further, so the promise resolves either way and whoever waits
   * for the refresh is released.
   */
  protected readonly doRefresh = (): Promise<void> => this.me.reload().catch(logError);

  /**
   * The type admits just these two fields, which keeps a switch from being tied to one that isn't
   * a yes or no.
   */
  private switchOf(field: 'willingToWorkDoubles' | 'isSyncToCalendar'): SavedSwitch {
    // The first function reads the current record, where a missing field counts as off. The second
    // saves that one field and nothing else of the record.
    return new SavedSwitch(
      () => Boolean(this.me.user()?.[field]),
      (isOn) => ({ send: () => this.me.save({ [field]: isOn }) }),
    );
  }
}
