/*
 * Answers the look-ups that screens share, such as settings, skills, places and app versions, and
 * the help calls. Most answers come straight from constants or market.settings and change nothing.
 * The contact form and the test notification are the ones that send something. Calls declared for
 * visitors receive no user, so they can rely only on the path, the query and the market.
 */
import { tellFromTeam } from '../events/notices.ts';
import { keepDocument } from '../store/files.ts';
import type { Calls } from './calls.ts';
import { FAQS } from '../data/faq-data.ts';
import { POLICIES, type PolicyType } from '../data/policy-data.ts';
import { cityOfCode } from '../data/places.ts';
import { need, notFound, refuse } from '../basics/refusal.ts';
import { SKILLS, SUB_SKILLS } from '../rules/skills.ts';

/** Mail from the contact forms goes nowhere else. */
const SUPPORT_MAILBOXES = new Set(['support@rostly.example', 'onboarding@rostly.example', 'operations@rostly.example']);

/** Settings, skills, help: what every screen looks up. */
export function catalogueCalls(calls: Calls): void {
  calls.user('main', 'GET /api/settings', ({ market }) => [market.settings]);

  calls.worker('main', 'GET /api/settings/maxSupportedStafferContractVersion/:version', ({ market, path }) => {
    const current = market.settings.currentPolicyAndContractVersions?.stafferContract ?? 0;
    // The lower of the two versions wins, so an app is never told of a contract newer than it
    // supports: with 3 current, an app at 2 gets 2 and an app at 5 gets 3. A version that is not a
    // number counts as 0.
    const stafferContract = Math.min(current, Number(path['version']) || 0);
    // The settings are copied, since market.settings is shared and must not take on one caller's
    // version.
    return [{ ...market.settings, currentPolicyAndContractVersions: { stafferContract } }];
  });

  calls.visitor('main', 'GET /api/industries/getSkillsByJson', () => SKILLS);

  calls.user('main', 'GET /api/industries/subSkill/list', () => SUB_SKILLS.map((name) => ({ name })));

  calls.business('main', 'GET /api/geocode', ({ query }) => {
    const postalCode = need(query.text('postalCode'), 'postalCode');
    // The position is that of the city belonging to the postal code, not of an address. A code
    // without a city is refused.
    const { latitude, longitude } = cityOfCode(postalCode) ?? notFound();
    return { postalCode, latitude, longitude };
  });

  // The app asks on a phone whether it is too old, and which build to load.
  calls.visitor('main', 'GET /api/appInfo', () => ({ version: { android: '0.0.0', ios: '0.0.0' } }));
  // The build id asked about is sent back as it came, and no update is marked critical.
  calls.visitor('main', 'GET /api/live-updates/:buildId', ({ path }) => ({
    isCritical: false,
    buildId: path['buildId'],
  }));

  helpCalls(calls);
}

function helpCalls(calls: Calls): void {
  calls.user('main', 'GET /api/faqs/:type', ({ path }) => FAQS.filter(({ type }) => type === path['type']));

  calls.user('main', 'POST /api/appInfo/sendContactUsEmail', ({ market, me, sent }) => {
    // The form arrives flat: 'details[subject][email]' is one key with brackets in its name, not a
    // path into nested objects.
    const form = sent.record<Record<string, string>>();
    const to = need(form['details[subject][email]'], 'details[subject][email]');
    // The recipient is chosen by the caller, so only the listed mailboxes are accepted. This runs
    // before an attached file is kept.
    if (!SUPPORT_MAILBOXES.has(to)) refuse(422, 'details[subject][email] is missing or not valid');
    const [file] = sent.files;
    const message = need(form['details[message]'], 'details[message]');
    // The fields are evaluated from top to bottom, so a missing subject refuses before
    // keepDocument stores the file. The link is made absolute with the market's origin because it
    // is read outside the app.
    market.mail({
      to,
      subject: need(form['details[subject][name]'], 'details[subject][name]'),
      text: [`${form['details[name]'] ?? me.firstName} (${me.email}) writes:`, message, file?.name ?? ''].join('\n'),
      links: file ? [new URL(keepDocument(market, file), market.origin).href] : [],
    });
  });

  // Push messages travel through an outside service; here the test arrives among the notifications.
  calls.user('main', 'POST /api/appInfo/testPushNotification/:me', ({ market, me }) => {
    tellFromTeam(market, me._id, 'This is your test notification.');
  });

  calls.visitor('main', 'GET /pages/hrPolicy.html', ({ query }) => {
    const { title, text } = POLICIES[query.text('policyType') as PolicyType] ?? notFound();
    // A plain string would go out as JSON, so the page is wrapped in a Response with its own
    // content type.
    return new Response(
      `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title><body style="font:16px/1.5 sans-serif;max-width:40em;margin:2em auto;padding:0 1em"><h1>${title}</h1>${text.map((paragraph) => `<p>${paragraph}</p>`).join('')}</body></html>`,
      { headers: { 'Content-Type': 'text/html; charset=utf-8' } },
    );
  });
}
