/*
 * Keeps the help texts for both sides of the marketplace and turns them into one flat list of
 * records. The texts are written as nested tuples, so a section's name stands in one place and the
 * order of writing becomes the order number. `entriesOf` unfolds the sections of one audience, and
 * `FAQS` joins the two results once, when the module loads. The answers are plain strings: fees,
 * limits and menu names in them are not read from the code that applies them, so a change there
 * has to be repeated here by hand.
 */
import type { FaqEntry } from '../../src/app/records/faq-entry.ts';

/**
 * Position gives the meaning: the section name first, then its list of pairs, with the question
 * before the answer. Swapping question and answer still compiles, as both are strings, and would
 * show only in the finished records. A section with a single question needs the outer list as
 * well, as the section "Hiring" shows. An empty list is allowed by the type and simply yields no
 * records.
 */
type Section = [section: string, entries: [ques: string, ans: string][]];

/**
 * These become the entries of type "employer". Several answers state amounts that belong together,
 * so they should be changed together. By these texts, cancelling two hours before the start with
 * two confirmed contractors at $20 an hour costs 2 × 3 × 20 = $120 of pay; a fee of 15% adds $18,
 * which makes $138 before tax. The answers also lead the reader through menus by name, such as
 * Billing, Invoices, so a renamed menu item needs a new text here.
 */
const BUSINESS: Section[] = [
  [
    'The Contractors',
    [
      [
        'Who are the contractors?',
        'Independent contractors who choose their own shifts. Each has passed our sign-up, a quiz and a review of references and credentials.',
      ],
      [
        'Can I ask for credentials?',
        'Yes. Name them under Settings, Credential Requirement. Before you hire, look at the approved ones of each applicant under View Credentials.',
      ],
      [
        'What if a contractor does not suit us?',
        'Rate the shift under Previous Rostlies, and block the contractor under Settings, Block Rostlies. You will not be offered to each other again.',
      ],
    ],
  ],
  [
    'Hiring through the app',
    [
      [
        'How do I post a shift?',
        'Open Hire a rostly, then New Broadcast. Choose the position, the day, the times and the rate, and post it. Suitable contractors are told at once.',
      ],
      [
        'How do I choose among applicants?',
        'Under Requests, Open Requests, compare ratings, completed shifts and credentials. Hire as many as you need: who confirms first gets the place.',
      ],
      [
        'Can I post the same shift for several days?',
        'Yes. Under Hire a rostly, New Broadcast takes several dates with Multi Day, and Recurring Shifts a weekly pattern that goes on until you end it.',
      ],
      [
        'Can I hire somebody I know already?',
        'Yes. Direct Hire sends your offer to one contractor alone, and a shift for a team reaches only its members.',
      ],
      [
        'Can I change a shift after posting it?',
        'Yes, with Edit Shift. Everybody hired is told of the change. The rate can go up, not down, and only a recurring shift can get other times.',
      ],
      [
        'Nobody has applied. What can I do?',
        'Raise the rate and send the shift out again, or check that the notes and the times are clear.',
      ],
    ],
  ],
  [
    'Cancelling a shift',
    [
      [
        'How do I cancel a shift?',
        'Open the request and choose Delete Shift. Everybody who was hired or had applied is told.',
      ],
      [
        'Does cancelling cost anything?',
        'Not if you cancel early. Within 3 hours of the start, you are charged 3 hours of work for each confirmed contractor, plus fee and tax.',
      ],
    ],
  ],
  [
    'Payment',
    [
      [
        'When do I get an invoice?',
        'As soon as the hours of a shift are settled. Our fee of 15% and sales tax are added to the pay. Statutory holidays cost half as much again. You find all invoices under Billing, Invoices.',
      ],
      [
        'How do I pay?',
        'With your default card, one invoice or all at once. You add cards and choose the default one under Billing, Credit Cards. Credit in your wallet is taken off new invoices.',
      ],
      [
        'The hours on an invoice are wrong. What now?',
        'Choose File Dispute on the invoice within 48 hours of the shift, or within 5 days if you have no card on file. Our team looks into it and answers by e-mail.',
      ],
    ],
  ],
  [
    'Hiring',
    [['Can I employ a contractor for good?', 'Yes. Write to us through Contact Us first: a placement fee may apply.']],
  ],
];

