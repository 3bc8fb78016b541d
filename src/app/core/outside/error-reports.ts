import { Service } from '@angular/core';
import { environment, settings } from '../environment';

interface ReportedUser {
  id: string;
  email?: string;
}

/** The outside service that collects the app's faults; without its address nothing is sent. */
@Service()
export class ErrorReports {
  private user: ReportedUser | undefined;

  /** Whose app the coming reports are from; nobody's after the sign-out. */
  nameUser(user: ReportedUser | undefined): void {
    this.user = user;
  }

  /** The text must be free of tokens and passwords. */
  send(text: string): void {
    if (!settings.errorReports) return;
    const report = { text, user: this.user, release: environment.SENTRY_RELEASE };
    navigator.sendBeacon(settings.errorReports, JSON.stringify(report));
  }
}
