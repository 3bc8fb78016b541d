/*
 * Walks through a worker's sign-up in a browser, from the first tap to the first application, and
 * then through its side roads: lost answers, a failed quiz, address entry, two devices and rarely
 * visited pages. Two tests create their account, while the others sign in to one that exists,
 * patched first where a special state is needed. The screens are worked by helpers from
 * signing-up.ts and screen.ts; marketplace.dev changes records, approves accounts and arranges
 * refused or lost calls. Patches and arranged failures must come before the page asks for the data
 * or makes the call.
 */
import type { Locator, Page } from '@playwright/test';
import { QUIZ } from '../marketplace/data/quiz-data.ts';
import { mailsTo, open, signIn } from './people.ts';
import { expect, test } from './road.ts';
import { answer, arrived, button, callsTo, go } from './screen.ts';
import {
  PICTURE,
  RESUME,
  acceptTerms,
  applyForTheFirstTime,
  becomeDishwasher,
  beginAsWorker,
  choose,
  describeWork,
  doStep,
  enterCode,
  fillAccount,
  fillPersonalInformation,
  mailedCode,
  nameReferences,
  pickAnswer,
  readIntroduction,
  requestBackgroundCheck,
  row,
  showShoes,
  upload,
} from './signing-up.ts';

/**
 * Both tests that create an account use this address, so neither may find it registered already.
 */
const EMAIL = 'maya@example.com';

/**
 * Limited to the top heading, so the same words in a smaller heading don't pass for having reached
 * the page.
 */
const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { level: 1, name });

// Without an address yet, the home shows what is near the device.
test.use({ permissions: ['geolocation'], geolocation: { latitude: 43.6532, longitude: -79.3832 } });

