/*
 * Gives the seeded accounts their paperwork: stored files, certificates, declarations, profiles,
 * referrals, teams, requirements and bulletins. The steps share one market and one cast; some add
 * records to the collections of market.accounts, others write straight into the user and entity
 * objects of the cast. Records point to people by id and to files by name, and colleagues without
 * a role of their own are looked up by first name. Dates are counted from market.now() in Unix
 * seconds, so a paper that expires in 12 days does so whenever the seeding runs.
 */
import type { Certificate } from '../../src/app/records/users/certificate.ts';
import type { Quiz } from '../../src/app/records/users/quiz.ts';
import type { ApparelItems, Bulletin, WorkerReference } from '../../src/app/records/users/user-record.ts';
import { homeDay } from '../basics/dates.ts';
import { VSC } from '../data/credential-data.ts';
import { documentAddress, picturePrefix } from '../store/files.ts';
import type { Market } from '../store/market.ts';
import { pdfOf, readBase64 } from '../basics/pdf.ts';
import { QUIZ } from '../data/quiz-data.ts';
import type { Cast } from './seed-accounts.ts';
import { CARD_PNG, TEXT_DOCX } from './seed-files.ts';
import type { StoredUser } from '../store/user-records.ts';

const DAY = 86_400;
const DOCX = 'application/vnd.openxmlformats-officedocument.wordprocessingml.document';

/** Credentials, declarations, bulletins, teams, referrals and blocked pairs. */
export function seedPapers(market: Market, cast: Cast): void {
  seedFiles(market);
  seedCredentials(market, cast);
  seedDeclarations(market, cast);
  seedProfiles(market, cast);
  seedReferrals(market, cast);
  seedCompany(market, cast);

  // One block in each direction: a worker blocks a business's user, and a business's user blocks a
  // worker. Each assignment replaces the whole list.
  cast.worker.blocked = [cast.hotel.user._id];
  cast.business.user.blocked = [colleague(cast, 'Jon')._id];
}

/**
 * Throws when nobody has that first name, so renaming an account stops the seeding instead of
 * leaving an undefined person in a team or record. Of two namesakes the earlier in `others` wins.
 */
function colleague({ others }: Cast, name: string): StoredUser {
  const found = others.find(({ firstName }) => firstName === name);
  if (!found) throw new Error(`Nobody is called ${name}`);
  return found;
}

/**
 * Certificates, resumes, photos and bulletins repeat these names as plain text to build their
 * addresses, so a file renamed here must be renamed there too.
 */
function seedFiles({ files }: Market): void {
  const add = (name: string, type: string, base64: string) =>
    files.set(name, new Blob([readBase64(base64) ?? ''], { type }));
  add('card.png', 'image/png', CARD_PNG);
  add('letter.docx', DOCX, TEXT_DOCX);
  add('certificate.pdf', 'application/pdf', pdfOf('Certificate', ['The holder has passed the course.']));
  add('resume.pdf', 'application/pdf', pdfOf('Resume', ['Ten years of experience, all of them good ones.']));
  add(
    'bulletin.pdf',
    'application/pdf',
    pdfOf('House rules', [
      'Use the staff entrance and sign in at the desk.',
      'Wash your hands before each task.',
      'Leave your place as you would like to find it.',
    ]),
  );
}

type Paper = [type: string, file: string, more?: Partial<Certificate>];

function seedCredentials(market: Market, cast: Cast): void {
  const now = market.now();
  /** As the app writes a day: its first second. */
  const day = (days: number) => homeDay(now + days * DAY).toUnixInteger();
  // `more` is spread last and so overrides the defaults of an approved paper uploaded 90 days ago.
  // The spread does not merge nested objects: a rejected paper has to give
  // markCertificateAsRejected in full.
  const add = (holder: StoredUser, papers: Paper[]) =>
    papers.forEach(([type, file, more]) =>
      market.accounts.certificates.add({
        _id: market.newId(now - 90 * DAY),
        staffer: holder._id,
        type,
        url: documentAddress(market, file),
        isApprove: true,
        isExpired: false,
        markCertificateAsRejected: { isRejected: false, isDeleted: false },
        uploaded: now - 90 * DAY,
        ...more,
      }),
    );

  // Four states side by side: no expiry date, expiring in 12 days, past its date by 5 days, and
  // rejected with a reason.
  add(cast.worker, [
    ['Smart Serve Certified', 'certificate.pdf'],
    ['Government Issued Photo ID & Eligibility', 'letter.docx', { expiryDate: day(12) }],
    ['CPR', 'certificate.pdf', { expiryDate: day(-5) }],
    [
      'Food Handler Certified',
      'card.png',
      {
        isApprove: false,
        expiryDate: day(400),
        markCertificateAsRejected: { isRejected: true, isDeleted: false, reason: 'The name on the card is cut off' },
      },
    ],
  ]);
  // The N95 paper is neither approved nor rejected: isApprove is turned off while isRejected keeps
  // its default of false.
  add(cast.nurse, [
    ['Nursing License/Certification', 'certificate.pdf', { expiryDate: day(300) }],
    [VSC, 'certificate.pdf', { issueDate: day(-100) }],
    ['CPR', 'card.png', { expiryDate: day(20) }],
    ['Immunization Record', 'certificate.pdf'],
    ['PSW Certificate/Documentation', 'letter.docx'],
    ['COVID-19 Vaccination', 'card.png'],
    ['N95', 'certificate.pdf', { isApprove: false, issueDate: day(-30) }],
  ]);
  add(colleague(cast, 'Eva'), [[VSC, 'certificate.pdf', { issueDate: day(-400) }]]);
  add(colleague(cast, 'Finn'), [['Nursing License/Certification', 'certificate.pdf', { expiryDate: day(200) }]]);
}

