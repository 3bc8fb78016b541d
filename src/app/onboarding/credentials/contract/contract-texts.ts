/*
 * Holds the whole wording of the contract as data: an opening, the general terms and an addendum
 * for professionals. The page and the PDF both read these constants, so a change here reaches
 * both. The texts are put together once, when the module is first loaded, and the settings for
 * company name, addresses and mailbox are read at that moment; they must be in place by then. The
 * version constant matters because workers are compared by version and not by wording: without a
 * raise, those who signed the former text still count as having signed the latest.
 */
import { settings } from '@app/core/environment';
import { bold, clause, definition, link, named, paragraph, section } from './contract-blocks';

/** Sample wording: have a lawyer replace it, and raise `LATEST_STAFFER_CONTRACT_VERSION` with every change. */

export const CONTRACT_TITLE = 'Rostly Terms and Professional Addendum';

/**
 * Stands before the numbered sections and has no heading, so it is exported apart from them. It
 * introduces four terms that section 1 does not define again: the platform's name, “Platform”,
 * “Agreement” and “User”. The later sections rely on them, so a term renamed here has to be
 * renamed throughout. The pieces of a paragraph are joined as they stand, which is why the texts
 * around a term carry their own spaces and brackets.
 */
export const preamble = [
  paragraph(
    `${settings.operatingCompanyName} (`,
    named('Rostly'),
    ') runs the web site ',
    link(settings.publicSiteUrl),
    ' and the apps that go with it (together the ',
    named('Platform'),
    '), where businesses and independent professionals find one another.',
  ),
  paragraph(
    'These terms and the addendum that follows them (together the ',
    named('Agreement'),
    ') apply to everybody who opens an account on the Platform or uses it (a ',
    named('User'),
    ' or you).',
  ),
  paragraph(
    'Please read the whole Agreement before you go on. ',
    bold('By accepting it you agree to be bound by every part of it.'),
  ),
];

/**
 * Order and numbers are written by hand, and nothing renumbers them. Other texts refer to them:
 * the definition of “Addendum” names section 15 as the last one before it, and 13.7 lists the
 * sections that survive, so a section added or moved means checking both. The definitions stand in
 * alphabetical order. Lettered items are plain texts, each a paragraph of its own, and belong to
 * the clause before them only by position. The titles of 12.1 and 12.6 carry the weight 'page'.
 * The age of 18 in 2.1 is the same limit that `isOfAge` applies to the date of birth.
 */
