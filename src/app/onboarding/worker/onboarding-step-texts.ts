/*
 * Holds the help texts for the sign-up's steps as plain constants.
 * OnBoardingStepService.stepDetails looks one up by key and adds the button label, an empty image
 * and an empty route to make the options of a popup. The keys are a set of their own and not the
 * ProfileStep names: 'references' finds a text, while 'reference' gives undefined. Renaming a key
 * here therefore takes the help away from callers that still pass the old one, and the compiler
 * won't notice, as keys are typed as plain strings.
 */
import type { ModalOptions } from '@app/ui/popups/modal-options';

/**
 * Required makes heading and message mandatory in each entry, even if ModalOptions has them as
 * optional. The Partial around the record below adds undefined to the type of a lookup, so callers
 * have to deal with a key that has no text.
 */
type HelpText = Required<Pick<ModalOptions, 'heading' | 'message'>>;

/** What a worker reads about a step of the sign-up behind its question mark. */
export const stepHelpTexts: Readonly<Partial<Record<string, HelpText>>> = {
  personalInformation: {
    heading: 'Personal Information',
    message:
      'Your Personal information includes your name, email, phone number and address. We use this information to ' +
      'create your account and show you the available shifts in your region.',
  },
  stafferContract: {
    heading: 'Independent Contractor Agreement',
    message:
      'As an Independent Contractor, you can accept or decline shifts as you wish. The Rostly Terms and Professional ' +
      'Addendum protects that relationship. Please read carefully and accept the terms to continue signing up for ' +
      'the Rostly app.',
  },
  professionalInformation: {
    heading: 'Professional Information',
    message:
      ' Your Professional information consists of a headshot or photo of you, your most current CV or Resume, and ' +
      'some background on your professional experience in your own words.',
  },
  skills: {
    heading: 'Skills',
    message:
      'Choose as many skills as you like and include duration of time working within that skill. Depending on the ' +
      'skills you choose, you will be required to upload the required credentials in a separate section within ' +
      'Onboarding.',
  },
  references: {
    heading: 'References',
    message:
      'We require 3(three) references. References can be from the same company/site and may include Personal ' +
      'References if you don’t have professional ones. We will be contacting these people to confirm your experience.',
  },
  certificates: {
    heading: 'Credentials',
    message:
      'Depending on the skills you chose, you may be required to upload credentials, diplomas or attestations so we ' +
      'can confirm your qualifications are current and valid.',
  },
  stafferUniform: {
    heading: 'Apparel/Equipment',
    message:
      'Depending on the skills you chose, you will need to upload equipment or apparel for us to confirm you are ' +
      'ready to work.',
  },
  attestation: {
    heading: 'Healthcare Workers Attestation',
    message:
      'If you signed up for Healthcare, you will need to complete attestations so we can be sure you are up to date ' +
      'with all requirements.',
  },
  backgroundCheck: {
    heading: 'Background Check',
    message:
      'We will need to do a background check before you work your first shift. Enter the information below and we ' +
      'will do the rest.',
  },
};
