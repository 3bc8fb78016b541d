import type { NotificationKey, NotificationType } from '../../src/app/records/notification.ts';
import type { AppSettings } from '../../src/app/records/app-settings.ts';
import { AccountRecords } from './account-records.ts';
import { Clock } from '../basics/clock.ts';
import { IdSource } from '../basics/ids.ts';
import { MoneyRecords } from './money-records.ts';
import { Records } from './records.ts';
import { firstSettings } from '../data/settings.ts';
import type { StoredGroup, StoredShift, StoredTemplate } from './shift-records.ts';
import type { StoredEntity, StoredUser } from './user-records.ts';

export interface StoredNotification {
  _id: string;
  /** Id of the user who gets it. */
  to: string;
  type: NotificationType;
  key?: NotificationKey;
  body: string;
  created: string;
  /** The worker concerned, on both sides. */
  worker?: string;
  shift?: string;
  /** Only on news about the whole group. */
  group?: string;
  /** An offer by broadcast: carries `creator` on the wire. */
  isOffer?: boolean;
  isViewed: boolean;
  isRead: boolean;
}

export interface Mail {
  to: string;
  subject: string;
  text: string;
  /** Paths of the app, such as "#/auth/reset-password/…". */
  links: string[];
  code?: string;
  /** ISO time. */
  sent: string;
}

/** Things that are only written down. */
export interface LogEntry {
  kind: 'disclaimer' | 'training' | 'dispute';
  worker?: string;
  shift?: string;
  entity?: string;
  action?: string;
}

/** What `/__dev/next` prepared for one coming call. */
export interface PreparedFault {
  /** Method and path as declared, or the start of it: "POST /api/tracker/start". */
  call: string;
  status?: number;
  text?: string;
  /** Milliseconds. */
  delay?: number;
  /** "request": never arrives. "answer": is done, but nobody hears of it. */
  lost?: 'request' | 'answer';
  /** For every such call, until `DELETE /__dev/next`. */
  isLasting?: boolean;
}

export interface MarketOptions {
  /** Milliseconds, as `Date.now` gives them. */
  now?: () => number;
  /** Where pictures and documents are served from. */
  origin?: string;
}

/** One marketplace with everything it remembers. */
export class Market {
  readonly clock: Clock;
  readonly origin: string;
  readonly users = new Records<StoredUser, 'email' | 'province' | 'entity'>({
    email: ({ email }) => [email.toLowerCase()],
    province: ({ type, address }) => (type === 'staffer' && address?.province ? [address.province] : []),
    entity: ({ entityId }) => (entityId ? [entityId] : []),
  });
  readonly entities = new Records<StoredEntity>();
  readonly shifts = new Records<StoredShift, 'entity' | 'group' | 'province' | 'applicant' | 'worker' | 'tracker'>({
    entity: ({ entity }) => [entity],
    group: ({ group }) => (group ? [group] : []),
    province: ({ province }) => [province],
    applicant: ({ interested }) => interested,
    worker: ({ assignments }) => assignments.map(({ staffer }) => staffer),
    tracker: ({ assignments }) => assignments.flatMap(({ tracker }) => (tracker ? [tracker._id] : [])),
  });
  readonly groups = new Records<StoredGroup>();
  readonly templates = new Records<StoredTemplate>();
  readonly notifications = new Records<StoredNotification, 'to'>({ to: ({ to }) => [to] });
  readonly accounts = new AccountRecords();
  readonly money = new MoneyRecords();
  readonly mails: Mail[] = [];
  readonly logs: LogEntry[] = [];
  /** "shift:rater:rated". */
  readonly colleagueRatings = new Set<string>();
  /** Served under `/pictures/` and `/files/`, by file name. */
  readonly files = new Map<string, Blob>();
  /** Shifts with somebody booked whose end was not looked at yet. */
  readonly running = new Set<string>();
  settings: AppSettings = firstSettings();
  faults: PreparedFault[] = [];
  readonly #ids = new IdSource();

  constructor({ now = Date.now, origin = 'http://127.0.0.1:4300' }: MarketOptions = {}) {
    this.clock = new Clock(now);
    this.origin = origin;
  }

  newId(created = this.clock.now()): string {
    return this.#ids.next(created);
  }

  now(): number {
    return this.clock.now();
  }

  userByEmail(email: string): StoredUser | undefined {
    return this.users.by('email', email.trim().toLowerCase())[0];
  }

  mail(mail: Omit<Mail, 'sent' | 'links'> & { links?: string[] }): void {
    this.mails.unshift({ links: [], ...mail, sent: this.clock.iso() });
  }
}
