/*
 * Adds shifts straight to the store instead of playing them through events, which keeps 20,000 of
 * them affordable. Workers are made first and grouped by city, then companies, then one pattern
 * shift for each company. Each crowd shift copies a pattern and gets its own id, skill, times and
 * recipients from the pattern's city. The random draws share one generator, so adding or moving a
 * draw changes the values after it.
 */
import { chance } from '../basics/ids.ts';
import type { Market } from '../store/market.ts';
import { newBusiness, newWorker } from '../rules/new-users.ts';
import { hashPassword } from '../basics/passwords.ts';
import { moveShift, shiftFrom } from '../rules/posted-jobs.ts';
import { addressIn, approvedWorker, type Cast, PASSWORD, skillsOf } from './seed-accounts.ts';
import type { StoredRecipient, StoredShift } from '../store/shift-records.ts';
import { SKILLS } from '../rules/skills.ts';
import type { StoredUser } from '../store/user-records.ts';

const WORKERS = 5000;
const BUSINESSES = 100;
const SHIFTS = 20_000;
const DAY = 86_400;

/** Many workers and shifts, made directly: for measuring how lists hold up. */
export function seedCrowd(market: Market, { business }: Cast): void {
  const next = chance(2027);
  // Relies on next() staying below 1 and on a list that isn't empty; otherwise the result is
  // undefined.
  const pick = <T>(list: readonly T[]): T => list[Math.floor(next() * list.length)];
  // Hashed once for the whole crowd, rather than once for each of the 5,000 workers.
  const password = hashPassword(PASSWORD);
  const skills = Object.values(SKILLS.industries).flatMap((industry) => Object.keys(industry));
  const approved = approvedWorker(market);

  // Each city needs its list up front, because the push below skips a worker whose city has none.
  const workers = new Map<string, StoredUser[]>(SKILLS.cities.map((city) => [city, []]));
  for (let index = 0; index < WORKERS; index++) {
    const city = SKILLS.cities[index % SKILLS.cities.length];
    const email = `crowd-${index}@rostly.example`;
    const name = { email, firstName: 'Robin', lastName: `Crowd${index}`, password };
    const address = addressIn(city, `${index} Crowd Street`, next() / 10, next() / 10);
    const worker = newWorker(market, { ...approved, ...name, address, skills: skillsOf(pick(skills), pick(skills)) });
    workers.get(city)?.push(worker);
  }

  // The cast's business takes the first place, so the loop starts at 1 and the total still comes
  // to 100.
  const companies = [business];
  for (let index = 1; index < BUSINESSES; index++) {
    const city = SKILLS.cities[index % SKILLS.cities.length];
    const name = { email: `company-${index}@rostly.example`, firstName: 'Kim', lastName: `Owner${index}`, password };
    const address = addressIn(city, `${index} Company Road`, next() / 10, next() / 10);
    companies.push(newBusiness(market, { ...name, address }, { name: `Crowd Company ${index}` }));
  }

  const now = market.now();
  // The times here are only a start; moveShift replaces them on each copy.
  const patterns = companies.map(({ user, entity }) => {
    const times = { shiftStartTime: now + DAY, shiftEndTime: now + DAY + 6 * 3600 };
    return shiftFrom({ market, me: user, entity }, { skill: 'bartender', rate: 20 }, times);
  });
  for (let index = 0; index < SHIFTS; index++) {
    const pattern = patterns[index % patterns.length];
    // Whole hours from 30 days back to just under 30 days ahead: a draw of 0.25 gives -15 days, or
    // -360 hours.
    const shiftStartTime = now + Math.floor((next() * 60 - 30) * 24) * 3600;
    const nearby = workers.get(pattern.companyAddress.city ?? '') ?? [];
    const recipients = Array.from({ length: 3 }, (): StoredRecipient => {
      return { staffer: pick(nearby)._id, status: next() < 0.5 ? 'interested' : 'pending', distanceFromShift: 5 };
    });
    // The spread is shallow, so nested values not replaced here are shared by the copies of one
    // pattern. Assignments and care notes get fresh containers for that reason.
    const shift: StoredShift = {
      ...pattern,
      _id: market.newId(now - DAY),
      skill: pick(skills),
      recipients,
      interested: recipients.filter(({ status }) => status === 'interested').map(({ staffer }) => staffer),
      assignments: [],
      careNotes: {},
    };
    // Moved before it is added, so the store receives the shift with its final times.
    moveShift(shift, { shiftStartTime, shiftEndTime: shiftStartTime + 6 * 3600 });
    market.shifts.add(shift);
  }
}
