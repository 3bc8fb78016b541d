/*
 * Runs the request for a police letter with the device, server, browser and messages replaced by
 * fakes. One helper sets up a nurse, opens the popup and returns the fakes, so that the two tests
 * differ in the postal code alone. The code, not the city, decides the path: both nurses give
 * Mississauga, but one ends with a saved letter and the other on a web page.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { DeviceFiles } from '@app/core/device/device-files';
import { settings } from '@app/core/environment';
import type { UserRecord } from '@app/records/users/user-record';
import { HelpService } from '@app/ui/documents/help-service';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { uiTestProviders } from '@testing/providers';
import { until } from '@testing/waiting';
import { AttestationAndDeclarationService } from '../attestation-and-declaration-service';
import { RequestLetterService } from './request-letter-service';

/** A nurse in Mississauga asks on her phone, and presses the main button of every message. */
async function askWithPostalCode(code: string) {
  // `savePdf` answers with a path, which `open` is later expected to receive.
  const files = { savePdf: vi.fn().mockResolvedValue('file:///letter.pdf'), open: vi.fn() };
  const generateRequestLetter = vi.fn().mockResolvedValue({ attachment: 'JVBERg==' });
  const openAppBrowserLink = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      uiTestProviders({}),
      { provide: DeviceFiles, useValue: files },
      { provide: AttestationAndDeclarationService, useValue: { generateRequestLetter } },
      { provide: HelpService, useValue: { openAppBrowserLink } },
      { provide: LoadingService, useValue: { during: (work: () => unknown) => work() } },
    ],
  });
  // Every message resolves as accepted without being drawn, which leads the flow straight to its
  // next step.
  const messages = vi.spyOn(TestBed.inject(PopupService), 'openMessage').mockResolvedValue({ data: 'accept' });
  const address = { city: 'Mississauga', province: 'Ontario', code };
  const nurse = { _id: 'u1', address, skills: [{ name: 'registered nurse' }] } as UserRecord;
  await TestBed.inject(RequestLetterService).showVSCRequestPopup(nurse);
  return {
    files,
    generateRequestLetter,
    openAppBrowserLink,
    // A function, not a list: it reads the calls when asked, so messages opened after the helper
    // has returned are included.
    buttons: () => messages.mock.calls.map(([{ btn }]) => btn),
  };
}

it('saves the letter on a phone and offers to open it', async () => {
  const { files, generateRequestLetter, buttons } = await askWithPostalCode('L5B 1A1');
  // Waits for the file to open, which may happen after the popup's promise resolves. Reading the
  // buttons sooner could miss "Open".
  await until(() => expect(files.open).toHaveBeenCalledWith('file:///letter.pdf'));
  expect(buttons()).toEqual(['Download', 'Open']);
  // Comparing the whole list of calls also proves that one letter was requested. The zone follows
  // from the province, Ontario.
  expect(generateRequestLetter.mock.calls).toEqual([
    ['u1', 'America/Toronto', ['registered nurse'], 'vsc-request', 'Mississauga'],
  ]);
  expect(files.savePdf).toHaveBeenCalledWith('JVBERg==', 'VSCRequestLetter.pdf');
});

it('sends a worker with a postal code of Toronto to the police’s page, without a letter', async () => {
  const { generateRequestLetter, openAppBrowserLink, buttons } = await askWithPostalCode('M9C 1A1');
  // A single message, so no offer to download comes before or after it.
  expect(buttons()).toEqual(['Apply']);
  expect(openAppBrowserLink).toHaveBeenCalledWith(settings.policeRecordCheckPageUrl);
  expect(generateRequestLetter).not.toHaveBeenCalled();
});
