/*
 * Checks how versions are compared, that the demand for a minimum version opens one popup at a
 * time, and how live updates behave over repeated checks. The services are real, while the device,
 * the server and the popups or modals beneath them are stubs that count calls. The live update
 * cases share one helper, which runs three checks and returns how many reloads and progress
 * screens came of them.
 */
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { AppInfoService, compareVersions } from './app-info-service';
import { AppUpdatesService } from './app-updates-service';
import { DeviceInfo } from '@app/core/device/device-info';
import { LiveUpdate } from '@app/core/device/live-update';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { PopupService } from '@app/ui/popups/popup-service';
import { until } from '@testing/waiting';

describe('the installed version', () => {
  // Missing parts and parts that aren't numbers count as 0, and parts compare as numbers: 1.10.0
  // is above 1.9.9, though as text it would sort below.
  it.each([
    ['1.2', '1.2.0', 0],
    ['1.10.0', '1.9.9', 1],
    ['2.0.1', '2.1', -1],
    ['1.b.3', '1.0.3', 0],
    ['3', '0', 1],
  ])('%s against %s gives %i', (a, b, result) => expect(compareVersions(a, b)).toBe(result));

  it('asks for an update once, however often the user returns to the app meanwhile', async () => {
    let closePopup = (): void => undefined;
    // The popup stays open until closePopup is called, which leaves time for a second request
    // while the first is pending.
    const showModal = vi.fn(() => new Promise<void>((resolve) => (closePopup = resolve)));
    const httpGetRequest = () => Promise.resolve({ version: { android: '3.0.0' } });
    TestBed.configureTestingModule({
      providers: [
        {
          provide: DeviceInfo,
          useValue: { read: () => Promise.resolve({ deviceName: 'Android', appVersion: '2.9.9' }) },
        },
        { provide: HttpPromiseService, useValue: { httpGetRequest } },
        { provide: PopupService, useValue: { showModal } },
        { provide: SignedInUser, useValue: {} },
      ],
    });
    const service = TestBed.inject(AppInfoService);
    const first = service.ensureUserHasMinimumRequiredVersion();
    // Until the popup is shown, closePopup is still the empty function and closing would do
    // nothing.
    await until(() => expect(showModal).toHaveBeenCalled());
    const second = service.ensureUserHasMinimumRequiredVersion();
    closePopup();
    await Promise.all([first, second]);
    expect(showModal).toHaveBeenCalledOnce();
  });
});

describe('a live update', () => {
  // The mark left by a critical build would otherwise make the next test skip the same b7.
  beforeEach(() => sessionStorage.clear());

  /** Leaves and returns to the app three times while the same build is on offer. */
  async function runThreeChecks({ isCritical, download }: { isCritical: boolean; download: () => Promise<void> }) {
    const reload = vi.fn(() => Promise.resolve());
    const dismiss = vi.fn();
    const modal = { present: () => Promise.resolve(), dismiss };
    const create = vi.fn(() => Promise.resolve(modal));
    TestBed.configureTestingModule({
      providers: [
        { provide: LiveUpdate, useValue: { findBuild: () => Promise.resolve({ id: 'b7', download }), reload } },
        { provide: HttpPromiseService, useValue: { httpGetRequest: () => Promise.resolve({ isCritical }) } },
        { provide: ModalController, useValue: { create } },
      ],
    });
    const service = TestBed.inject(AppUpdatesService);
    // Each check is awaited, so the next is a new one and doesn't just join the check still
    // running.
    for (let i = 0; i < 3; i++) await service.check();
    // No progress screen may stay open, whether its download worked or failed.
    expect(dismiss).toHaveBeenCalledTimes(create.mock.calls.length);
    return { reloads: reload.mock.calls.length, screens: create.mock.calls.length };
  }

  it('reloads the app once for a critical build, even when that build never starts', async () => {
    const done = () => Promise.resolve();
    // The first check marks b7 and reloads; the second and third find the mark and stop before
    // asking the server or opening a screen.
    expect(await runThreeChecks({ isCritical: true, download: done })).toEqual({ reloads: 1, screens: 1 });
  });

  it('never reloads after a failed download', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const fail = () => Promise.reject(new Error('no space'));
    // A failed download leaves no mark, so all three checks try again, each with its own screen.
    expect(await runThreeChecks({ isCritical: true, download: fail })).toEqual({ reloads: 0, screens: 3 });
  });

  it('runs unseen when it is not critical', async () => {
    const done = () => Promise.resolve();
    expect(await runThreeChecks({ isCritical: false, download: done })).toEqual({ reloads: 0, screens: 0 });
  });
});
