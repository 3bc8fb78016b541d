/*
 * Plays a working day in a browser: confirming shifts, clocking in, breaks, clocking out and
 * settling hours. Most of it asks what happens to a break or a clock-out when the network, the
 * server or the login fails in between: it has to be kept on the device, shown as unsent and
 * delivered later for the same person. Routes and arranged answers decide when the server can be
 * reached, and a second page or a later login shows what it really received. Each test starts with
 * arrive and startClock, or opens a page in between.
 */
import type { Page } from '@playwright/test';
import { enter, signOut, withoutReminders } from './people.ts';
import { expect, keepScripts, test } from './road.ts';
import { answer, answerHeading, button, callsTo, go, modal, press } from './screen.ts';
import { clockIn, clockOut } from './shifts.ts';

test.use({ permissions: ['geolocation'], geolocation: { latitude: 43.65, longitude: -79.38 } });

const clock = (page: Page) => page.getByRole('timer');

/**
 * The heading confirms that the page itself is showing, not just that the address changed.
 */
async function visit(page: Page, address: string, title: string): Promise<void> {
  await go(page, `talent-dashboard/${address}`);
  await expect(page.getByRole('heading', { level: 1, name: title })).toBeVisible();
}

/**
 * Reminders are turned off before entering, so they can't cover the page that the test works on.
 */
async function arrive(page: Page, name: string): Promise<void> {
  await withoutReminders(page);
  await enter(page, name);
}

async function startClock(page: Page): Promise<void> {
  await clockIn(page);
  // Accepts 1 to 59 seconds but not 00:00:00, so the clock has to be seen running.
  await expect(clock(page)).toHaveText(/00:00:(0[1-9]|[1-5]\d)/);
}

test("a worker's day: confirm, clock in, a break without a network, clock out, settle the hours", async ({
  page,
  context,
  anotherPage,
}) => {
  await arrive(page, 'worker');
  await visit(page, 'shifts-confirmation', 'Confirm Your Shifts');
  const waiting = page.locator('app-shift-confirmation-card');
  await expect(waiting).toHaveCount(8);
  await button(page, /^Confirm Shift ./)
    .first()
    .click();
  await expect(waiting).toHaveCount(7);
  await button(page, /^Decline Shift ./)
    .last()
    .click();
  // The last entry covers three shifts, so the question names that number. Going back leaves all
  // seven cards, and declining takes 7 - 3 = 4.
  await answerHeading(page, 'Decline 3 shifts?', 'Go back');
  await expect(waiting).toHaveCount(7);
  await button(page, /^Decline Shift ./)
    .last()
    .click();
  await answerHeading(page, 'Decline 3 shifts?', 'Decline all');
  await expect(waiting).toHaveCount(4);

  await keepScripts(context);
  await startClock(page);
  await context.setOffline(true);
  // The second press must not end the break that the first one began. The other device below still
  // finds the worker on a break.
  await button(page, 'Pause').dblclick({ delay: 80 });
  await expect(page.getByText('Saved on this device, not sent yet')).toBeVisible();
  // The reading at the start of the break is the measure for everything after: it has to stand
  // still across the reload and on the other device.
  const atTheBreak = await clock(page).innerText();

  // The app itself can be fetched again, the server still can't be reached.
  await page.route('**/api/**', (route) => route.abort());
  await context.setOffline(false);
  await page.reload();
  await expect(page.getByText('Saved on this device, not sent yet')).toBeVisible();
  await expect(clock(page)).toHaveText(atTheBreak);
  // Goes offline once more before the server is opened up, so the app sees the network come back
  // at a moment when sending can succeed.
  await context.setOffline(true);
  await page.unroute('**/api/**');
  await context.setOffline(false);
  await expect(page.getByText('Saved on this device, not sent yet')).toHaveCount(0);

  const otherDevice = await anotherPage();
  await arrive(otherDevice, 'worker');
  await visit(otherDevice, 'active-shifts', 'Time Tracker');
  await expect(otherDevice.getByText('On a break')).toBeVisible();
  // The second device knows only what the server has, so the break arrived with its own time and
  // not with the time of sending.
  await expect(clock(otherDevice)).toHaveText(atTheBreak);

  await button(page, 'Resume').click();
  // The clock runs again after the break, from where it stood.
  await expect(clock(page)).not.toHaveText(atTheBreak);
  await clockOut(page);
  await expect(button(page, 'Active shifts')).toBeVisible();

  await visit(page, 'unverified-hours', 'Unverified Hours');
  const unverified = page.locator('app-unverified-hours-card');
  await expect(unverified).toHaveCount(3);
  await button(page, /^Verify hours/)
    .first()
    .click();
  await expect(page.getByText('You are about to log 4:00hours.')).toBeVisible();
  await answerHeading(page, 'Confirm Logged hours', 'Confirm');
  await answerHeading(page, 'Confirmation successful');
  await expect(unverified).toHaveCount(2);

  await visit(page, 'log-hours', 'Add manual time');
  await button(page, /^Add Time/)
    .last()
    .click();
  // A start that is a quarter of an hour later leaves less time to log, here 4:45.
  await press(page.getByRole('group', { name: 'Start' }), '+ 15 min');
  await answerHeading(page, 'Edit Logged Hours', 'Submit');
  await expect(page.getByText('Are you sure you want to confirm hours? (4:45)')).toBeVisible();
  await expect(page.getByText('Manual adjustments may result in a $20 fee')).toBeVisible();
  await answerHeading(page, 'Confirm Logged hours', 'Yes');
  await answerHeading(page, 'Updated manual hours.');
  // The entry now offers to edit its time instead of adding it, so the submission was taken over
  // into the list.
  await expect(button(page, /^Edit Time/)).toBeVisible();
});