function seedDeclarations(market: Market, cast: Cast): void {
  const { accounts } = market;
  const { nurse } = cast;
  const now = market.now();
  const eva = colleague(cast, 'Eva');
  accounts.declarations.set(nurse._id, { vscDeclarationExpiry: now + 200 * DAY });
  // Ran out 20 days ago, while the nurse's declaration lasts another 200 days.
  accounts.declarations.set(eva._id, { vscDeclarationExpiry: now - 20 * DAY });
  accounts.declarations.set(colleague(cast, 'Finn')._id, { byPassVSCFlow: true });
  accounts.badgeRequests.set(eva._id, [{ _id: market.newId(), created: market.clock.iso() }]);
  accounts.pendingSubSkills.set(nurse._id, ['Palliative', 'Vaccinator']);

  // Goes through the users stored by now; one added after this step gets no waiver from it.
  for (const user of market.users.all().filter(({ hasAccessToApplyOnShifts }) => hasAccessToApplyOnShifts)) {
    // Text in milliseconds, hence the factor 1000. The attestation's `signed` further down is text
    // in seconds.
    accounts.waivers.set(user._id, { _id: market.newId(), signed: String((now - 90 * DAY) * 1000) });
  }

  // The values are text, not booleans. The same object stands under several keys of `answers`, so
  // changing it in place would change all of those answers.
  const yes = { value: 'true', reason: null };
  const no = { value: 'false', reason: null };
  const answers = {
    ts1: { value: 'false', reason: 'Not asked for before', details: [] },
    ts2: no,
    ts3: yes,
    eoi1: yes,
    eoi2: yes,
    cac1: yes,
    vsc1: yes,
    covid1: yes,
  };
  accounts.attestations.set(nurse._id, { _id: market.newId(), signed: String(now - 80 * DAY), answers });
}

/**
 * `index` has to be a single digit, because it is the last of the phone number's ten. The mail
 * name is the first word of contactPerson in lower case.
 */
const reference = (index: number, contactPerson: string, companyName: string, skill: string): WorkerReference => ({
  index,
  referenceType: 'professional',
  skill,
  companyName,
  contactPerson,
  location: '1 Former Street, Toronto',
  unitNumber: '',
  subSkill: '',
  companyEmail: `${contactPerson.split(' ')[0].toLowerCase()}@former.example`,
  phoneNumber: `416555030${index}`,
  relation: '',
  startDate: 'May 1st 2019',
  endDate: 'June 30th 2022',
  isCurrentlyWorking: false,
  isHCSkill: false,
});

/** An attempt with that many right answers. */
function attempt(score: number): Quiz {
  // The comparison with `score` is made first: questions before that position look for an option
  // with isCorrect true, the others for one with false. With a score of 7, positions 0 to 6 get
  // the right option and the rest their first wrong one.
  const questions = QUIZ.questions.map((question, index) => ({
    ...question,
    selectedAnswer: question.options.find(({ isCorrect }) => isCorrect === index < score),
  }));
  // Rounded before it is compared with the pass mark of 75, so 74.5 would pass. Of 12 questions,
  // for example, 9 right give 75 and pass, while 8 give 67 and fail.
  const percentage = Math.round((score / questions.length) * 100);
  return { ...QUIZ, questions, lastQuestionIndex: 12, score, percentage, isSuccessful: percentage >= 75 };
}

