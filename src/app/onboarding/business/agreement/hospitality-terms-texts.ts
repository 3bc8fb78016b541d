// A sample text, in English only. What stands between two pairs of asterisks is bold.

export const HOSPITALITY_TITLE = 'Rostly Terms and Hospitality Addendum';
/**
 * A fixed text, not derived from the terms: whoever edits them has to change it by hand. It is
 * shown as it stands, without going through runsOf, so asterisks in it would appear on the page;
 * the component makes the whole line bold instead. The section numbers in the terms below are
 * typed in the same way, and clauses such as 13.6 refer to them, so a section that is inserted or
 * moved means correcting the later headings and those references. The addendum starts again at 1.
 */
export const HOSPITALITY_UPDATED = 'Last Updated 25 November 2022';

/** The introduction has no heading. */
export const hospitalityTerms: readonly { heading: string; paragraphs: readonly string[] }[] = [
  {
    heading: '',
    paragraphs: [
      'Rostly operates an online platform (the **“Platform”**) that connects independent hospitality professionals with businesses that need shifts covered.',
      'This Platform Services Agreement, with its addendum (the **“Agreement”**), sets out the terms on which Rostly provides the Platform and the services offered through it (the **“Platform Services”**).',
      'The Agreement governs every use of the Platform. **By tapping accept, or by using the Platform, you agree to be bound by it as a Professional or as a Client.**',
    ],
  },
  {
    heading: '1. Definitions',
    paragraphs: [
      'In this Agreement the following words have the meanings given here, in the singular and in the plural.',
      '**“Account”** means the registration through which a User reaches the Platform.',
      '**“Addendum”** means the Hospitality Client Addendum that follows these terms.',
      '**“Affiliate”** means a company that controls a party, is controlled by it or is under the same control.',
      '**“Applicable Law”** means the laws and regulations in force where a Shift is worked.',
      '**“Application”** means a Professional’s offer to work a posted Shift.',
      '**“Booking”** means an Application that the Client has accepted, or a direct offer that the Professional has accepted.',
      '**“Business Day”** means a day other than a Saturday, a Sunday or a public holiday at the Venue.',
      '**“Cancellation Fee”** means the amount owed when a Booking is cancelled late.',
      '**“Client”** means a business that uses the Platform to find Professionals.',
      '**“Confidential Information”** means information that is not public and that a reasonable person would keep private.',
      '**“Contract Services”** means the work that a Professional performs for a Client under a Booking.',
      '**“Credential”** means a licence, certificate or record check that a Shift calls for.',
      '**“Fees”** means the Rate, the Service Fee and every other amount due under this Agreement.',
      '**“Hours”** means the time worked on a Shift, less unpaid breaks.',
      '**“Intellectual Property”** means copyright, trade marks, patents, trade secrets and rights like them.',
      '**“Invoice”** means Rostly’s statement of the Fees for one or more Shifts.',
      '**“Outside Provider”** means a company other than Rostly whose service the Platform draws on.',
      '**“Payment Method”** means the card or account that a Client keeps on file.',
      '**“Personal Information”** means information about a person who can be identified.',
      '**“Privacy Policy”** means Rostly’s privacy statement as published on the Platform.',
      '**“Professional”** means an independent contractor who offers services through the Platform.',
      '**“Rate”** means the hourly amount agreed for a Shift.',
      '**“Rating”** means the assessment that one User gives of another after a Shift.',
      '**“Service Fee”** means Rostly’s charge for the Platform Services.',
      '**“Shift”** means a period of work that a Client posts on the Platform.',
      '**“User”** means a Client or a Professional.',
      '**“User Content”** means texts, pictures and documents that a User puts on the Platform.',
      '**“Venue”** means the place at which a Shift is worked.',
    ],
  },
  {
    heading: '2. Registration',
    paragraphs: [
      '**2.1 Eligibility.** You must be of the age of majority and, if you register a business, have the authority to bind it.',
      '**2.2 Accurate details.** You will give true and complete details when you open an Account and keep them up to date.',
      '**2.3 Security.** You will keep your password secret and tell Rostly at once if somebody else may have used your Account.',
    ],
  },
  {
    heading: '3. Permitted Use',
    paragraphs: [
      '**3.1 Licence.** Rostly grants you a personal, revocable right to use the Platform to post, find, work and pay for Shifts.',
      '**3.2 Conduct towards others.** When using the Platform you will not:',
      '(a) pose as another person or business;',
      '(b) post a Shift that you do not intend to fill;',
      '(c) harass, threaten or defame anybody;',
      '(d) discriminate on a ground that Applicable Law prohibits;',
      '(e) record Hours that were not worked;',
      '(f) give or buy a Rating that does not reflect a real Shift;',
      '(g) arrange payment outside the Platform in order to avoid the Fees; or',
      '(h) send advertising that was not asked for.',
      '**3.3 Care of the Platform.** Nor will you:',
      '(a) copy, resell or sublicense any part of the Platform;',
      '(b) take its software apart, except where the law allows it;',
      '(c) collect its data by automated means;',
      '(d) upload code that is meant to do harm;',
      '(e) get around a limit or a security measure;',
      '(f) place an unreasonable load on its servers;',
      '(g) falsify the location of a device; or',
      '(h) use it to build a competing service.',
      '**3.4 Enforcement.** Rostly may look into a suspected breach of this section and limit an Account while it does so.',
    ],
  },
  {
    heading: '4. The Platform and the Platform Services',
    paragraphs: [
      '**4.1 A marketplace.** Rostly introduces Users to one another. It does not itself perform or supervise the Contract Services.',
      '**4.2 Bookings.** A Booking is a contract between the Client and the Professional on the terms shown for the Shift.',
      '**4.3 No guarantee of a match.** Rostly does not promise that a Shift will be filled or that a Professional will be offered work.',
      '**4.4 Checks.** Rostly reviews the Credentials that Professionals upload, but relies on those who issued them for their truth.',
      '**4.5 Availability.** The Platform may be interrupted for maintenance, and its features may change over time.',
      '**4.6 Ownership.** All Intellectual Property in the Platform belongs to Rostly or its licensors.',
    ],
  },
  {
    heading: '5. User Content',
    paragraphs: [
      '**5.1 Your rights.** You keep the ownership of your User Content.',
      '**5.2 Rostly’s licence.** You allow Rostly to store, show and adapt it as far as is needed to run the Platform.',
      '**5.3 Your responsibility.** You confirm that your User Content is lawful and infringes nobody’s rights.',
      '**5.4 Ratings.** Ratings are the opinions of those who give them and may be shown to other Users.',
      '**5.5 Removal.** Rostly may remove User Content that it reasonably believes to breach this Agreement.',
    ],
  },
  {
    heading: '6. Fees and Payment',
    paragraphs: [
      '**6.1 Fees.** Opening an Account is free. The Fees for a Shift are a percentage of its pay.',
      '**6.2 Collection.** Rostly collects the Rate on the Professional’s behalf, and paying Rostly settles what the Client owes the Professional.',
      '**6.3 Taxes.** Fees are stated without sales taxes, which are added where Applicable Law requires it.',
      '**6.4 Changes.** A change of the Service Fee applies only to Shifts posted after it was announced.',
    ],
  },
  {
    heading: '7. Services of Outside Providers',
    paragraphs: [
      '**7.1 Their terms.** Payments, maps and record checks come from Outside Providers, whose own terms apply to them.',
      '**7.2 No endorsement.** Rostly does not control Outside Providers or linked websites and is not answerable for them.',
    ],
  },
  {
    heading: '8. Privacy Policies',
    paragraphs: [
      'Rostly handles Personal Information as the Privacy Policy describes. You will use another User’s Personal Information only for the Shift for which you received it.',
    ],
  },
  {
    heading: '9. Disclaimer',
    paragraphs: [
      'As far as the law allows, the Platform is provided as it is, without a warranty that it is free of faults or fit for a particular purpose, and without a warranty about any User.',
    ],
  },
  {
    heading: '10. Risk Management',
    paragraphs: [
      '**10.1 Insurance.** Each User keeps the insurance that Applicable Law and the nature of its business call for.',
      '**10.2 Indirect loss.** Rostly is not liable for lost profit, lost goodwill or any other indirect loss.',
      '**10.3 Limit.** Rostly’s total liability to you is limited to the Service Fees that you paid in the six months before the claim arose.',
    ],
  },
  {
    heading: '11. Indemnification',
    paragraphs: [
      'You will defend Rostly and its Affiliates against, and compensate them for, claims of others that arise from your breach of this Agreement, your User Content or your unlawful conduct.',
    ],
  },
  {
    heading: '12. Mutual Agreement to Arbitrate Disputes (**“Arbitration Provision”**)',
    paragraphs: [
      '**12.1 Talking first.** Before starting a proceeding, a party will describe the dispute in writing and allow thirty days to settle it.',
      '**12.2 Arbitration.** A dispute that is not settled in this way is decided by one arbitrator, whose award is final.',
      '**12.3 Exceptions.** The Arbitration Provision does not apply to:',
      '(a) a claim that can be brought in a small claims court;',
      '(b) a request for an urgent injunction;',
      '(c) a complaint to a public authority; or',
      '(d) a claim that by law cannot be arbitrated.',
      '**12.4 Procedure.** The hearing takes place in the province or state of the Venue, or by video if both parties agree.',
      '**12.5 Individual claims.** As far as the law allows, claims are brought individually and not on behalf of a class.',
      '**12.6 Costs.** Rostly pays the arbitrator’s fee, unless the arbitrator finds that the claim was frivolous.',
      '**12.7 Opting out.** You may reject the Arbitration Provision by writing to Rostly within thirty days of accepting this Agreement.',
    ],
  },
  {
    heading: '13. Term and Termination',
    paragraphs: [
      '**13.1 Term.** This Agreement begins when you accept it and runs until either party ends it.',
      '**13.2 By you.** You may end it at any time by asking Rostly to close your Account.',
      '**13.3 By Rostly with notice.** Rostly may end it for any reason with fourteen days’ written notice.',
      '**13.4 By Rostly at once.** Rostly may suspend or close an Account without notice if the User:',
      '(a) commits a serious breach of this Agreement;',
      '(b) leaves an Invoice unpaid after a reminder;',
      '(c) endangers the health or safety of another person;',
      '(d) gives false details or a forged Credential;',
      '(e) repeatedly fails to honour Bookings; or',
      '(f) becomes insolvent.',
      '**13.5 Effect.** When the Agreement ends, future Bookings are cancelled and all Fees already earned fall due.',
      '**13.6 What remains.** Sections 5, 6, 9 to 12 and 15 continue to apply afterwards.',
    ],
  },
  {
    heading: '14. Amendments',
    paragraphs: [
      'Rostly may amend this Agreement by showing you the new version on the Platform. It applies from the day you accept it, and not to Shifts worked before that day.',
    ],
  },
  {
    heading: '15. General Provisions',
    paragraphs: [
      '**15.1 Whole agreement.** This Agreement replaces all earlier understandings on its subject.',
      '**15.2 Governing law.** It is governed by the law of the province or state in which the Venue lies.',
      '**15.3 Assignment.** You may not transfer it without Rostly’s consent. Rostly may transfer it to an Affiliate or a successor.',
      '**15.4 Severability.** If a provision cannot be enforced, the others remain in force.',
      '**15.5 Waiver.** A party that does not use a right at once has not given it up.',
      '**15.6 Notices.** Notices are given by e-mail, to the address of the Account or to Rostly’s support address.',
      '**15.7 Events beyond control.** No party is liable for a delay caused by an event that it could not reasonably prevent.',
      '**15.8 No partnership.** Nothing here makes the parties partners, or employer and employee.',
      '**15.9 No rights of others.** Only the parties, and those named in section 11, have rights under this Agreement.',
      '**15.10 Confidentiality.** Each party protects the other’s Confidential Information as it would its own.',
      '**15.11 Language.** The parties have asked for this Agreement to be drawn up in English.',
      '**15.12 Electronic acceptance.** Accepting on the Platform has the same effect as a signature by hand.',
    ],
  },
  {
    heading: 'Hospitality Client Addendum',
    paragraphs: [
      'This Addendum forms part of the Agreement for every Client in the hospitality trade (a **“Hospitality Client”**). Where the two differ, the Addendum prevails.',
    ],
  },
  {
    heading: '1. Permitted Use',
    paragraphs: [
      'The Client will use the Platform only to cover Shifts in its own business and will not hire Professionals out to anybody else.',
    ],
  },
  {
    heading: '2. Contract Services',
    paragraphs: [
      '**2.1 Posting.** The Client describes each Shift truthfully, with its duties, times, Venue, Rate and dress code.',
      '**2.2 Selection.** The Client alone chooses among the applicants, in person or through the hiring rules that it has set.',
      '**2.3 At the Venue.** The Client will:',
      '(a) provide a workplace that is safe and meets Applicable Law;',
      '(b) explain its hazards, exits and house rules before work begins;',
      '(c) supply the equipment that the posting does not ask the Professional to bring;',
      '(d) allow the breaks that Applicable Law prescribes; and',
      '(e) report an injury to Rostly within twenty-four hours.',
      '**2.4 Scope.** The Client will not ask for work that differs materially from the posting.',
      '**2.5 Alcohol.** Before a Professional serves alcohol, the Client satisfies itself that they hold the Credential required at the Venue.',
      '**2.6 Cash and keys.** A Client that entrusts cash, keys or valuables to a Professional does so at its own risk.',
      '**2.7 Longer Shifts.** A Shift is extended only with the Professional’s consent, and the added Hours are paid.',
      '**2.8 Cancellation.** The Client cancels through the Platform. A late cancellation carries the Cancellation Fee shown there.',
      '**2.9 Complaints.** The Client tells Rostly about unsatisfactory Contract Services within two Business Days.',
    ],
  },
  {
    heading: '3. Independent Contractor Relationship',
    paragraphs: [
      'Professionals are in business for themselves. They choose which Shifts to accept and may work for others, and the Client will not treat them as its employees or as Rostly’s.',
    ],
  },
  {
    heading: '4. Subcontracting',
    paragraphs: [
      'A Professional may send a substitute only if the substitute has an approved Account and the Client has agreed to the change on the Platform.',
    ],
  },
  {
    heading: '5. Additional Company Services',
    paragraphs: [
      'Rostly may offer further services, such as reports or help with large events. Their scope and price are agreed in writing beforehand.',
    ],
  },
  {
    heading: '6. Payment',
    paragraphs: [
      '**6.1 Payment Method.** The Client keeps a valid Payment Method on file and authorises Rostly to charge it for Invoices that are due.',
      '**6.2 Invoices.** An Invoice is issued once the Hours are settled and shows:',
      '(a) the Hours at the Rate, with any overtime or holiday pay;',
      '(b) the Service Fee and any allowance offered in the posting; and',
      '(c) the taxes that apply.',
      '**6.3 Minimum.** A Shift is billed for at least the minimum number of Hours shown when it was posted.',
      '**6.4 Disputes.** The Client disputes an Invoice through the Platform, within the time shown there, and pays the part that it does not dispute.',
      '**6.5 Late payment.** While an Invoice is overdue, Rostly may stop the Client from posting Shifts.',
      '**6.6 Gratuities.** Tips that guests leave for a Professional are passed on in full.',
      '**6.7 Credits.** Vouchers and credit notes are set against later Invoices and are not paid out in cash.',
    ],
  },
  {
    heading: '7. Indemnification',
    paragraphs: [
      '**7.1 By the Client.** In addition to section 11 of the Agreement, the Client compensates Rostly for claims that arise from:',
      '(a) the condition of the Venue or its equipment;',
      '(b) food or drink that the Client sells or serves;',
      '(c) the acts of the Client’s own staff or guests; or',
      '(d) the Client’s treating a Professional as its employee.',
    ],
  },
  {
    heading: '8. Non-Solicitation',
    paragraphs: [
      '**8.1 Engaging directly.** For six months after a Professional’s last Shift with it, the Client will engage that Professional only through the Platform.',
      '**8.2 Permanent offers.** The Client may nevertheless offer a permanent position if it tells Rostly first and pays the placement fee then in force.',
      '**8.3 Earlier relationships.** This section does not apply to a Professional who worked for the Client before they met on the Platform.',
    ],
  },
  {
    heading: '9. Survival',
    paragraphs: ['Sections 3, 6, 7 and 8 of this Addendum continue to apply after the Agreement has ended.'],
  },
];
