/*
 * Exercises the upload of a worker's credential files in a browser, with the server's answers
 * played by hand. `show` builds the upload component, queues what the modals will return and
 * answers the first two requests; it hands back `next`, with which a test waits for each later
 * request in the order it expects. The tests with `show` check the requests that carry a photo or
 * file, and the message told after a failure. The last two tables need no such setup: they cover
 * the buttons offered on each platform and the check of a file's name and content.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { expect, it, onTestFinished, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { DeviceFiles } from '@app/core/device/device-files';
import { FILE_UNANSWERED } from '@app/ui/page/action-runner';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { uiTestProviders } from '@testing/providers';
import { until } from '@testing/waiting';
import { CredentialUploadComponent } from './credential-upload-component';
import { checkValidityAndConvertFileType } from './file-formatting';
import { UploadControlsComponent } from './upload-controls-component';

/** The type's catalogue entry is `rules`, or unknown to the server; `closes` are the results of the modals, in turn. */
async function show(fileType: string, uploads: object[], rules: object | null, closes: unknown[]) {
  // Reading a device file gives the same small blob whatever the path, and `during` just runs its
  // work, so a test has only modals and requests to deal with.
  TestBed.configureTestingModule({
    providers: [
      uiTestProviders({}),
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: DeviceFiles, useValue: { read: () => Promise.resolve(new Blob(['photo'])) } },
      { provide: LoadingService, useValue: { during: (work: () => unknown) => work() } },
    ],
  });
  // Each queued result is used up by one call, in the given order, so `closes` must list them as
  // the flow opens its popups. Once they are used up, the spy falls through to the real `open`.
  const open = vi.spyOn(TestBed.inject(PopupService), 'open');
  for (const data of closes) open.mockResolvedValueOnce({ data });
  const http = TestBed.inject(HttpTestingController);
  // `expectOne` throws unless exactly one open request matches, so it is tried until the request
  // has been sent. A match leaves the list of open requests, which lets a later `next('ByType')`
  // find the second load instead of the answered first.
  const next = (part: string) => until(() => http.expectOne(({ url }) => url.includes(part)));
  const { componentRef } = TestBed.createComponent(CredentialUploadComponent);
  for (const [name, value] of Object.entries({ userData: { _id: 'u1' }, fileType, backPath: '/' }))
    componentRef.setInput(name, value);
  (await next('ByType')).flush(uploads);
  // Null `rules` are answered with a 404, which is how a type unknown to the server looks to the
  // component.
  (await next('certificates-json')).flush(rules, rules ? {} : { status: 404, statusText: 'Not Found' });
  return next;
}

async function pickFile(): Promise<void> {
  const chooser = await until(() => page.elementLocator(document.querySelector('input[type=file]')!).element());
  await userEvent.upload(chooser, new File(['proof'], 'proof.png'));
}

it('sends a photo of the phone’s camera with its type and date in the query', async () => {
  const rules = { datesRequired: { issueDate: { key: 'issueDate', displayName: '', validationPeriod: [] } } };
  // The first modal yields the photo's path, the second the issue date that `datesRequired` asks
  // for.
  const next = await show('Photo ID & More', [], rules, [
    { filePath: 'file:///a.jpg' },
    { isDateValid: true, selectedDate: 86_400 },
  ]);
  await userEvent.click(page.getByRole('button', { name: 'Take photo' }));
  const { request } = await next('uploadMultipleCertificates');
  // The ampersand has to arrive as %26: left bare, it would end the `type` parameter after "Photo
  // ID ". The date goes out as the number the modal gave, 86400.
  expect(request.url).toMatch(/\?type=Photo%20ID%20%26%20More&issueDate=86400$/u);
  expect(((request.body as FormData).get('images') as File).name).toMatch(/^avatar0\.\d+\.jpeg$/u);
});

