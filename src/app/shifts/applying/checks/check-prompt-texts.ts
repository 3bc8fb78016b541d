/*
 * Holds the wording of the dialogs shown while a worker applies for a shift, apart from the code
 * that decides when to show them. Prompts only tell something and go to the popup service as modal
 * options; questions go through CheckPrompts.ask(), which turns the answer into true or false.
 * Both are plain data, so a text can change without touching a check, while a key is used by name
 * elsewhere and has to be renamed there too.
 */
import type { ModalOptions } from '@app/ui/popups/modal-options';
import type { Question } from '@app/ui/page/questions';

/**
 * A navigateRoute names the page where the worker can do what the text asks, such as
 * talent-dashboard/sign-declaration for the declaration; null stands where there is no such page
 * to open. satisfies checks each entry against ModalOptions but keeps the exact keys, so a
 * misspelt checkPrompts entry fails to compile. The parts of a long message are joined with +, so
 * each needs its own space at the break.
 */
export const checkPrompts = {
  pendingApproval: {
    heading: 'Your account is pending approval',
    message: 'Our team is reviewing your profile, once you are approved you will be able to apply for shifts.',
    btn: 'Got it',
    imgURL: 'assets/images/profile.png',
    navigateRoute: 'talent-dashboard/home',
  },
  attestationSaved: {
    heading: 'Attestation accepted.',
    message: 'You can continue applying jobs now',
    btn: 'Ok',
    imgURL: 'assets/images/thumbs-up.png',
    navigateRoute: null,
  },
  attestationRefused: {
    heading: 'VSS Attestation',
    message: "You must attest that you're free of criminal convictions to apply to this position",
    btn: 'Ok',
    imgURL: 'assets/images/profile.png',
    navigateRoute: null,
  },
  waiver: {
    heading: 'Please sign the Waiver of Liability',
    message: 'To be able to apply to this shift, you will need to sign the Waiver of liability.',
    btn: 'Ok',
    imgURL: 'assets/images/profile.png',
    navigateRoute: 'talent-dashboard/hello-sign',
  },
  declaration: {
    heading: 'Please complete the Vulnerable Sector Check Declaration',
    message: 'To continue applying to shifts, please complete the Vulnerable Sector Check Declaration',
    btn: 'Ok',
    imgURL: 'assets/images/notice.png',
    navigateRoute: 'talent-dashboard/sign-declaration',
  },
  singleSite: {
    heading: 'Sorry',
    message:
      'Due to the single site order, you cannot apply for this job. You must isolate for 14 days after your last ' +
      'shift and provide a negative covid test at the end of your isolation period less than 7 days old. If you are ' +
      'fully vaccinated, please upload your supporting documentation as this isolation period may be waived.',
    btn: 'Ok',
    imgURL: 'assets/images/sorry1.png',
    navigateRoute: null,
  },
} satisfies Record<string, ModalOptions>;

/**
 * yes and no are the labels of the two buttons, and what matters to the caller is which one was
 * chosen, not its wording. The attestation's list is one sentence spread over three entries: the
 * first ends in a comma and (a) and (b) complete it, so their order has to stay. The fee message
 * is joined with line breaks, three parts giving three lines, whereas the badge message runs on as
 * a single line.
 */
export const checkQuestions = {
  attestation: {
    heading: 'VSS ATTESTATION',
    message: 'Do you attest to the following?',
    list: [
      'I have not been charged with or convicted of a criminal offence that would preclude me from working with or ' +
        'around a vulnerable person as defined in section 6.3 of the Criminal Records Act (R.S.C. 1985, c. C-47): a ' +
        'person who, because of age, a disability or other circumstances, whether temporary or permanent,',
      '(a) is in a position of dependency on others; or',
      '(b) is otherwise at a greater risk than the general population of being harmed by a person in a position of ' +
        'trust or authority towards them.',
    ],
    yes: 'Yes, you attest',
    no: "No, you don't attest",
  },
  badge: {
    heading: 'Shift requires badge:',
    message:
      'This shift requires a physical badge. Please download the file and have it printed at your local TPH store or ' +
      'a similar service provider. Request laminated cardboard or plastic. Send us a photo via SMS or email once ' +
      'printed along with a receipt.  Please note that any printing costs will be your responsibility, and while we ' +
      'appreciate your efforts, we’re unable to guarantee shift availability. Thank you for your understanding.',
    yes: 'Download',
    no: 'Cancel',
    imgURL: 'assets/images/sorry1.png',
  },
  upload: {
    heading: 'Vulnerable Sector Check Required',
    message: 'Before requesting this shift, please upload valid Vulnerable Sector Check credential',
    yes: 'Upload',
    no: 'Dismiss',
    imgURL: 'assets/images/notice.png',
  },
  policeCheckFee: {
    heading: 'RCMP check required',
    message: [
      'Please note this client required an RCMP check in order to qualify.',
      'There will be a $50 charge that will charged to your next invoice. ',
      "You'll also be emailed a copy, and a badge will appear on your profile. This is a one-time charge.",
    ].join('\n'),
    yes: 'Accept',
    no: 'Reject',
  },
} satisfies Record<string, Question>;