test("a nurse's visit: tasks, the care note, and only then the clock-out", async ({ page, marketplace }) => {
  await arrive(page, 'nurse');
  await startClock(page);
  // A visit can't be ended while its care note is unsaved.
  await expect(button(page, 'Clock-out')).toBeDisabled();

  const note = page.getByLabel('Care Notes');
  const text = 'Ate all of the lunch, and we walked to the corner and back. In good spirits, and no pain today.';
  await note.fill('Fine.');
  await button(page, 'Save').click();
  // The short note is refused, while the longer text below is accepted later.
  await answerHeading(page, 'Error');
  await note.fill(text);

  const ticked = page.getByRole('checkbox', { checked: true });
  const completeTask = async () => {
    await button(page, 'Mark as completed').first().click();
    await answerHeading(page, 'Are you sure you want to complete this task?', 'Yes');
  };
  await marketplace.dev('POST /next', { call: 'PUT /api/v2/jobs/:jobId/tasks/complete', status: 409, text: 'No' });
  await completeTask();
  await button(page, 'OK').click();
  // The server refused the task, so it must not be shown as done.
  await expect(ticked).toHaveCount(0);
  await completeTask();
  await answerHeading(page, 'Success', 'Okay');
  await expect(ticked).toHaveCount(1);
  await marketplace.dev('POST /next', { call: 'PUT /api/v2/jobs/:jobId/tasks/complete', lost: 'answer' });
  await completeTask();
  await answerHeading(page, 'No answer');
  // Here the server did complete the task and only its answer was lost. The tick appears all the
  // same, so the count goes to 2.
  await expect(ticked).toHaveCount(2);

  await marketplace.dev('POST /next', { call: 'PUT /api/v2/jobs/:jobId/care-notes', lost: 'request' });
  await button(page, 'Save').click();
  await answerHeading(page, 'No answer');
  await page.reload();
  // The note never reached the server, so after the reload the text comes from the device. That
  // isn't enough for clocking out, which stays disabled until the save succeeds.
  await expect(note).toHaveValue(text);
  await expect(button(page, 'Clock-out')).toBeDisabled();
  await button(page, 'Save').click();
  await answerHeading(page, 'Success', 'Okay');
  await button(page, 'See care notes').click();
  await expect(note).toHaveValue(text);

  await press(page, 'Clock-out');
  await answerHeading(page, 'Are you sure you want to clock out?', 'Yes');
  // The note was saved a moment later: that press tells nothing of the end.
  const hours = modal(page, 'Hours Confirmation!');
  // No break was taken, and the summary says so.
  await expect(hours).toContainText('no breaks');
  await expect(hours).not.toContainText('You pressed');
  await answer(page, 'You are about to log', 'Confirm hours');
  await answerHeading(page, 'Shift ended');
});

test('a sign-out sends an unsent break, and waits no longer than a moment for a silent server', async ({
  page,
  marketplace,
}) => {
  const BREAKS = '**/api/tracker/updateBreaks';
  await arrive(page, 'worker');
  await startClock(page);
  await marketplace.dev('POST /next', { call: 'PUT /api/tracker/updateBreaks', lost: 'request' });
  await button(page, 'Pause').click();
  await expect(page.getByText('Saved on this device, not sent yet')).toBeVisible();

  // The handler neither answers nor aborts, so the request stays open. It does this once, and the
  // next request goes through.
  await page.route(BREAKS, () => undefined, { times: 1 });
  // The sign-out has to send the break and still finish, although no answer ever comes.
  await Promise.all([page.waitForRequest(BREAKS), signOut(page)]);
  await page.reload();
  // The break went unanswered, so it is sent again at the next login. The wait begins together
  // with the login, or the response could be missed.
  await Promise.all([page.waitForResponse(BREAKS), arrive(page, 'worker')]);
  await visit(page, 'active-shifts', 'Time Tracker');
  await expect(page.getByText('On a break')).toBeVisible();
});

