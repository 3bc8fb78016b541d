/*
 * Draws the shift details body in a real browser page and checks which buttons a worker can press
 * for different shifts, and what happens on pressing Apply before approval. The tests share one
 * helper that builds the component, gives it a worker and a shift, and hands back ways to read the
 * buttons, to swap the shift and to reach the outputs.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { uiTestProviders } from '@testing/providers';
import { ShiftDetailComponent } from './shift-detail-component';
import { shiftOf } from '@testing/shifts';

const approved = {
  _id: 'u1',
  profile_approved: true,
  isSignupProcessComplete: true,
  isPlatformServiceFeeAcknowledged: true,
};
const applied = { isABroadcastRequest: { interestedStaffers: ['u1'] } };
/**
 * The helper's shift asks for a cook, so a bulletin for 'cook' concerns it and one for 'server'
 * doesn't.
 */
const withBulletin = (skill: string) => ({
  entity: {
    name: 'Elm',
    bulletins: [{ _id: 'b1', name: 'Fire', skills: [skill], requires_bulletin_acknowledgment: true }],
  },
});

async function show(shift: object, worker: object = {}) {
  TestBed.configureTestingModule({ providers: uiTestProviders({}) });
  const fixture = TestBed.createComponent(ShiftDetailComponent);
  // Swaps the shift within the same component, so a test can see whether anything of the former
  // one lingers. Later spreads win whole: a changed entity replaces the default one and has to
  // bring its own name.
  const replace = async (changes: object) => {
    const base = {
      _id: 's1',
      skill: 'cook',
      rate: 20,
      shiftStartTime: 1.8e9,
      shiftEndTime: 1.8e9 + 3600,
      canApply: true,
    };
    const records = { entity: { name: 'Elm' }, companyAddress: { street: 'King St' } };
    fixture.componentRef.setInput('jobItem', shiftOf({ ...base, ...records, ...changes }));
    await fixture.whenStable();
  };
  // Both inputs are required, so the worker is set before the first wait draws the template.
  fixture.componentRef.setInput('userData', { ...approved, ...worker });
  await replace(shift);
  // Reads the page afresh at each call and leaves out disabled buttons. Texts are bare translation
  // keys here, so 'HOME_TALENT.UN APPLY' comes out as 'UN APPLY'.
  const buttons = () =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLIonButtonElement>('.actions ion-button')]
      .filter(({ disabled }) => !disabled)
      .map(({ textContent }) => textContent.trim().replace('HOME_TALENT.', ''));
  return { buttons, replace, view: fixture.componentInstance };
}

it.each([
  ['an open shift', {}, ['Decline', 'Apply']],
  ['one that was applied for', applied, ['Decline', 'UN APPLY']],
  ["an outside system's, applied for", { ...applied, alayacareShift: { isTrue: true } }, []],
  ['one that needs training', { canApply: false }, ['Decline', 'Training Required Elm']],
  ['one with a bulletin to acknowledge', withBulletin('cook'), ['Decline']],
  ["one with another skill's bulletin", withBulletin('server'), ['Decline', 'Apply']],
])('offers the right buttons for %s', async (_case, shift, expected) => {
  expect((await show(shift)).buttons()).toEqual(expected);
});

it("forgets one shift's bulletin when another takes its place", async () => {
  const { buttons, replace } = await show(withBulletin('cook'));
  // The default entity has no bulletins, so Apply must come back.
  await replace({ _id: 's2' });
  expect(buttons()).toContain('Apply');
});

it('sends nothing for a worker who waits for approval', async () => {
  const { view } = await show({}, { profile_approved: false });
  const sent = vi.fn();
  view.jobApplied.subscribe(sent);
  await page.getByRole('button', { name: 'HOME_TALENT.APPLY' }).click();
  await expect.element(page.getByText('Your profile is pending approval.')).toBeVisible();
  await page.getByRole('button', { name: 'Dismiss' }).click();
  expect(sent).not.toHaveBeenCalled();
});