/**
 * These become the entries of type "staffer". The limits are easiest to check with numbers.
 * Automatic instant pay costs $5.00 for an invoice of exactly $200.00, but 3%, or $9.00, for one
 * of $300.00, while a single invoice of $100.00 costs $3.00. The service fee leaves $97 of a $100
 * shift. A shift at 9:00 can be started from 8:45 until 11:00. The first section name contains
 * curly quotation marks, so code that compares section names has to use the same characters.
 */
const WORKER: Section[] = [
  [
    'Getting “Shift Ready”',
    [
      [
        'What do I need before my first shift?',
        'A complete profile: your details and picture, resume, skills, three references, the signed terms, the background check, the quiz, and the credentials and apparel that your skills ask for.',
      ],
      ['How long does the approval take?', 'Usually two working days. You get a notification and an e-mail.'],
      [
        'I did not pass the quiz. Can I try again?',
        'You have three attempts. After that, contact support and we look at it together.',
      ],
      [
        'What should I wear?',
        'The apparel listed under Settings, Apparel/Equipment, clean and complete. The notes of the shift may ask for more.',
      ],
    ],
  ],
  [
    'Payment',
    [
      [
        'When do I get paid?',
        'Seven days after the shift, or as soon as the business has paid its invoice. Verify your hours first, under Billing, Unverified Hours: “Confirm hours” at the clock-out does not do that yet. If your invoice then offers “Pay now”, press it. There is no fee.',
      ],
      [
        'Can I get paid earlier?',
        'Yes, with instant pay, once you have completed 5 shifts. For a single invoice it costs 3% of the amount. If you switch on Automatic RostlyPay for all of them, it costs $5.00 for an invoice up to $200.00, and 3% above that.',
      ],
      [
        'How do I set up my payments?',
        'Open Billing, then Setup Payments, press Setup e-Transfer and enter the code that we e-mail you. Your e-Transfers go to that address.',
      ],
      [
        'Where do I see what I have earned?',
        'Each shift has an invoice under Billing, Invoices. What has been paid to you waits in the Payment Centre: press Withdraw to have it sent.',
      ],
      [
        'Is there a fee?',
        'A service fee of 3% goes off each shift. The estimated earnings on the shift card are what is left.',
      ],
      ['Are my breaks paid?', 'No. The longer of the planned and the taken break is not paid.'],
      ['What is the shortest time I am paid for?', 'Four hours, even if the business lets you go earlier.'],
      [
        'How do I charge sales tax?',
        'Enter your HST number under Billing, Tax. Once it is approved, the tax is added to your invoices.',
      ],
    ],
  ],
  [
    'Availability',
    [
      [
        'How do I set my availability?',
        'Open Set Availability and switch on the days and hours that suit you, by date or for every week.',
      ],
      [
        'Do I have to take the shifts I am offered?',
        'No. You decide on every shift, and turning one down has no effect on others, except those of the same group.',
      ],
      [
        'Can I work for several businesses on one day?',
        'Yes, as long as the shifts do not overlap and you can get from one to the next in time.',
      ],
    ],
  ],
  [
    'My Shifts',
    [
      [
        'How do I apply for a shift?',
        'Choose Apply for shift on the home page, read the details and apply. The business gets your profile and decides.',
      ],
      [
        'I was hired. Is the place mine?',
        'Only once you have confirmed. Who confirms first gets the place, so answer quickly.',
      ],
      [
        'How do I clock in and out?',
        'Under Shifts, Upcoming shifts, press Start Shift when you begin and Clock-out when you are done. You can start from 15 minutes before the shift until 2 hours after its start.',
      ],
      [
        'I forgot to clock in. What now?',
        'Within 24 hours of the shift, add your hours under Billing, Add Manual Time, or text us if your menu lacks it. Our team checks them with the business, which may cost you $20.',
      ],
      [
        'I cannot make it. How do I cancel?',
        'Until you have confirmed the shift, choose Decline Shift under Shifts, Upcoming shifts. After that, text us at the number under Help as early as you can. Businesses see how many shifts you have cancelled.',
      ],
      [
        'The business changed the shift. Do I still have to go?',
        'You get a notification of new times or a new address. If they do not suit you, text us at the number under Help.',
      ],
    ],
  ],
  [
    'My Profile',
    [
      [
        'How do I change my skills?',
        'Text us at the number under Help, and we change them for you. New skills may need references or credentials.',
      ],
      [
        'How do I add a credential?',
        'Open Edit profile, choose the credential and take a photo or upload a file. We tell you when it is approved.',
      ],
      [
        'What does a business see of me?',
        'Your name, picture, skills, ratings, approved credentials and background check, how far away you live, and your record: shifts, earnings, late arrivals, cancellations and no-shows. Your phone number and e-mail address only after it has hired you.',
      ],
      ['How is my rating worked out?', 'It is the mean of the latest stars that each business has given you.'],
      ['How do I change my e-mail address?', 'Text us at the number under Help, and we change it for you.'],
    ],
  ],
  [
    'App Issues',
    [
      [
        'I get no notifications. What can I do?',
        'Allow notifications for Rostly in the settings of your phone, and in the app under Settings, Notifications. Then send yourself a test under Help.',
      ],
      [
        'The app shows old shifts. What can I do?',
        'Pull the list down to load it again. If that does not help, sign out and in again.',
      ],
      [
        'I have no reception at work. Can I still clock in?',
        'Clocking in needs a connection. Breaks and clocking out do not: the app keeps them with their times, and sends them once you are connected again.',
      ],
      ['I found an error. Whom do I tell?', 'Text us at the number under Help. A picture of the screen helps a lot.'],
    ],
  ],
  [
    'Privacy and Policy',
    [
      [
        'What do you do with my data?',
        'We use it to bring you and the businesses together and to pay you. The privacy policy lists all of it.',
      ],
      [
        'Do you follow where I am?',
        'No. The app asks where you are only when you clock in or out and, until you have given your address, to find shifts near you.',
      ],
      [
        'How do I delete my account?',
        'Write to us under Help, Contact Us. We delete everything that the law does not oblige us to keep.',
      ],
      [
        'May I work for a business outside the app?',
        'A shift that was posted on Rostly stays on Rostly. You are free to take a job with a business, as your agreement says.',
      ],
    ],
  ],
];

/**
 * The inner `map` makes the records of one section and `flatMap` joins the sections without
 * nesting. Numbering starts at 1 in each section: "Cancelling a shift" gives 1 and 2, and the
 * "Payment" section after it begins with 1 again. An `orderNo` therefore identifies an entry only
 * together with its type and section. Adding a question in the middle moves the numbers of those
 * behind it, so the number is a place in the list and not a lasting id.
 */
const entriesOf = (type: FaqEntry['type'], sections: Section[]): FaqEntry[] =>
  sections.flatMap(([section, entries]) =>
    entries.map(([ques, ans], index) => ({ type, ques, ans, section, orderNo: index + 1 })),
  );

/**
 * Employer entries come first, then staffer entries, with sections and questions in the order
 * written above. Both audiences have a section called "Payment", with 3 entries for employers and
 * 8 for staffers, so selecting by section alone would mix 11 answers; the type has to be compared
 * too. The array is built once and shared by whoever imports it, so sorting it in place would
 * change the order for the others as well. Copy it first.
 */
export const FAQS: FaqEntry[] = [...entriesOf('employer', BUSINESS), ...entriesOf('staffer', WORKER)];