test("a clock-out outlasts the logins that come between, and is nobody else's", async ({
  page,
  context,
  marketplace,
}) => {
  const STOP = '**/api/tracker/stop';
  const stops = callsTo(page, 'POST', /tracker\/stop/);
  // Works in two parts, because the action that meets the 401 lies between them: the first
  // arranges it, and the returned function deals with the notice that follows.
  const signedOut = async (call: string) => {
    await marketplace.dev('POST /next', { call, status: 401 });
    return () => answer(page, 'Please log in again', 'OK');
  };
  await arrive(page, 'worker');
  await startClock(page);
  await press(page, 'Clock-out');
  // The question is left open on purpose. The login is lost before the worker answers it.
  await expect(page.getByText('Are you sure you want to clock out?')).toBeVisible();
  const beforeTheAnswers = await signedOut('GET /api/jobs/findUpcomingShiftsForLimitedDays');
  // A short loss of the network makes the app ask for the upcoming shifts again, and that call is
  // the one that meets the 401.
  await context.setOffline(true);
  await context.setOffline(false);
  await beforeTheAnswers();

  await enter(page, 'nurse');
  await visit(page, 'active-shifts', 'Time Tracker');
  // On the same device the nurse is offered her own shift and sees nothing of the worker's
  // clock-out.
  await expect(page.getByText('Start Shift').first()).toBeVisible();
  await signOut(page);

  await enter(page, 'worker');
  await visit(page, 'active-shifts', 'Time Tracker');
  // The time of the first press was kept through the other login.
  await expect(page.getByText(/You pressed Clock-out at \d/)).toBeVisible();
  await press(page, 'Clock-out');
  await answerHeading(page, 'Are you sure you want to clock out?', 'Yes');
  const atTheStop = await signedOut('POST /api/tracker/stop');
  await answer(page, 'You are about to log', 'Confirm hours');
  await atTheStop();

  await enter(page, 'nurse');
  await signOut(page);
  // One call so far, the one that was refused. The nurse's login in between must not send the
  // worker's clock-out.
  expect(stops).toHaveLength(1);
  const sent = page.waitForRequest(STOP);
  // The worker's own login delivers it, without another press.
  await enter(page, 'worker');
  expect((await sent).postDataJSON()).toMatchObject({ hasAddedFromStaffer: false });
  await visit(page, 'active-shifts', 'Time Tracker');
  // Whether more shifts follow depends on the data, so either sign is accepted. Taking the first
  // avoids an error when several match.
  await expect(
    button(page, /^Start Shift/)
      .or(page.getByText('no up-coming shifts'))
      .first(),
  ).toBeVisible();
  await expect(clock(page)).toHaveCount(0);
});

test('a clock-out that is under way shows after a reload, until the server has it', async ({ page }) => {
  const STOP = /\/api\/tracker\/stop$/;
  // The route below reads this variable at each request, so the test can change the state of the
  // line without setting up a new route.
  let line: 'answers' | 'leaves the stop open' | 'is cut' = 'answers';
  await page.route('**/api/**', (route) => {
    if (line === 'is cut') return route.abort();
    // Only the clock-out is left hanging: returning undefined without answering keeps it open,
    // while other calls go on as usual.
    return line === 'answers' || !STOP.test(route.request().url()) ? route.continue() : undefined;
  });
  await arrive(page, 'worker');
  await startClock(page);
  line = 'leaves the stop open';
  await press(page, 'Clock-out');
  await answerHeading(page, 'Are you sure you want to clock out?', 'Yes');
  const pressed = page.waitForRequest(STOP);
  await answer(page, 'You are about to log', 'Confirm hours');
  // The time sent with the first try is kept for comparison with the second.
  const { stopTime } = (await pressed).postDataJSON() as { stopTime: number };

  line = 'is cut';
  await page.reload();
  // With every call cut, this can come only from what the device kept. There is no button to clock
  // out a second time.
  await expect(page.getByText(/Clocked out at \d/)).toBeVisible();
  await expect(button(page, 'Clock-out')).toHaveCount(0);
  line = 'answers';
  const sent = page.waitForRequest(STOP);
  await page.reload();
  // The repeated request carries the original time, so the delay adds nothing to the hours.
  expect((await sent).postDataJSON()).toMatchObject({ stopTime });
  await expect(clock(page)).toHaveCount(0);
});