it('puts a retaken photo of the phone’s camera in the place of the rejected one', async () => {
  const rejected = {
    _id: 'c1',
    type: 'CPR',
    url: '',
    markCertificateAsRejected: { isRejected: true, isDeleted: false },
  };
  const next = await show('CPR', [rejected], null, [{ filePath: 'file:///a.jpg' }]);
  await userEvent.click(page.getByRole('button', { name: 'Retake photo' }));
  await userEvent.click(page.getByRole('button', { name: 'Take photo' }));
  const { request } = await next('certificates/update');
  expect(request.method).toBe('PUT');
  // The id comes from the rejected record, so the server can tell which file the photo replaces.
  expect((request.body as FormData).get('certificateId')).toBe('c1');
  expect((request.body as FormData).get('certificates[CPR][0]')).toBeInstanceOf(File);
});

it('takes a type that the server doesn’t know without dates, and replaces a COVID proof', async () => {
  const former = { _id: 'c1', url: '', markCertificateAsRejected: { isRejected: false, isDeleted: false } };
  const next = await show('COVID', [former], null, ['accept']);
  await userEvent.click(page.getByRole('button', { name: 'Add a file' }));
  await pickFile();
  // The deletion of the former proof is answered before the test waits for the upload. An order of
  // requests that never sent the deletion would fail here.
  (await next('deleteCertificate/u1/c1/?isCOVID=true')).flush('');
  const form = (await next('uploadMultipleCertificates')).request.body as FormData;
  // The comparison covers the order of the keys too, and shows that no date is among them.
  expect([...form.keys()]).toEqual(['certificates[COVID][0]', 'type', 'userApproved', 'province']);
});

// Status 0 stands for a connection that broke: no response is flushed then, but an error event
// raised, and the message must be the shared one for unanswered files.
it.each([
  ['refused', 422, 'Failed to upload. Please try again later.'],
  ['too large', 413, 'This file is too large. Please choose a smaller one.'],
  ['cut off', 0, FILE_UNANSWERED.message],
])('says that a file was %s, although the worker’s record can’t be fetched after it', async (_, status, message) => {
  const next = await show('CPR', [], null, ['read']);
  await pickFile();
  const sent = await next('uploadMultipleCertificates');
  if (status) sent.flush('', { status, statusText: 'No' });
  else sent.error(new ProgressEvent('error'));
  // After the failed upload the files, the rules and the worker are fetched again. The last of
  // these fails as well, and the message about the file must still be told.
  (await next('ByType')).flush([]);
  (await next('certificates-json')).flush({});
  (await next('users/me')).error(new ProgressEvent('error'));
  const told = vi.mocked(TestBed.inject(PopupService).open);
  const data: unknown = expect.objectContaining({ message });
  await until(() => expect(told).toHaveBeenCalledWith(expect.objectContaining({ componentProps: { data } })));
});

it.each([
  ['ios', true, ['Upload file']],
  ['ios', false, ['Take photo', 'Upload file']],
  ['android', true, ['Take photo', 'Or', 'Upload file']],
])('on %s (for a credential: %s) offers %j', async (platform, isCredential, offered) => {
  // Ionic takes a platform list already present on this global instead of detecting one, so it
  // must be set before the component is created. It is removed afterwards, or the next test would
  // run on the same platform.
  vi.stubGlobal('Ionic', { platforms: ['capacitor', platform] });
  onTestFinished(() => void vi.unstubAllGlobals());
  TestBed.configureTestingModule({ providers: uiTestProviders({}) });
  const fixture = TestBed.createComponent(UploadControlsComponent);
  fixture.componentRef.setInput('isCredential', isCredential);
  await fixture.whenStable();
  const shown = (fixture.nativeElement as HTMLElement).querySelectorAll('ion-button, span');
  expect([...shown].map(({ textContent }) => textContent.trim())).toEqual(offered);
});

// Only a final ".ai", in either case, is turned into ".pdf": "brand.final.AI" keeps its
// "brand.final", and "drawing.ai.png" stays as it is. An empty file yields nothing, hence the
// undefined name.
it.each([
  ['brand.final.AI', 'x', 'brand.final.pdf'],
  ['drawing.ai.png', 'x', 'drawing.ai.png'],
  ['empty.ai', '', undefined],
])('takes the file %s', (name, content, expected) => {
  expect(checkValidityAndConvertFileType(new File([content], name))?.name).toBe(expected);
});
