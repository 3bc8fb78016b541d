/*
 * Runs the attestation page in a browser against stubbed services and checks that it is left only
 * after the user's record has been updated. The first acceptance meets a refused update and must
 * bring a message without navigating; the second succeeds and leads back.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { uiTestProviders } from '@testing/providers';
import { until } from '@testing/waiting';
import { statements } from './attestation-answers';
import { VssAttestationPage } from './vss-attestation-page';

it('leads on only once the worker is marked as attested', async () => {
  // Gives every statement an answer and a reason, so the form is complete as soon as it is loaded.
  const data = Object.fromEntries(statements.map(({ field }) => [field, { value: 'false', reason: 'Not yet' }]));
  const server = { getStafferAttestation: () => Promise.resolve({ data }), submitAttestation: vi.fn() };
  // Only the first call rejects; later ones return undefined, which passes for success.
  const updateUserPromise = vi.fn().mockRejectedValueOnce(new HttpErrorResponse({ status: 422 }));
  TestBed.configureTestingModule({
    providers: [
      uiTestProviders({ isVSSAndImmunizationAttested: true }),
      { provide: TalentDashboardService, useValue: server },
      { provide: UserService, useValue: { updateUserPromise } },
      { provide: LoadingService, useValue: { during: (work: () => unknown) => work() } },
    ],
  });
  vi.spyOn(TestBed.inject(SignedInUser), 'reload').mockImplementation(vi.fn());
  // Answers every message with "accept", so no dialog waits for a click.
  const messages = vi.spyOn(TestBed.inject(PopupService), 'openMessage').mockResolvedValue({ data: 'accept' });
  const leave = vi.spyOn(TestBed.inject(NavController), 'navigateBack').mockResolvedValue(true);
  TestBed.createComponent(VssAttestationPage);
  const accept = () => userEvent.click(page.getByText('VSS_ATTESTATION.ACCEPT'));

  // The answers load asynchronously, so the form has to be drawn before it is accepted.
  await until(() => expect(document.querySelector('[role=radiogroup]')).not.toBeNull());
  await accept();
  await until(() => expect(messages.mock.lastCall?.[0].message).toBe('Please try again later'));
  // Has to follow the wait for the message: any earlier, the absence of navigation would prove
  // nothing.
  expect(leave).not.toHaveBeenCalled();

  await accept();
  await until(() => expect(leave).toHaveBeenCalledOnce());
  expect(updateUserPromise).toHaveBeenLastCalledWith('u1', { isVSSAndImmunizationAttested: true });
});