function seedProfiles(market: Market, { worker, nurse, pending }: Cast): void {
  const photo = { url: `${picturePrefix(market.origin)}card.png` };
  // Keeps the item ids and gives each item the same photo and a pass. The items are copied, and a
  // user without any gets an empty object.
  const photographed = (items: ApparelItems = {}): ApparelItems =>
    Object.fromEntries(Object.entries(items).map(([id, item]) => [id, { ...item, url: photo, status: 'pass' }]));

  for (const user of [worker, nurse, pending]) {
    user.resumeUrl = { name: `${user.firstName} ${user.lastName}.pdf`, url: documentAddress(market, 'resume.pdf') };
    user.certnApplicantId = market.newId();
    user.references = [
      reference(0, 'Rita Former', 'The Old Mill', user.skills?.[0]?.name ?? ''),
      reference(1, 'Tom Earlier', 'Corner House', user.skills?.[0]?.name ?? ''),
      reference(2, 'Uma Before', 'Harvest Hall', user.skills?.[1]?.name ?? ''),
    ];
    user.quizzes = user === worker ? [attempt(7), attempt(11)] : [attempt(10)];
    user.uniformPictureBOH = photographed(user.uniformPictureBOH);
    user.uniformPictureFOH = photographed(user.uniformPictureFOH);
    user.uniformPictureGeneral = photographed(user.uniformPictureGeneral);
  }
  // Has to follow the loop, which sets every item to pass. The worker's items must include both
  // keys, since setting a status on a missing one throws.
  if (worker.uniformPictureFOH) {
    worker.uniformPictureFOH['black_shirt'].status = 'fail';
    worker.uniformPictureFOH['black_pants'].status = 'pending';
  }
}

function seedReferrals(market: Market, cast: Cast): void {
  const ben = colleague(cast, 'Ben');
  const invited = [
    { displayName: 'Ben Stone', email: ben.email, status: 'Registered', code: 'fr1end', registered: ben._id },
    { displayName: 'Olga Outside', email: 'olga@elsewhere.example', status: 'Invite sent', code: 'fr2end' },
    { displayName: 'Paul Perhaps', phoneNumber: '4165550402', status: 'pending', code: 'fr3end' },
  ];
  for (const friend of invited) {
    market.accounts.referrals.add({ _id: market.newId(), staffer: cast.worker._id, ...friend });
  }
}

function seedCompany(market: Market, cast: Cast): void {
  const { teams, requirements } = market.accounts;
  const { worker, nurse, business, homecare } = cast;
  // Teams keep the ids of their members, not the user objects.
  const team = (entityId: string, name: string, code: string, members: StoredUser[]) =>
    teams.add({ _id: market.newId(), entityId, name, code, staffers: members.map(({ _id }) => _id) });
  team(business.entity._id, 'Friday crew', 'FRDY24', [worker, colleague(cast, 'Ada'), colleague(cast, 'Ben')]);
  team(business.entity._id, 'Summer terrace', 'SUMR25', [colleague(cast, 'Cleo'), colleague(cast, 'Gus')]);
  team(homecare.entity._id, 'Morning visits', 'MRNG26', [nurse, colleague(cast, 'Eva')]);

  const requirement = (entityId: string, type: string, issuerCompany = '', referenceNumber: string[] = []) =>
    requirements.add({ _id: market.newId(), entityId, type, issuerCompany, referenceNumber });
  requirement(business.entity._id, 'Smart Serve Certified');
  requirement(homecare.entity._id, VSC);
  requirement(homecare.entity._id, 'N95', '3M', ['1860', '1870+']);

  // bulletinsFor is a constant defined further down. That works because this function is called
  // only after the whole module has been evaluated.
  business.entity.bulletins = bulletinsFor(market, ['dishwasher'], '4');
  homecare.entity.bulletins = bulletinsFor(market, ['personal support worker'], '5');
}

/** One to acknowledge, one to watch, one that is built for the worker's role. */
const bulletinsFor = (market: Market, skills: string[], digit: string): Bulletin[] => {
  // Fixed ids instead of new ones. The digit keeps the two companies' bulletins apart: '4' with 2
  // ends in 402, '5' with 2 in 502.
  const id = (last: number) => `65f0a1000000000000000${digit}0${last}`;
  const secure_url = documentAddress(market, 'bulletin.pdf');
  return [
    { _id: id(1), name: 'House rules', type: 'pdf', secure_url, skills, requires_bulletin_acknowledgment: true },
    { _id: id(2), name: 'Welcome', type: 'video-url', url: 'https://videos.rostly.example/welcome', skills },
    { _id: id(3), name: 'Your tasks', type: 'pdf', secure_url, skills, is_template: true },
  ];
};
