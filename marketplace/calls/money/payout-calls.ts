/*
 * Sets up where a worker's pay goes, by e-transfer or to a card. The e-transfer takes one call
 * with a code sent by e-mail. A card takes three steps: the app gets a token, whose end time is
 * kept in market.money.cardForms; the form's page looks that token up and uses it up; and the page
 * hands the app a card token, which the setup call judges by its last four digits.
 */
import type { Calls } from '../calls.ts';
import { isGoodCode, useUpCode } from '../../events/email-codes.ts';
import { refuse } from '../../basics/refusal.ts';

/**
 * In seconds, like market.now(), to which it is added.
 */
const FORM_LIFETIME = 10 * 60;

/** Where a worker's money goes: to an e-mail address or a card. */
export function payoutCalls(calls: Calls): void {
  calls.worker('main', 'POST /api/berkeleyPayment/e-transfer/setup-with-code', ({ market, me, sent }) => {
    if (!isGoodCode(market, me.email, sent.record<{ code: string }>().code)) {
      refuse(422, { message: 'Invalid verification code' });
    }
    // Comes after the check, so a wrong code is refused before anything is used up or changed.
    useUpCode(market, me.email);
    me.paymentMethod = 'e-transfer';
    me.berkeleyFinancialAccount = { id: '', email: me.email };
    return { message: 'verified' };
  });

  calls.worker('main', 'GET /api/berkeleyPayment/directsend/authtoken', ({ market }) => {
    const token = crypto.randomUUID();
    // What is kept is the moment the form ends, not a duration: a token given out at 1000 holds
    // 1600.
    market.money.cardForms.set(token, market.now() + FORM_LIFETIME);
    return { data: { temp_token: token } };
  });

  calls.visitor('main', 'GET /visa-direct-setup', ({ market, query }) => {
    const token = query.text('authToken') ?? '';
    // A missing or unknown token counts as ended long ago. The page is still served, and reports
    // at once that the time is over.
    const until = market.money.cardForms.get(token) ?? 0;
    // A token opens the form with time on it just once; loading the page again finds no entry and
    // gets zero seconds.
    market.money.cardForms.delete(token);
    // With an end at 1600, opening at 1200 leaves 400 seconds, and opening at 1700 leaves 0
    // instead of -100.
    const left = Math.max(0, until - market.now());
    return new Response(cardForm(left), { headers: { 'Content-Type': 'text/html; charset=utf-8' } });
  });

  calls.worker('main', 'POST /api/berkeleyPayment/directsend/setup', ({ sent }) => {
    const { token } = sent.record<{ token: string }>();
    // Takes exactly the shape the form makes, "card_" and four digits. Anything else, a missing
    // token included, leaves lastDigits undefined and is refused with 422.
    const [, lastDigits] = /^card_(\d{4})$/.exec(token ?? '') ?? [];
    if (!lastDigits) refuse(422, { knownError: true, message: 'This card cannot be used' });
    if (lastDigits === DECLINED) refuse(409, { knownError: true, message: 'This card was declined' });
    // A slow card is accepted all the same; the app just learns that fast payment is not
    // supported: false for "card_0010", true for "card_1234".
    return { supportFastFunds: lastDigits !== SLOW };
  });
}

/** Last digits of cards that try the less happy ends. */
const DECLINED = '0002';
const SLOW = '0010';
/**
 * Cards with this ending don't get as far as the setup call from the form, since the page sends an
 * error in place of a token.
 */
const BROKEN = '0028';

/** Tells the app what became of it: a card token, a failure, or that the time (in seconds) is over. */
const cardForm = (timeLeft: number): string => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>Your payout card</title>
<style>
  body { font: 16px/1.5 sans-serif; max-width: 24em; margin: 2em auto; padding: 0 1em }
  input, button { box-sizing: border-box; width: 100%; font: inherit; padding: .6em; margin: .5em 0 }
</style>
<h1>Your payout card</h1>
<form>
  <label>Card number <input name="number" inputmode="numeric" autocomplete="off" pattern="[0-9 ]{12,23}" required></label>
  <button>Save card</button>
</form>
<p>Any number works here. One ending in ${DECLINED} is declined, in ${SLOW} is slow, in ${BROKEN} breaks this form.</p>
<script>
  // mobileApp is there in the installed app's web view.
  const tell = (message) =>
    window.mobileApp
      ? window.mobileApp.postMessage({ detail: message })
      : (window.opener ?? window.parent).postMessage(message, document.referrer || '*');
  setTimeout(() => tell({ message: 'SESSION_EXPIRED' }), ${timeLeft * 1000});
  document.forms[0].addEventListener('submit', (event) => {
    event.preventDefault();
    const digits = event.target.elements.number.value.replaceAll(' ', '').slice(-4);
    if (digits === '${BROKEN}') tell({ error: true, errorMessage: 'The card could not be read' });
    else tell({ token: 'card_' + digits });
  });
</script>
</html>`;
