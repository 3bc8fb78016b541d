/*
 * Drives the popups as a person would, in a real browser with Ionic's own modals: a test opens
 * one, finds its controls by role and name, presses them and checks the outcome. The promise of
 * `open` and of the `show` methods used here settles only after the close, so tests that press
 * something keep it, act, and await it last. Where the modal element itself is needed, `present`
 * returns it while it is still on show. The app store and the device's files are replaced by fakes
 * shared by the whole file.
 */
import { TestBed } from '@angular/core/testing';
import { type Event as RouterEvent, RouteConfigLoadStart, Router, provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { type Subject, throwError } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { authReducer } from '@app/core/store/auth-reducer';
import { ChoosePictureModalComponent } from '../pictures/choose-picture-modal-component';
import { ImagesService } from '../pictures/images-service';
import { AppStore } from '@app/core/device/app-store';
import { DeviceFiles } from '@app/core/device/device-files';
import { DownloadService } from '../documents/download-service';
import { LEFT, Overlays } from './overlays';
import { PageChange } from './page-change';
import { PopupService } from './popup-service';
import { RateAppModalComponent } from './rate-app-modal-component';

const openPage = vi.fn();
const files = { savePdf: vi.fn<DeviceFiles['savePdf']>(), open: vi.fn<DeviceFiles['open']>() };
const button = (name: string) => page.getByRole('button', { name, exact: true });
let popups: PopupService;

/**
 * Waits first, because the popup may still be loading when this is called. The element's own
 * `click()` works even if the radio is hidden behind a drawn star.
 */
async function chooseStars(stars: number): Promise<void> {
  const star = page.getByRole('radio', { name: new RegExp(`^${stars} star`) });
  await expect.element(star).toBeInTheDocument();
  (star.element() as HTMLElement).click();
}

beforeEach(() => {
  // The fakes above outlive a single test, so their recorded calls must go, or
  // `toHaveBeenCalledOnce` would count those of earlier tests.
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ mode: 'md', useSetInputAPI: true, animated: false }),
      provideRouter([]),
      provideStore({ auth: authReducer }),
      provideTranslateService(),
      { provide: AppStore, useValue: { openPage } },
      { provide: DeviceFiles, useValue: files },
    ],
  });
  popups = TestBed.inject(PopupService);
});
afterEach(() => vi.restoreAllMocks());

it.each([
  ['Confirm', true],
  ['Reject', false],
])('takes "%s" on the warning about a whole group as %s', async (name, confirmed) => {
  // Not awaited yet: it settles only once one of the two buttons has been pressed.
  const answer = popups.recurringWarning();
  await button(name).click();
  expect(await answer).toBe(confirmed);
});

it.each([
  [4, 'Submit', { rating: 4 }],
  [0, 'Submit', {}],
  [4, 'Cancel', { rating: null }],
])('rates a worker: %i stars and "%s" give %o', async (stars, name, result) => {
  const closed = vi.fn();
  const shown = popups.showStafferRatingPopup({ name: 'Maya L.', message: 'Please rate' }, ({ data }) => closed(data));
  if (stars) await chooseStars(stars);
  await button(name).click();
  await shown;
  // Exactly one call with one argument. Cancel gives null although four stars were chosen, while
  // Submit without a choice gives no rating; `toEqual` takes an undefined `rating` as a missing
  // one.
  expect(closed.mock.calls).toEqual([[result]]);
});

describe('rating the app', () => {
  it('leads to the store after five stars', async () => {
    const closed = popups.open({ component: RateAppModalComponent });
    await chooseStars(5);
    await button('Ok').click();
    expect((await closed).data).toEqual({ rated: true, rating: 5, review: '' });
    expect(openPage).toHaveBeenCalledOnce();
  });

  it('needs to hear what to do better after fewer', async () => {
    const closed = popups.open({ component: RateAppModalComponent });
    await chooseStars(3);
    const review = page.getByRole('textbox');
    await expect.element(review).toBeVisible();
    await expect.element(button('Submit')).toBeDisabled();
    await review.fill('More shifts');
    await button('Submit').click();
    expect((await closed).data).toEqual({ rated: true, rating: 3, review: 'More shifts' });
    expect(openPage).not.toHaveBeenCalled();
  });
});

it('leaves only the topmost of two to be read and pressed', async () => {
  const component = RateAppModalComponent;
  // Presented in turn, so the second lies on top. `Overlays` makes the lower one inert when the
  // upper is about to show, and works this out again after each dismissal, which frees the lower.
  const [lower, upper] = [await popups.present({ component }), await popups.present({ component })];
  expect([lower.inert, upper.inert]).toEqual([true, false]);
  await upper.dismiss();
  expect(lower.inert).toBe(false);
  await lower.dismiss();
});

