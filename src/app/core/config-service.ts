import { Service } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { environment, settings } from './environment';

/** Which server the app talks to: the build's own or, in demo mode, the demo server. */
@Service()
export class ConfigService {
  private readonly defaults = {
    apiUrl: environment.API_BASE_URL,
    apiUrlCompanies: environment.API_BASE_URL_COMPANIES,
    stripeKey: environment.STRIPE_API_KEY,
  };
  /** Any other stored address was the default of an older build: taken for demo mode, it would lead to the demo server. */
  private readonly startsInDemoMode = localStorage.getItem('API_BASE_URL') === settings.demoServer;
  private readonly apiUrl = new BehaviorSubject(this.startsInDemoMode ? settings.demoServer : this.defaults.apiUrl);
  private readonly stripeKey = new BehaviorSubject(
    this.startsInDemoMode ? settings.demoStripeKey : this.defaults.stripeKey,
  );

  readonly apiUrl$ = this.apiUrl.asObservable();
  readonly stripeKey$ = this.stripeKey.asObservable();

  setApiUrlWithStripeKey(apiUrl: string, apiUrlCompanies: string, stripeKey: string): void {
    environment.API_BASE_URL = apiUrl;
    environment.API_BASE_URL_COMPANIES = apiUrlCompanies;
    environment.STRIPE_API_KEY = stripeKey;
    localStorage.setItem('API_BASE_URL', apiUrl);
    localStorage.setItem('API_BASE_URL_COMPANIES', apiUrlCompanies);
    localStorage.setItem('STRIPE_API_KEY', stripeKey);
    this.apiUrl.next(apiUrl);
    this.stripeKey.next(stripeKey);
  }

  useDemoServer(): void {
    this.setApiUrlWithStripeKey(settings.demoServer, settings.demoServer, settings.demoStripeKey);
  }

  revertToDefault(): void {
    const { apiUrl, apiUrlCompanies, stripeKey } = this.defaults;
    this.setApiUrlWithStripeKey(apiUrl, apiUrlCompanies, stripeKey);
  }

  isDemoMode(): boolean {
    return this.apiUrl.value !== this.defaults.apiUrl;
  }

  getApiUrl(): string {
    return this.apiUrl.value;
  }

  getStripeKey(): string {
    return this.stripeKey.value;
  }
}
