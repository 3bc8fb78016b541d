/*
 * Drives the care notes of VisitService through saves, lost calls, a sign-out and restarts,
 * against a test marketplace. A shift is started on the device before each test. The tests then
 * type, save or view a note and compare what draftOf gives, often by way of afterRestart, which
 * shows what the device itself had kept.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import { resetAuthStoreAction } from '@app/core/store/auth-actions';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { patientsOf } from '@app/shifts/rules/visit-tasks';
import { ShiftStart } from '@app/shifts/booked/shift-start';
import { StoredShifts } from '@app/shifts/booked/stored-shifts';
import { WorkerDevice } from '@testing/worker-device';
import { VisitService } from './visit-service';

const SAVE = 'PUT /api/v2/jobs/:jobId/care-notes';
const NOTE = 'Ate all of the lunch, and we walked to the corner and back. No pain today.';
let marketplace: TestMarketplace;
let phone: WorkerDevice;
/**
 * Looked up at each call and not held in a variable, as is the shift below, so that a test gets
 * them as they are at that moment.
 */
const visit = () => TestBed.inject(VisitService);
const about = () => [phone.shift, patientsOf(phone.shift)[0]] as const;

/** What the editor holds after a start of the app. */
async function afterRestart(): Promise<string | undefined> {
  await phone.open();
  await visit().recallDraft(...about());
  return visit().draftOf(...about());
}

beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  marketplace = useMarketplace();
  phone = await new WorkerDevice(marketplace, [], 'nurse@rostly.example').setUp();
  await TestBed.inject(ShiftStart).startShift(phone.shift, phone.worker, phone.shift.shiftStartTime);
});
afterEach(async () => {
  await phone.sync();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

// With only the answer lost, the server has the note: saveCareNotes reads it back, finds the same
// text and reports success. With the request lost, the text read back differs, so the error stands
// and the draft stays.
it.each([
  ['request', 'No answer', NOTE],
  ['answer', 'Success', undefined],
])('a care note that loses its %s once stays on the device while the server lacks it', async (lost, told, kept) => {
  visit().setDraft(...about(), NOTE);
  await marketplace.dev('POST /next', { call: SAVE, lost });
  await visit().saveCareNotes(...about(), NOTE);
  expect(phone.shown.at(-1)?.heading).toBe(told);
  expect(await afterRestart()).toBe(kept);

  await visit().saveCareNotes(...about(), NOTE);
  expect(await afterRestart()).toBeUndefined();
  await visit().viewCareNotes(...about());
  expect(visit().draftOf(...about())).toBe(NOTE);
  // The viewed note is the saved one, so its hash equals that of the draft and setDraft stores
  // nothing.
  expect(await afterRestart()).toBeUndefined();
});

it.each([
  [200, '', undefined],
  [200, '{}', undefined],
  [200, 'null', undefined],
  [404, 'There is no note', undefined],
  [500, 'Out of order', NOTE],
])('asked for the note so far, a server says %d "%s": the first one is kept until it is saved', async (...answer) => {
  const [status, text, kept] = answer;
  await marketplace.dev('POST /next', { call: 'GET /api/v2/jobs/:jobId/care-notes', status, text });
  visit().setDraft(...about(), NOTE);
  await visit().saveCareNotes(...about(), NOTE);
  expect(visit().draftOf(...about())).toBe(kept);
  await visit().viewCareNotes(...about());
  // After the 500 the save stopped before it sent anything, so the view finds no note and puts an
  // empty text in place of the draft.
  expect(visit().draftOf(...about())).toBe(kept ? '' : NOTE);
});

it('an unsent care note is gone after a sign-out', async () => {
  visit().setDraft(...about(), NOTE);
  TestBed.inject(Store).dispatch(resetAuthStoreAction());
  await TestBed.inject(StoredShifts).signOut();
  expect(await afterRestart()).toBeUndefined();
});

it('a corrected note takes the place of the one that it was typed over, also after a restart', async () => {
  const corrected = `${NOTE} Some pain in the evening.`.replace('No pain today.', '');
  visit().setDraft(...about(), NOTE);
  await visit().saveCareNotes(...about(), NOTE);
  await visit().viewCareNotes(...about());
  // No saved text is passed, so the draft keeps the hash of NOTE that the view gave it. The save
  // then sees that the server still has that note and replaces it; without the hash it would join
  // the two, as the corrected text doesn't contain NOTE.
  visit().setDraft(...about(), corrected);
  expect(await afterRestart()).toBe(corrected);
  await visit().saveCareNotes(...about(), corrected);
  await visit().viewCareNotes(...about());
  expect(visit().draftOf(...about())).toBe(corrected);
});

it('a note that an earlier version kept comes beside the one that is saved', async () => {
  await visit().saveCareNotes(...about(), NOTE);
  const [shift, patient] = about();
  // A plain string, with no hash of a saved note. The key ends in a colon because keyOf joins a
  // missing task id as an empty part.
  TestBed.inject(LocalStorageService).setSingleKey(`careNote:${shift._id}:${patient.id}:`, 'She slept well.');
  expect(await afterRestart()).toBe('She slept well.');
  await visit().saveCareNotes(...about(), 'She slept well.');
  await visit().viewCareNotes(...about());
  // Nothing says that the text was typed over NOTE, and neither contains the other, so the save
  // joins them, the saved one first.
  expect(visit().draftOf(...about())).toBe(`${NOTE}\n\nShe slept well.`);
});