test('a hospitality worker, from the first tap to approval', async ({ page, marketplace }) => {
  // One limit for all steps together, since the whole sign-up is a single test: four minutes.
  test.setTimeout(240_000);

  await test.step('the account', async () => {
    await beginAsWorker(page);
    await fillAccount(page, 'worker@rostly.example');
    await button(page, 'Sign up').click();
    await answer(page, 'Error', 'Got it!');
    // Only the address is replaced after the error. The rest of the form has to be still filled in
    // for the next press to work.
    await page.getByLabel('E-Mail Address').fill(EMAIL);
    await button(page, 'Sign up').dblclick();

    const code = await mailedCode(marketplace, EMAIL);
    // Recording starts here, before the first code is entered, so that the wrong code can be shown
    // to cause exactly one call.
    const sent = callsTo(page, 'POST', /createUser$/);
    // Picks a code that is certain to be wrong: 000000, unless that happens to be the mailed one,
    // then 111111.
    await enterCode(page, code === '000000' ? '111111' : '000000');
    await answer(page, 'Invalid verification code', 'OK');
    expect(sent).toHaveLength(1);
    await enterCode(page, code);
  });

  await test.step('the introduction', async () => {
    await readIntroduction(page);
    await button(page, 'About Credentials').click();
    await answer(page, 'N95 Mask Fit', 'Got it');
    await button(page, "I'm ready, lets do it").click();
    // The introduction earns no progress, and nothing can be submitted yet.
    await expect(page.getByText(/^0%/)).toBeVisible();
    await expect(button(page, 'Submit for approval')).toBeDisabled();
  });

  await doStep(page, 'Personal information', async () => {
    await expect(page.getByText('Maya', { exact: true })).toBeVisible();
    await fillPersonalInformation(page);
    await expect(page.getByLabel('Enter Suite Number')).toHaveValue('1204');

    await page.getByRole('link', { name: 'terms and conditions' }).click();
    // Waits until the form is really gone. Going back too early would leave from the form itself
    // instead of returning to it.
    await expect(heading(page, 'Personal Information')).toBeHidden();
    await page.goBack();
    // After the trip to the terms only this box is ticked, so the entries made before have to
    // survive leaving the page.
    await page.getByRole('checkbox', { name: /I accept the/ }).check();
    await marketplace.dev('POST /next', { call: 'PUT /api/users/:id', status: 422, text: 'Not just now' });
    await button(page, 'Next').click();
    await answer(page, 'Not just now');
    // The refused save must leave the form as it was: pressing Next again is enough.
    await button(page, 'Next').click();
  });

  await doStep(page, 'Professional information', async () => {
    await describeWork(page);
    // An app that is closed here opens here.
    await page.getByLabel('brief description').blur();
    // A full load throws away what the page held in memory, so the description has to have been
    // kept elsewhere by the time the field lost the focus.
    await page.goto('/');
    await expect(page.getByLabel('brief description')).toHaveValue('Five years in busy kitchens.');
    await button(page, 'Next').click();
  });

  await acceptTerms(page);
  await becomeDishwasher(page);

  await nameReferences(page);
  // Naming the references sends this one a single mail.
  expect(await mailsTo(marketplace, 'rita@mill.example')).toHaveLength(1);

  await showShoes(page);
  await requestBackgroundCheck(page);

  await doStep(page, 'Quiz', async () => {
    for (const index of QUIZ.questions.keys()) {
      // The last argument says whether to pick the right answer. Questions 0 to 3 are answered
      // wrongly and 4 to 11 rightly, which makes 8 of 12, or 67%.
      await pickAnswer(page, index, index >= 4);
      // Leaves for the help page once, halfway through. The six answers given so far must still be
      // there for the score to come out.
      if (index !== 5) continue;
      await page.getByRole('link', { name: 'I need help with this' }).click();
      await expect(heading(page, /independent contractor/)).toBeVisible();
      await button(page, 'Back').click();
    }
    // The attempt is saved, but the worker doesn't hear so.
    await marketplace.dev('POST /next', { call: 'PUT /api/users/:id', lost: 'answer' });
    await button(page, 'Review my answers').dblclick();
    // Two chances remain out of three, so the double click and the lost answer together used up
    // one attempt. The s flag lets the dots match across line breaks.
    await answer(page, /67%.*8 out of 12.*2 more chances/s, 'Try Again');
    await expect(page.getByText('Wrong', { exact: true })).toHaveCount(4);
    // One corrected answer is enough: 9 of 12 is 75%, which passes where 67% didn't. The mark at
    // the question disappears on picking, before the answers are reviewed.
    await pickAnswer(page, 0, true);
    await expect(page.getByText('Wrong', { exact: true })).toHaveCount(3);
    await button(page, 'Review my answers').dblclick();
    await answer(page, 'You have successfully completed the quiz');
  });

  await test.step('the submission and the identity check', async () => {
    // Sets the state of the identity check directly on the record, without going through the check
    // itself.
    await marketplace.dev('PATCH /user', { email: EMAIL, idVerificationStatus: 'PENDING' });
    await marketplace.dev('POST /next', { call: 'POST /api/users/submit-for-approval', lost: 'request' });
    await button(page, 'Submit for approval').click();
    await answer(page, 'No answer');
    // The first request never arrived, so the worker can submit again, and the double click has to
    // end in one success message.
    await button(page, 'Submit for approval').dblclick();
    await answer(page, 'Well done!', 'Start ID verification');
    await expect(page.getByText('Your account is pending approval.')).toBeVisible();
  });

  await test.step('the approval, the waiver and a first application', async () => {
    await marketplace.dev('POST /approve', { email: EMAIL });
    // The approval happened on the server alone. Loading again makes the app fetch the user and
    // leave the sign-up.
    await page.reload();
    await expect(page.locator('app-contractor-header')).toContainText(/Welcome,\s*Maya/);
    await button(page, 'I Accept').click();
    await answer(page, 'Success!');
    // There may be several shifts to apply for, and a click needs a single target.
    await button(page, /^Apply for shift/)
      .first()
      .click();
    await button(page, 'Review').click();
    await page.getByRole('checkbox', { name: /acknowledge/i }).click();
    await button(page, 'Complete').click();
    await answer(page, 'Bulletin has been acknowledge');
    await applyForTheFirstTime(page);
  });
});

test('an account says how its worker heard of us, and outlives a lost answer', async ({ page, marketplace }) => {
  await go(page, 'onboarding-staffer/are-you-ready');
  await page.getByLabel('How did you hear').selectOption('Referred by a friend');
  await button(page, 'Accept').click();
  // This choice needs a name to go with it. Accept doesn't go on without one, and puts the focus
  // where it is missing.
  await expect(page.getByLabel('Please Specify')).toBeFocused();
  await page.getByLabel('Please Specify').fill('Sam');
  await button(page, 'Accept').click();
  await fillAccount(page, EMAIL);
  await button(page, 'Sign up').click();

  // The server does create the account, but the page never hears of it. Telling the worker to try
  // again would meet an address already in use, so the message sends them to the login.
  await marketplace.dev('POST /next', { call: 'POST /api/users/createUser', lost: 'answer' });
  // Set up before the code is entered, because the request may leave as soon as the last digit is
  // in.
  const sent = page.waitForRequest((request) => request.method() === 'POST' && request.url().endsWith('/createUser'));
  await enterCode(page, await mailedCode(marketplace, EMAIL));
  expect((await sent).postDataJSON()).toMatchObject({
    expertise: 'Healthcare',
    sourceOfRostly: { option: 'Referred by a friend', referredBy: 'Sam' },
  });
  await answer(page, 'log in with your e-mail and password');
  // Leaves the app altogether, so the login starts from a fresh load.
  await page.goto('about:blank');
  // Signing in works only if the account was created in spite of the lost answer. The password has
  // to match the one that fillAccount typed.
  await signIn(page, EMAIL, 'Harbour-7');
  await expect(page.getByRole('button', { name: 'Complete my account' })).toBeVisible();
});

