import { settings } from '../shell/environment';

/** Whom the legal texts and notices name. */
export const contentSettings = {
  /** Party to the agreements that people sign in the app. */
  operatingCompanyName: 'Rostly Inc.',
  noticeContactMailbox: settings.supportMailbox,
};
