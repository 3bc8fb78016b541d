import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { Component, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonApp } from '@ionic/angular/ion-app';
import { IonContent } from '@ionic/angular/ion-content';
import { provideIonicAngular } from '@ionic/angular/provide';
import { NavController } from '@ionic/angular/nav-controller';
import { provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import texts from '../../../../assets/i18n/en.json';
import { setAuthStoreAction } from '@app/core/store/auth-actions';
import { authReducer } from '@app/core/store/auth-reducer';
import { AUTH_FEATURE, selectUser } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { JobService } from '@app/shifts/calls/job-service';
import type { AvailableShiftsResult } from '@app/records/requests/shift-requests';
import { authInterceptor, baseUrlInterceptor } from '@app/core/server/interceptors';
import { PopupService } from '@app/ui/popups/popup-service';
import { withoutHiddenClients } from './client-filter-list';
import type { AvailableShiftView } from './available-shift-view';
import { HomeAvailableShiftsComponent } from './home-available-shifts-component';
import { ShiftOffersService } from './shift-offers-service';

@Component({
  imports: [HomeAvailableShiftsComponent, IonApp, IonContent],
  template: `
    <ion-app>
      <ion-content>
        <app-home-available-shifts
          [userData]="user()"
          [availableShiftsData]="data()"
          [begun]="begun()"
          [fetchAllAvailableShifts]="load"
        />
      </ion-content>
    </ion-app>
  `,
})
class TestHome {
  private readonly jobs = inject(JobService);
  readonly user = inject(Store).selectSignal(selectUser);
  readonly data = signal<AvailableShiftsResult | null>(null);
  readonly begun = signal(0);
  readonly load = async () => {
    const { _id = '', skills = [] } = this.user() ?? {};
    const industry = skills.some(({ name }) => name.includes('nurse')) ? 'Healthcare' : 'Hospitality';
    const reply = await this.jobs.getPlacesWorkedWithAvailableShiftsV2(_id, false, industry);
    this.begun.update((count) => count + 1);
    this.data.set({ results: withoutHiddenClients(reply?.results ?? []) });
  };
}

describe('the available shifts on the home', () => {
  let marketplace: TestMarketplace;
  const sent = (call: string) => marketplace.seen.filter((request) => request.includes(call)).length;
  const cards = (business: string) => page.getByRole('article').filter({ hasText: business });
  const press = (name: string | RegExp, within: Pick<typeof page, 'getByRole'> = page) =>
    userEvent.click(within.getByRole('button', { name, exact: true }).last());
  const searchFor = (name: string) => page.getByRole('searchbox').fill(name);
  const refuseNext = (call: string, text: string) => marketplace.dev('POST /next', { call, status: 409, text });

  async function signIn(email: string): Promise<void> {
    const store = TestBed.inject(Store);
    const token = await marketplace.token(email);
    store.dispatch(setAuthStoreAction({ token, user: null }));
    const user = await TestBed.inject(UserService).getUser();
    store.dispatch(setAuthStoreAction({ token, user }));

    await TestBed.createComponent(TestHome).componentInstance.load();
  }

  beforeEach(() => {
    marketplace = useMarketplace();
    localStorage.removeItem('filterOutClients');
    for (const method of ['log', 'error'] as const) vi.spyOn(console, method).mockReturnValue();
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ mode: 'md', useSetInputAPI: true, animated: false }),
        provideHttpClient(withInterceptors([baseUrlInterceptor, authInterceptor])),
        provideStore(),
        provideState(AUTH_FEATURE, authReducer),
        provideTranslateService({ lang: 'en' }),
      ],
    });
    TestBed.inject(TranslateService).setTranslation('en', texts);
  });
  afterEach(async () => {
    await TestBed.inject(PopupService).closeAll();
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  it('sends one application however often somebody taps, and takes it back', async () => {
    await signIn('worker@rostly.example');
    await press('Search by Company Name');
    await searchFor('harbour');
    const card = cards('Harbour Bites');
    await refuseNext('PUT /api/jobs/:jobId/acceptBroadcastRequest', 'The shift is full');
    await press(/^Apply for shift/, card);
    await press('Apply to this shift');
    await expect.element(page.getByText('The shift is full')).toBeVisible();
    await press('Dismiss');

    await press(/^Apply for shift/, card);
    const apply = await page.getByRole('button', { name: 'Apply to this shift' }).findElement();
    for (let tap = 0; tap < 3; tap++) (apply as HTMLElement).click();
    await expect.element(page.getByText('Shift requested')).toBeVisible();
    expect(sent('acceptBroadcastRequest')).toBe(2);
    await press('Dismiss');
    await expect.element(card.getByText('Applied')).toBeVisible();

    await press(/^Unapply/, card);
    await expect.element(page.getByText('Great place to work')).toBeVisible();
    await press('Unapply');
    await expect.element(card.getByRole('button', { name: /^Apply for shift/ })).toBeVisible();
  });

  it('removes a declined shift only when the server agrees, and a hidden business until the reset', async () => {
    await signIn('worker@rostly.example');
    await press('Search by Company Name');
    await searchFor('harbour');
    const card = cards('Harbour Bites');
    await refuseNext('PUT /api/jobs/:jobId/unApplyFromShift', 'Too late');
    await press(/^Decline .+, Harbour Bites$/, card);
    await expect.element(page.getByText('Too late')).toBeVisible();
    await press('Dismiss');

    await press('Client options', card);
    await press('Filter out this client');
    await expect.element(card).not.toBeInTheDocument();
    await expect.element(page.getByText('1 clients hidden')).toBeVisible();
    await press('Reset Filters');
    // The shifts that are loaded anew end the search.
    await expect.element(page.getByRole('searchbox')).toHaveValue('');
    await searchFor('harbour');
    await press(/^Decline .+, Harbour Bites$/, card);
    await expect.element(card).not.toBeInTheDocument();
    expect(sent('unApplyFromShift')).toBe(2);
  });

  it('takes a double tap for one, also when the next card has moved under the finger', async () => {
    await signIn('worker@rostly.example');
    const tap = async (detail: number) => {
      const decline = await page
        .getByRole('button', { name: /^Decline/ })
        .first()
        .findElement();
      decline.dispatchEvent(new MouseEvent('click', { detail, bubbles: true, composed: true }));
      return decline;
    };
    const decline = vi.spyOn(TestBed.inject(ShiftOffersService), 'decline').mockResolvedValue(true);
    const first = await tap(1);
    await expect.poll(() => first.isConnected).toBe(false);
    await tap(2);
    expect(decline).toHaveBeenCalledOnce();
  });

  it('keeps the card when the server refuses a decline from the details, or a block', async () => {
    await signIn('worker@rostly.example');
    await press('Search by Company Name');
    await searchFor('harbour');
    const card = cards('Harbour Bites');
    await press(/^Apply for shift/, card);
    await press('Apply to this shift');
    await press('Dismiss');
    await press(/^Unapply/, card);
    await expect.element(page.getByText('Great place to work')).toBeVisible();
    await refuseNext('PUT /api/jobs/:jobId/unApplyFromShift', 'Too late');
    await press('Decline');
    await expect.element(page.getByText('Too late')).toBeVisible();
    await press('Dismiss');
    await expect.element(card.getByText('Applied')).toBeVisible();

    await refuseNext('POST /api/users/blockbyId/:me', 'Not today');
    await press('Client options', card);
    await press('Dont show this client');
    await expect.element(page.getByText('Not today')).toBeVisible();
    await press('Dismiss');
    await press('Client options', card);
    await press('Dont show this client');
    await expect.element(page.getByText(/You can undo this under/u)).toBeVisible();
    await press('Dismiss');
    await expect.element(card).not.toBeInTheDocument();
    expect(localStorage.getItem('filterOutClients')).toBeNull();
  });

  it('does not take going back from the details for a decline', async () => {
    await signIn('worker@rostly.example');
    const openDetails = vi.spyOn(TestBed.inject(ShiftOffersService), 'openDetails');
    await press(/^Apply for shift/, cards('The Copper Kettle').first());
    await expect.element(page.getByRole('button', { name: 'Apply to this shift' })).toBeVisible();
    await TestBed.inject(PopupService).closeAll();
    await expect(openDetails.mock.results[0].value).resolves.toBe(false);
  });

  it('holds an application back until the business’s rules are read', async () => {
    await signIn('nurse@rostly.example');
    const card = page.getByRole('article').filter({ hasText: 'Personal Support Worker' }).first();
    await press(/^Apply for shift/, card);
    const apply = page.getByRole('button', { name: 'Apply to this shift' });
    await expect.element(apply).toBeDisabled();
    await expect.element(page.getByText('Review the documents above before you apply.')).toBeVisible();
    await userEvent.click(page.getByText('Review', { exact: true }));
    await userEvent.click(page.getByRole('checkbox').first());
    await press('Complete');
    await press('Dismiss');
    await expect.element(apply).toBeEnabled();
  });

  it.each([
    [{ profile_approved: true, subSkills: [] }, 'Sorry'],
    [{ profile_approved: false, isSignupProcessComplete: true }, 'Request pending'],
    [{ profile_approved: false, isSignupProcessComplete: false }, '/onboarding-staffer/instruction'],
  ])('shows a worker with %o no details but "%s"', async (worker, answer) => {
    const shown: unknown[] = [];
    vi.spyOn(TestBed.inject(PopupService), 'openMessage').mockImplementation(async ({ heading }) => {
      shown.push(heading);
      return {};
    });
    vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockImplementation(async (url) => !!shown.push(url));
    const currentJob = { _id: 's', subSkills: ['Latte Art'] } as AvailableShiftView;
    const userData = { _id: 'w', ...worker } as UserRecord;
    expect(await TestBed.inject(ShiftOffersService).openDetails({ currentJob, userData, settings: [] })).toBe(false);
    expect(shown).toEqual([answer]);
  });
});