const agreement = [
  section(
    '1. Definitions',
    'In this Agreement the following words have these meanings.',
    definition('Account', 'means the profile and the sign-in details through which you use the Platform.'),
    definition('Addendum', 'means the Professional Addendum that follows section 15.'),
    definition('Affiliate', 'means a company that controls a party, is controlled by it or shares its owner.'),
    definition('Applicable Law', 'means the laws and regulations in force where a Shift is worked.'),
    definition('Application', 'means a Professional’s offer to work a Shift.'),
    definition('Background Check', 'means a search of identity and police records by an accredited provider.'),
    definition('Booking', 'means a Shift for which a Client has accepted an Application.'),
    definition('Cancellation', 'means the withdrawal from a Booking by either side.'),
    definition('Claim', 'means any demand, action, loss, fine or cost, reasonable legal fees included.'),
    definition('Client', 'means a business that looks for Contract Services on the Platform.'),
    definition(
      'Confidential Information',
      'means what you learn through the Platform or on a Shift that is not public.',
    ),
    definition('Contract Services', 'means the work that a Professional does for a Client.'),
    definition('Credentials', 'means the licences, certificates and records that qualify a Professional for a Shift.'),
    definition('Dispute', 'means any disagreement between you and Rostly about this Agreement or the Platform.'),
    definition('Feedback', 'means the ratings and comments that Users give one another.'),
    definition('Fees', 'means the amounts that Rostly charges for the Platform Services.'),
    definition('Intellectual Property', 'means copyright, trade marks, patents, trade secrets and similar rights.'),
    definition('Payment Provider', 'means a company that moves money on behalf of Rostly or of Users.'),
    definition('Personal Information', 'means information about a person who can be identified.'),
    definition('Platform Services', 'means the posting, matching, time keeping and invoicing that Rostly provides.'),
    definition(
      'Privacy Policy',
      'means Rostly’s statement on Personal Information, published at ',
      link(settings.privacyPolicyUrl),
      '.',
    ),
    definition('Professional', 'means a self-employed person who offers Contract Services on the Platform.'),
    definition('Rate', 'means the hourly amount agreed for a Shift.'),
    definition('Service Contract', 'means the contract that a Booking makes between a Client and a Professional.'),
    definition('Shift', 'means a period of work that a Client posts, with its place, skill and Rate.'),
    definition('Third-Party Services', 'means products of others that can be reached through the Platform.'),
    definition('Time Record', 'means the start, the end and the breaks recorded for a Shift.'),
    definition('User Content', 'means the texts, pictures and documents that a User puts on the Platform.'),
  ),
  section(
    '2. Registration',
    clause(
      '2.1 Eligibility',
      'You must be at least 18 years old and entitled to work where you offer or buy services.',
    ),
    clause(
      '2.2 Your Account',
      'You may hold one Account. What you enter in it must be true, complete and kept up to date.',
    ),
    clause(
      '2.3 Security',
      'Keep your password to yourself, and tell Rostly at once if somebody else may have used your Account.',
    ),
  ),
  section(
    '3. Permitted Use',
    clause(
      '3.1 Licence',
      'While this Agreement lasts you may use the Platform for its intended purpose. This right is personal and cannot be passed on.',
    ),
    clause('3.2 Restrictions', 'You must not:'),
    '(a) use the Platform for anything unlawful;',
    '(b) pretend to be another person, or let another person use your Account;',
    '(c) upload forged or altered documents;',
    '(d) falsify your location or a Time Record;',
    '(e) harass, threaten or discriminate against anybody;',
    '(f) send advertising or other unwanted messages to Users;',
    '(g) collect data from the Platform by automated means;',
    '(h) copy, resell or take apart the Platform’s software;',
    '(i) introduce harmful code or get around security measures; or',
    '(j) arrange payment for a Booking outside the Platform.',
    clause('3.3 Warranties', 'You promise that:'),
    '(a) you are able to enter into this Agreement;',
    '(b) doing so breaks no duty that you owe to anybody else;',
    '(c) you hold every permit that your activity requires;',
    '(d) you will follow Applicable Law; and',
    '(e) you have not been removed from the Platform before.',
    clause('3.4 Ownership', 'The Platform and its Intellectual Property belong to Rostly and its licensors.'),
    clause(
      '3.5 Monitoring',
      'Rostly may review how the Platform is used in order to keep it safe and to enforce this Agreement.',
    ),
  ),
  section(
    '4. The Platform and Platform Services',
    clause(
      '4.1 A Marketplace',
      'Rostly brings Clients and Professionals together. It does not itself provide Contract Services.',
    ),
    clause(
      '4.2 Service Contracts',
      'Each Booking is a contract between the Client and the Professional, to which Rostly is not a party.',
    ),
    clause(
      '4.3 No Guarantee of Work',
      'Rostly does not promise that any Shift will be posted or any Application accepted.',
    ),
    clause(
      '4.4 Verification',
      'Rostly checks identities and Credentials with reasonable care, but relies on what Users and providers tell it.',
    ),
    clause(
      '4.5 Feedback',
      'Feedback must be honest. Rostly may show it to other Users, and may remove what is abusive.',
    ),
    clause(
      '4.6 Availability',
      'Rostly may change the Platform or interrupt it for maintenance, and gives notice where it reasonably can.',
    ),
  ),
  section(
    '5. User Content',
    clause('5.1 It Stays Yours', 'You keep your rights in your User Content.'),
    clause(
      '5.2 Licence to Rostly',
      'Rostly may store, copy and show your User Content as far as the Platform Services require.',
    ),
    clause('5.3 Your Responsibility', 'Your User Content must be accurate and must not infringe the rights of others.'),
    clause('5.4 Removal', 'Rostly may remove User Content that breaks this Agreement or Applicable Law.'),
    clause('5.5 Suggestions', 'Rostly may use your ideas for improving the Platform without paying for them.'),
  ),
  section(
    '6. Fees and Payment',
    clause(
      '6.1 Fees',
      'The Fees are shown on the Platform before they apply. A change does not affect Bookings already made.',
    ),
    clause('6.2 Payments', 'Payments pass through a Payment Provider. You must keep your payment details correct.'),
    clause('6.3 Taxes', 'Fees do not include sales taxes, which are added where Applicable Law requires it.'),
    clause(
      '6.4 Errors',
      'Report a mistake in an invoice within 30 days. Rostly may correct amounts that were paid or charged in error.',
    ),
  ),
  section(
    '7. Third-Party Services',
    clause(
      '7.1 Their Terms',
      'Third-Party Services, such as maps and Background Checks, are subject to the terms of their providers.',
    ),
    clause('7.2 No Endorsement', 'Rostly does not control Third-Party Services and is not responsible for them.'),
  ),
  section(
    '8. Privacy Policies',
    'Rostly handles Personal Information as the Privacy Policy describes. You may use the Personal Information of others only for the Shift for which you received it.',
  ),
  section(
    '9. Disclaimer',
    'As far as Applicable Law allows, the Platform is provided as it is, without a promise that it will be free of errors or fit for a particular purpose.',
  ),
  section(
    '10. Risk Management',
    clause('10.1 Insurance', 'Each User is responsible for the insurance that its own activity calls for.'),
    clause(
      '10.2 Indirect Loss',
      'Neither you nor Rostly is liable to the other for lost profit or other indirect loss.',
    ),
    clause(
      '10.3 Limit of Liability',
      'Rostly’s liability is limited to the Fees earned on your Bookings in the twelve months before the Claim, except where Applicable Law forbids such a limit.',
    ),
  ),
  section(
    '11. Indemnification',
    'You will compensate Rostly and its Affiliates for Claims of others that result from your breach of this Agreement or your misuse of the Platform.',
  ),
  section(
    '12. Mutual Agreement to Arbitrate Disputes',
    clause(
      '12.1 Arbitration',
      'Where Applicable Law allows it, you and Rostly will settle Disputes before a single arbitrator instead of a court.',
      'page',
    ),
    clause(
      '12.2 Talking First',
      'Before starting an arbitration, a party must describe the Dispute in writing and allow 30 days to resolve it.',
    ),
    clause('12.3 Exceptions', 'This section does not apply to:'),
    '(a) matters that a small claims court can hear;',
    '(b) complaints to a labour, human rights or privacy authority;',
    '(c) urgent orders to protect Intellectual Property or Confidential Information; or',
    '(d) any other matter that by law cannot be arbitrated.',
    clause(
      '12.4 Procedure',
      'The parties choose the arbitrator together. Hearings take place by video or near your home.',
    ),
    clause(
      '12.5 Costs',
      'Rostly pays the arbitrator. Each party pays its own advisers unless the arbitrator decides otherwise.',
    ),
    clause(
      '12.6 Opting Out',
      'You may opt out of this section by writing to Rostly within 30 days of accepting this Agreement, without any disadvantage.',
      'page',
    ),
    clause(
      '12.7 The Award',
      'The award is given in writing, with reasons, and may be enforced in any competent court.',
    ),
  ),
  section(
    '13. Term and Termination',
    clause('13.1 Term', 'This Agreement begins when you accept it and lasts until it is ended under this section.'),
    clause('13.2 Termination by You', 'You may end it at any time by closing your Account.'),
    clause('13.3 Termination by Rostly', 'Rostly may end it with 14 days’ notice, or at once if you:'),
    '(a) seriously or repeatedly break this Agreement;',
    '(b) give false information or documents;',
    '(c) put the safety of another person at risk; or',
    '(d) lose a permit that your activity requires.',
    'Rostly will tell you its reason unless Applicable Law prevents it.',
    clause('13.4 Suspension', 'Rostly may suspend your Account while it looks into a complaint.'),
    clause(
      '13.5 Effect',
      'When this Agreement ends, your right to use the Platform ends and your future Bookings are cancelled.',
    ),
    clause('13.6 Amounts Owed', 'Amounts earned or owed before the end remain payable.'),
    clause('13.7 Survival', 'Sections 5 and 8 to 15 continue to apply afterwards.'),
  ),
  section(
    '14. Amendments',
    'Rostly may propose a new version of this Agreement and will show it to you on the Platform. If you do not accept it, you may close your Account.',
  ),
  section(
    '15. General Provisions',
    clause('15.1 Entire Agreement', 'This Agreement replaces all earlier understandings on its subject.'),
    clause('15.2 Governing Law', 'It is governed by the law of the province or state in which you live.'),
    clause('15.3 Courts', 'The courts of that place decide whatever is not arbitrated.'),
    clause(
      '15.4 Assignment',
      'You may not assign this Agreement. Rostly may assign it to an Affiliate or to a buyer of its business.',
    ),
    clause('15.5 Severability', 'If one provision is invalid, the others stay in force.'),
    clause('15.6 Waiver', 'A party that does not enforce a right does not give it up.'),
    clause(
      '15.7 Notices',
      `Rostly writes to the e-mail address in your Account. You write to ${settings.noticeContactMailbox}.`,
    ),
    clause(
      '15.8 Events Beyond Control',
      'Neither party is liable for a delay caused by events that it cannot reasonably control.',
    ),
    clause('15.9 Relationship', 'Nothing here makes you and Rostly partners, or one the agent of the other.'),
    clause(
      '15.10 Third Parties',
      'Only the parties, and the Affiliates where they are named, have rights under this Agreement.',
    ),
    clause('15.11 Language', 'The parties wish this Agreement to be in English. Headings serve only for reading.'),
    clause('15.12 Electronic Acceptance', 'Accepting on the Platform has the same effect as signing on paper.'),
  ),
];

