/*
 * Chooses one of three sets of logo pictures by the user's type, company type and skills, and
 * makes it known in three places: the `orangeIcon` signal, CSS properties on the root element, and
 * the storage that `Logos` reads from. `setLogoBasedOnExpertise` runs the whole path and asks
 * `fetchUserExpertise` only if it is given no field. Both log errors instead of passing them on,
 * so a caller's promise doesn't reject.
 */
import { DOCUMENT, Service, inject, signal } from '@angular/core';
import { injectLate } from '@app/core/async/inject-late';
import type { UserRecord } from '@app/records/users/user-record';
import { CompanyType } from '@app/records/users/company-type';
import { LocalStorageService } from '@app/core/storage/local-storage-service';

export type FieldOfWork = 'healthcare' | 'hospitality';

interface LogoSet {
  logo: string;
  textLogo: string;
  icon: string;
  orangeIcon: string;
}

const hospitality: LogoSet = {
  logo: 'assets/images/hospitality-logo.png',
  textLogo: 'assets/images/hospitality-text-logo.png',
  icon: 'assets/images/rostly-hospitality-logo-icon.png',
  orangeIcon: 'assets/images/rostly-hospitality-icon-orange.png',
};
/**
 * Differs from the plain set in `logo` and `icon` only; the text logo and the orange icon are
 * shared.
 */
const businessHospitality: LogoSet = {
  ...hospitality,
  logo: 'assets/images/hospitality-user-logo.png',
  icon: 'assets/images/rostly-user-hospitality-icon.png',
};
const healthcare: LogoSet = {
  logo: 'assets/images/healthcare-logo.png',
  textLogo: 'assets/images/healthcare-text-logo.png',
  icon: 'assets/images/rostly-healthcare-logo-icon.png',
  orangeIcon: 'assets/images/rostly-healthcare-icon-orange.png',
};

/** Shows the app with the logos of the user's field of work. */
@Service()
export class RostlyRebrandingService {
  private readonly storage = inject(LocalStorageService);
  private readonly document = inject(DOCUMENT);
  /**
   * Loaded by a dynamic import, and asked for only when the stored expertise hasn't settled the
   * matter and the user has skills.
   */
  private readonly skillFilter = injectLate(() =>
    import('@app/core/skills/skill-filteration-service').then((m) => m.SkillFilterationService),
  );

  /** Null until this run of the app has set the logos. */
  readonly orangeIcon = signal<string | null>(null);

  /** Nothing when the skills can't be told, which counts as hospitality. */
  async fetchUserExpertise(user?: UserRecord): Promise<FieldOfWork | undefined> {
    try {
      // Businesses are judged by their company type in whatever case, workers by
      // `worksInHealthcare`. Another type, or no user, ends as 'hospitality'; undefined comes only
      // from an error.
      const isHealthcare =
        user?.type === 'employer'
          ? user.companyType?.toLowerCase() === 'healthcare'
          : user?.type === 'staffer' && (await this.worksInHealthcare(user));
      return isHealthcare ? 'healthcare' : 'hospitality';
    } catch (error) {
      console.error('error while evaluating profession: ', error);
      return undefined;
    }
  }

  async setLogoBasedOnExpertise(user?: UserRecord, expertise?: string): Promise<void> {
    try {
      const field = expertise || (await this.fetchUserExpertise(user));
      const { logo, textLogo, icon, orangeIcon } = logoSet(user, field);
      // Signal and styles are set before the storage is awaited, so the new logos show even if
      // storing them fails.
      this.orangeIcon.set(orangeIcon);
      const { style } = this.document.documentElement;
      style.setProperty('--rostly-logo', `url("${logo}")`);
      style.setProperty('--rostly-logo-icon', `url("${icon}")`);
      style.setProperty('--rostly-icon-orange', `url("${orangeIcon}")`);
      await this.storage.setRostlyLogoAndIcon(logo, textLogo, icon, orangeIcon);
    } catch (error) {
      console.error('error while setting expertise: ', error);
    }
  }

  private async worksInHealthcare({ skills }: UserRecord): Promise<boolean> {
    // A stored 'healthcare' decides at once, whatever the skills say.
    if ((await this.storage.getExpertise())?.toLowerCase() === 'healthcare') return true;
    return Boolean(skills?.length) && (await this.skillFilter()).doesUserHasHCSkills(skills ?? []);
  }
}

function logoSet(user?: UserRecord, field?: string): LogoSet {
  if (field === 'healthcare') return healthcare;
  // Businesses of older sign-ups hold the type in lower case and keep the plain set.
  return user?.type === 'employer' && user.companyType === CompanyType.HOSPITALITY ? businessHospitality : hospitality;
}