test('three failed attempts at the quiz lead to support', async ({ page, marketplace }) => {
  // Gives each question the first of its wrong options as the selected answer, which makes an
  // attempt with no points.
  const questions = QUIZ.questions.map((question) => ({
    ...question,
    selectedAnswer: question.options.find(({ isCorrect }) => !isCorrect),
  }));
  const email = 'newcomer@rostly.example';
  // Two failed attempts are already on record, so the one made in this test is the third and last.
  // The step stored with them makes the quiz open after signing in.
  await marketplace.dev('PATCH /user', {
    email,
    currentNavStep: 'STAFFER_QUIZ',
    quizzes: [{ questions }, { questions }],
  });
  await signIn(page, email);
  // The latest attempt is shown again with its answers, so all twelve are marked and can be sent
  // as they stand.
  await expect(page.getByText('Wrong', { exact: true })).toHaveCount(12);
  await marketplace.dev('POST /next', { call: 'PUT /api/users/:id', status: 422, text: 'No' });
  await button(page, 'Review my answers').click();
  // A save that is refused gives no verdict. The same press has to be repeated before the attempt
  // counts.
  await answer(page, 'Something went wrong, try again', 'OK');
  await button(page, 'Review my answers').click();
  await answer(page, 'You have not passed the quiz', 'Contact support');
  await expect(heading(page, 'Contact Support')).toBeVisible();
  await button(page, 'Next').click();
  await expect(row(page, 'Quiz').getByRole('img', { name: 'Not passed' })).toBeVisible();
});