describe('what belongs to a page', () => {
  const component = RateAppModalComponent;

  it('never opens over the next one, even if it is asked for just before its page goes', async () => {
    const visit = new AbortController();
    TestBed.inject(PageChange);
    const gone = TestBed.inject(Router).navigateByUrl('/?page=2');
    // Asked for while the navigation is under way, so `open` waits in `PageChange.over()` and has
    // created no modal yet.
    const closed = popups.open({ component, visit: visit.signal });
    await gone;
    // A page that is fetched ahead.
    (TestBed.inject(Router).events as Subject<RouterEvent>).next(new RouteConfigLoadStart({}));
    // The order matters: the visit must end before the new page enters. When `over()` then
    // returns, `open` sees the aborted signal and answers with `LEFT` instead of creating a modal.
    visit.abort();
    // Ends the wait at once; without this event it would last until the timer of 1000 ms.
    document.dispatchEvent(new Event('ionViewDidEnter'));
    expect(await closed).toEqual({ role: LEFT });
    expect(document.querySelector('ion-modal')).toBeNull();
  });

  it('has closed before the next one shows', async () => {
    // This signal is never aborted, so the close can come only from `afterClosing`, which
    // dismisses the modals that were registered with a visit.
    const closed = popups.open({ component, visit: new AbortController().signal });
    await expect.element(button('Cancel')).toBeInTheDocument();
    await TestBed.inject(Overlays).afterClosing();
    expect(document.querySelector('ion-modal')).toBeNull();
    expect((await closed).role).toBe(LEFT);
  });
});

it('hands over a picture chosen in a browser that has no camera', async () => {
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockRejectedValue(new Error('refused'));
  const modal = await popups.present({ component: ChoosePictureModalComponent, componentProps: { selectImage: true } });
  // Listens before the upload, since the choice of a file closes the modal and a later listener
  // would miss that event.
  const closed = modal.onDidDismiss<{ formData: FormData }>();
  // No translations are loaded, so the button's name is the key itself.
  await expect.element(button('SHARED_IMAGE_COMPONENT.chooseFromSystem')).toBeVisible();
  await userEvent.upload(modal.querySelector('input')!, new File(['logo'], 'logo.png', { type: 'image/png' }));
  expect((await closed).data?.formData.get('images')).toMatchObject({ name: 'logo.png' });
});

it("leaves nothing on the screen when a worker cancels the phone's camera", async () => {
  vi.stubGlobal('Ionic', { platforms: ['capacitor', 'android'] });
  // `restoreAllMocks` does not undo a stubbed global; left in place, it would make later tests run
  // as on an Android phone.
  onTestFinished(() => void vi.unstubAllGlobals());
  vi.spyOn(console, 'warn').mockReturnValue();
  const cancelled = throwError(() => new Error('User cancelled'));
  vi.spyOn(TestBed.inject(ImagesService), 'choosePicture').mockReturnValue(cancelled);
  // Nothing is pressed here: the failing picture choice alone has to close the modal, or this
  // would wait until the test times out.
  const closed = await popups.open({ component: ChoosePictureModalComponent, componentProps: { type: 'staffer' } });
  expect(closed.data).toBeUndefined();
  expect(document.querySelector('ion-modal')).toBeNull();
});

it('offers to open a PDF that a phone has saved, and says why it could not save one', async () => {
  const downloads = TestBed.inject(DownloadService);
  files.savePdf.mockResolvedValueOnce('file:///badge.pdf');
  downloads.downloadPdf('JVBERi0=', 'badge');
  await button('Open').click();
  // `downloadPdf` isn't awaited, so the calls are polled. The path to open is the one that
  // `savePdf` returned, not the name that was asked for.
  await expect.poll(() => files.open.mock.calls).toEqual([['file:///badge.pdf']]);
  expect(files.savePdf).toHaveBeenCalledWith('JVBERi0=', 'badge.pdf');

  vi.spyOn(console, 'error').mockReturnValue();
  // Replaced because a real alert would halt the page; its text must include the reason from the
  // error.
  const alert = vi.spyOn(window, 'alert').mockReturnValue();
  files.savePdf.mockRejectedValueOnce(new Error('No space left'));
  downloads.downloadPdf('JVBERi0=', 'badge');
  await expect.poll(() => alert.mock.calls).toEqual([['Error saving file: No space left']]);
});