/**
 * Numbering starts again at 1, so a reference has to say which part it means, as section 11 does
 * with "of this Addendum". That section lists 4, 6, 7 and 8 and must follow any renumbering. By
 * 1.1 this part prevails over the general terms where they differ. In 3.1 the items (i) and (ii)
 * belong under (c) but are equal paragraphs in the data. The titles of 2.3 and 6.4 are bold on the
 * page only. 6.3 is built from two bold runs, because `clause` would leave its text in plain
 * weight.
 */
const addendum = [
  section(
    '1. Permitted Use',
    clause(
      '1.1 Professionals',
      'This Addendum applies when you use the Platform as a Professional. Where it differs from the terms above, it prevails.',
    ),
  ),
  section(
    '2. Contract Services',
    clause('2.1 Your Choice', 'You decide whether, when and where to apply for Shifts. There is no minimum.'),
    clause('2.2 Bookings', 'When a Client accepts your Application, you are bound to work the Shift at its Rate.'),
    clause('2.3 Standard of Work', 'On every Shift you will:', 'page'),
    '(a) arrive on time and fit for work;',
    '(b) work with the skill and care usual in your occupation;',
    '(c) follow the health and safety rules of the site;',
    '(d) treat guests, patients and colleagues with respect; and',
    '(e) protect the Client’s property and Confidential Information.',
    clause('2.4 Equipment', 'You provide your own apparel and tools unless the Shift says otherwise.'),
    clause('2.5 Time Records', 'You clock in and out on the Platform, and report a wrong Time Record without delay.'),
    clause(
      '2.6 Cancellations',
      'Give as much notice of a Cancellation as you can. A late one without a documented reason may incur the fee shown on the Platform.',
    ),
    clause('2.7 Incidents', 'Report any injury or damage on a Shift to the Client and to Rostly within 24 hours.'),
  ),
  section(
    '3. Additional Requirements',
    clause('3.1 Documents', 'Before your first Shift, and later on request, you will provide:'),
    '(a) proof of your identity and of your right to work;',
    '(b) references who can speak to your experience; and',
    '(c) the Credentials that your skills require, including for health care:',
    '(i) a current vulnerable sector check; and',
    '(ii) records of immunization and testing.',
    clause(
      '3.2 Background Checks',
      'You consent to a Background Check, and to its renewal where Applicable Law or a Client requires it.',
    ),
    clause('3.3 Changes', 'Tell Rostly at once if one of your Credentials expires or is restricted or withdrawn.'),
  ),
  section(
    '4. Independent Contractor Relationship',
    'You are in business for yourself and are not an employee of Rostly. You are free to work for others and to use other marketplaces, and you are responsible for your own taxes and contributions.',
  ),
  section(
    '5. Subcontracting',
    'Another person may work a Shift in your place only if that person is an approved Professional and the Client has agreed on the Platform.',
  ),
  section(
    '6. Compensation and Payment',
    clause('6.1 Compensation', 'For each completed Shift you are owed:'),
    '(a) the Rate for the hours in the approved Time Record;',
    '(b) any premium or allowance stated in the Shift; and',
    '(c) sales tax, if you have given Rostly a valid tax number.',
    clause('6.2 Deductions', 'Rostly may deduct from a payment:'),
    '(a) the Fees;',
    '(b) fees for late Cancellations;',
    '(c) amounts paid to you in error; and',
    '(d) amounts that Applicable Law requires it to withhold.',
    paragraph(
      bold('6.3 No Withholding.'),
      bold(' Rostly does not deduct income tax, pension or employment insurance contributions for you.'),
    ),
    clause(
      '6.4 Payment',
      'Rostly invoices the Client in your name and pays you by the method and on the schedule shown in your Account.',
      'page',
    ),
  ),
  section(
    '7. Indemnification by the Professional',
    'You will compensate Rostly and its Affiliates for Claims of others that result from:',
    '(a) your breach of this Addendum;',
    '(b) your breach of a Service Contract;',
    '(c) your negligence or wilful misconduct on a Shift;',
    '(d) injury that you cause to a person;',
    '(e) damage that you cause to property;',
    '(f) false or expired Credentials;',
    '(g) taxes or contributions that you failed to pay;',
    '(h) your misuse of Personal Information or Confidential Information;',
    '(i) the acts of a person who worked in your place; or',
    '(j) your breach of Applicable Law.',
  ),
  section(
    '8. Non-Solicitation and Non-Disparagement',
    clause('8.1 Clients', 'You will not ask a Client to move a Shift posted on the Platform off the Platform.'),
    clause('8.2 Professionals', 'You will not use a Shift to recruit other Professionals for a competing service.'),
    clause('8.3 Fair Statements', 'Neither you nor Rostly will knowingly make false statements that harm the other.'),
    clause(
      '8.4 Your Rights',
      'Nothing here stops you from taking a job, giving honest Feedback or reporting a concern to an authority.',
    ),
  ),
  section(
    '9. Communications',
    'Rostly may contact you about your Account and Shifts by e-mail, text message, telephone and notification. You can change your preferences in the app.',
  ),
  section(
    '10. Termination',
    'This Addendum ends with the Agreement, or earlier when you stop offering Contract Services and tell Rostly so.',
  ),
  section('11. Survival', 'Sections 4, 6, 7 and 8 of this Addendum continue to apply after it has ended.'),
];

/**
 * The reading order of the contract: 15 general sections, a heading without number or paragraphs,
 * then the 11 of the addendum, 27 entries in all. The bare heading separates the two numberings,
 * and its place right after section 15 is what the definition of “Addendum” describes. The
 * preamble is not included, so whoever shows the whole contract has to put it in front, as the
 * page component and `getStafferContent` both do.
 */
export const contractSections = [...agreement, section('Professional Addendum'), ...addendum];