test('an address is typed, picked, pointed at and found again', async ({ page, context, marketplace }) => {
  const email = 'newcomer@rostly.example';
  // The stored address has a street but no position, which is why the form asks to choose it
  // before showing a map.
  await marketplace.dev('PATCH /user', { email, address: { street: '1 Old Street', type: 'home' } });
  await open(page, 'newcomer', 'onboarding-staffer/onboarding-dashboard');
  const [address, code] = [page.getByLabel('Address*'), page.getByLabel('Postal Code*')];
  const fault = page.getByText('Please select address from the available suggestions.');
  // Clicks and then waits for both the new address and the arrival, so the next action can't hit
  // the page that is being left.
  const visit = async (link: Locator, url: RegExp) => {
    await link.click();
    await expect(page).toHaveURL(url);
    await arrived(page);
  };
  const openStep = () => visit(row(page, 'Personal information'), /personal-information/);
  // A way out of the form and back, used to see whether unsaved entries outlive the visit.
  const readTerms = async () => {
    await visit(page.getByRole('link', { name: 'terms and conditions' }), /privacy-policy/);
    await page.goBack();
    await expect(address).toBeVisible();
  };
  // Sends the event that tells the app it has come back to the foreground.
  const returnToApp = () => page.evaluate(() => document.dispatchEvent(new Event('resume')));

  await test.step('without a network Back leads on, and keeps what was typed', async () => {
    await openStep();
    await expect(page.getByText('To see your address on the map, choose it')).toBeVisible();
    // Cut before typing, so the suggestions for this text can't load.
    await context.setOffline(true);
    await address.fill('12 Sample');
    await expect(page.getByText('The suggestions can’t be loaded right now.')).toBeVisible();
    await visit(page.getByRole('button', { name: 'Back' }).last(), /onboarding-dashboard/);
    await context.setOffline(false);
    await openStep();
    // The typed text is kept although it was neither picked nor saved. It still isn't a valid
    // address, so the message shows as well.
    await expect(address).toHaveValue('12 Sample');
    await expect(fault).toBeVisible();
  });

  await test.step('a suggestion, then the pin', async () => {
    await page.getByLabel('Phone Number').fill('+1 (416) 555-0142');
    // The text is still in the field and the network is back, so focusing it is enough to get
    // suggestions.
    await address.focus();
    await page.getByRole('option', { name: '12 Sample Street' }).click();
    await expect(fault).toHaveCount(0);
    await expect(code).toHaveValue('M5B 2H1');
    const pin = page.getByRole('button', { name: /^Pin/ });
    // The mouse works with positions in the visible window and doesn't scroll by itself, so the
    // pin has to be in view before it is measured.
    await pin.scrollIntoViewIfNeeded();
    const { x, y } = (await pin.boundingBox())!;
    // Takes hold 20 pixels inside the pin's box and drags it 40 pixels to the right and 50 up. The
    // four steps produce moves along the way, as a real drag does.
    await page.mouse.move(x + 20, y + 20);
    await page.mouse.down();
    await page.mouse.move(x + 60, y - 30, { steps: 4 });
    await page.mouse.up();
    // Dropping the pin looks up the address at its new place, so number 12 becomes 14.
    await expect(address).toHaveValue(/^14 Sample Street/);
  });

  await test.step('neither a return to the app nor another visit undoes it', async () => {
    // Returning to the app may fetch the user again. The stored address is older than the one on
    // screen and must not replace it.
    await returnToApp();
    await readTerms();
    await expect(address).toHaveValue(/^14 Sample Street/);
    await choose(page, page.getByRole('button', { name: /^Address Type/ }), 'House');
    await page.getByRole('checkbox').check();
    const saving = page.waitForRequest((call) => call.method() === 'PUT' && call.url().includes('/api/users/'));
    await button(page, 'Next').click();
    // Shows how entries are translated for the server: the phone number loses its blanks and
    // brackets, and House is sent as home.
    expect((await saving).postDataJSON()).toMatchObject({
      phoneNumber: '+14165550142',
      address: {
        street: { formatted_address: expect.stringMatching(/^14 Sample/) },
        code: 'M5B 2H1',
        city: 'Toronto',
        type: 'home',
      },
    });
  });

  await test.step('what has been saved elsewhere since is what the next visit shows', async () => {
    // Reaching the overview means the save is over. A patch made earlier could be overwritten by
    // it.
    await expect(heading(page, 'Your Profile')).toBeVisible();
    await marketplace.dev('PATCH /user', { email, phoneNumber: '+14165550199' });
    await openStep();
    await returnToApp();
    // The entries were saved, so nothing unsaved stands in the way of the newer number. The field
    // shows it without the +1.
    await expect(page.getByLabel('Phone Number')).toHaveValue('4165550199');
    await expect(address).toHaveValue(/^14 Sample Street/);
  });
});

test('where a phone was is nobody’s home, and whoever borrowed it can log out', async ({ page }) => {
  await open(page, 'newcomer', 'onboarding-staffer/onboarding-dashboard');
  await row(page, 'Background Check').click();
  await page.getByRole('link', { name: 'Add your address first' }).click();
  await expect(heading(page, 'Personal Information')).toBeVisible();
  // The device's position is granted to every test here, but it only serves to show what is near.
  // It must not turn up as the worker's address.
  await expect(page.getByLabel('Address*')).toHaveValue('');
  await go(page, 'onboarding-staffer/onboarding-dashboard');
  await button(page, 'Logout').click();
  await expect(page).toHaveURL(/auth\/login/);
});

test('a worker in Houston is asked for American papers, and blocked only when they say so', async ({
  page,
  context,
  marketplace,
}) => {
  const email = 'newcomer@rostly.example';
  const address = { street: '26 Magnolia Drive', city: 'Houston', province: 'Texas', type: 'home' };
  // The province in the record decides which eligibility question the contract page asks, so it is
  // set before the page opens.
  await marketplace.dev('PATCH /user', { email, address });
  await open(page, 'newcomer', 'onboarding-staffer/staffer-contract');
  await expect(page.getByText('legally eligible to work in the United States')).toBeVisible();

  // The policy opens in a page of its own. The wait begins before the click so that page isn't
  // missed.
  const policy = context.waitForEvent('page');
  await page.getByRole('link', { name: 'Anti-harassment' }).click();
  await expect((await policy).getByRole('heading', { name: 'Anti-harassment policy' })).toBeVisible();

  await page.getByRole('radio', { name: 'None' }).check();
  await button(page, 'Accept').click();
  // Choosing None only leads to a warning. Changing the answer there leaves the account usable, as
  // the accepted contract below shows.
  await answer(page, 'this account is blocked for good', 'Change answer');
  await page.getByRole('radio', { name: 'US Passport' }).check();
  await button(page, 'Accept').click();
  await expect(row(page, 'Rostly Terms').getByRole('img', { name: 'Done' })).toBeVisible({ timeout: 90_000 });
});

