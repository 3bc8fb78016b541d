/*
 * Passes user ids, user properties and events on to `CloudAnalytics` without waiting for them.
 * Each returned promise ends in the shared `report`, so a rejected call becomes a console line.
 * Only events ask first for a native shell; the two user calls go straight through.
 */
import { Service, inject } from '@angular/core';
import { CloudAnalytics } from './cloud-analytics';
import { isNativeShell } from '../device/platform';

/** The app's events, counted on phones only. Nothing here fails to its caller. */
@Service()
export class AnalyticsService {
  private readonly analytics = inject(CloudAnalytics);

  setUserId(id: string): void {
    this.analytics.setUserId(id).catch(report);
  }

  setUserProperty(name: string, value: string): void {
    this.analytics.setUserProperty(name, value).catch(report);
  }

  trackEvent(name: string, category: string, action: string, label: string, industry?: string): void {
    if (this.pluginSupportedByDevice()) {
      this.analytics.logEvent(name, { category, action, label, user_industry: industry }).catch(report);
    }
  }

  pluginSupportedByDevice(): boolean {
    return isNativeShell();
  }
}

function report(error: unknown): void {
  console.log('not supported', error);
}