test('the newest description counts, and one that was typed and not saved is kept', async ({ page, anotherPage }) => {
  const description = (of: Page) => of.getByLabel('brief description');
  const second = await anotherPage();
  // Both devices open the form before either saves, so they start from the same record.
  for (const phone of [page, second]) await open(phone, 'newcomer', 'onboarding-staffer/professional-information');
  await upload(second, RESUME);
  // A resume alone doesn't complete this step, since the description is still missing.
  await expect(button(second, 'Next')).toBeDisabled();

  await description(page).fill('A first try');
  await page.goto('/');
  // The draft lives on the first device only and survives a full load there.
  await expect(description(page)).toHaveValue('A first try');

  await description(second).fill('Five years in busy kitchens.');
  await button(second, 'Next').click();
  // Waits for the save to finish before the first device loads again, or it could still be given
  // the old record.
  await expect(heading(second, 'Your Profile')).toBeVisible();
  await page.reload();
  await go(page, 'onboarding-staffer/professional-information');
  // The saved text is newer than the draft, so it wins over "A first try".
  await expect(description(page)).toHaveValue('Five years in busy kitchens.');
});

test('the pages that only an address leads to', async ({ page, marketplace }) => {
  const email = 'newcomer@rostly.example';
  // An account that stopped at this step is led to the form for personal information.
  await marketplace.dev('PATCH /user', { email, currentNavStep: 'CONFIRM_ADDRESS' });
  await signIn(page, email);
  await expect(heading(page, 'Personal Information')).toBeVisible();

  await go(page, 'onboarding-staffer/add-display-picture');
  await expect(page.getByRole('navigation', { name: 'Tabs' })).toBeVisible();
  await button(page, 'Upload Photo').click();
  // Fills the file input directly, which works without the system's file dialog.
  await page.locator('shared-choose-picture input[type=file]').setInputFiles(PICTURE);
  await expect(heading(page, 'Professional Information')).toBeVisible();
  await page.goBack();
  // After going back, the picture chosen before still counts, so the page can be left without a
  // new one.
  await button(page, 'Save and Continue').click();

  const chooser = page.locator('app-add-resume input[type=file]');
  await chooser.setInputFiles(PICTURE);
  // A picture is turned down because of its format. The next refusal comes from the server, for a
  // file of the right kind.
  await answer(page, 'Invalid file format');
  await marketplace.dev('POST /next', { call: 'POST /api/users/resume', status: 413, text: 'Too large' });
  await chooser.setInputFiles(RESUME);
  await answer(page, 'Too large');
  await expect(button(page, 'Save and Continue')).toBeDisabled();
  // Picks the very same file again, which has to start a new upload after the failed one.
  await chooser.setInputFiles(RESUME);
  await button(page, 'Save and Continue').click();
  await expect(page).toHaveURL(/add-skills-rate/);

  await go(page, 'onboarding-staffer/expertise');
  await page.getByRole('button', { name: "I'm a healthcare worker" }).click();
  await expect(heading(page, 'Your Profile')).toBeVisible();
});

test('a worker who waits for approval has the contract mailed, and is let in once approved', async ({
  page,
  marketplace,
}) => {
  const email = 'pending@rostly.example';
  await signIn(page, email);
  await expect(page.getByText('Your account is pending approval.')).toBeVisible();
  await go(page, 'onboarding-staffer/remaining-steps');
  await expect(page.getByText('Your account is currently awaiting approval.')).toBeVisible();
  // The account may have received mail already, so the check below counts from here: the double
  // click may add only one.
  const before = (await mailsTo(marketplace, email)).length;
  await page.getByRole('button', { name: 'Email Contract' }).dblclick();
  await answer(page, 'Contract successfully sent to email', 'OK');
  expect(await mailsTo(marketplace, email)).toHaveLength(before + 1);
  await marketplace.dev('POST /approve', { email });
  // The page learns of the approval by loading again, and then leads to the dashboard instead of
  // the waiting page.
  await page.reload();
  await expect(page).toHaveURL(/talent-dashboard\/home/);
});
