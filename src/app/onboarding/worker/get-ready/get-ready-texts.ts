/*
 * Holds the rows of the "Get Ready" page and the contents of their help popups as plain data. The
 * page shows them in array order and hands the tapped item's help to the popup together with its
 * name. The order matters at the end: the quiz must stay last, because its description stops at a
 * comma and the page completes the sentence with a link that it adds to the last row only.
 */
import type { DetailPopupData } from '@app/ui/popups/detail-popup-component';

/**
 * One row and its popup. An item needs either an icon or a picture; the template looks at the icon
 * first, so a picture given beside an icon would not be shown.
 */
export interface GetReadyItem {
  /**
   * Used in four places: the row's title, the popup's heading, the label of the help button
   * ("About References") and the key by which the list is tracked. It has to be unique within the
   * list.
   */
  name: string;
  /**
   * Shown by interpolation, so markup in it would appear as literal text. This is why the link
   * after the quiz's description is in the template and not here.
   */
  description: string;
  /** An icon's class, or else a picture of `assets/images`. */
  icon?: string;
  /**
   * A file name with its extension and without a folder: 'open-document.png' is loaded from
   * assets/images/open-document.png. It is read only when the icon is absent or empty.
   */
  picture?: string;
  /**
   * The page supplies the two omitted fields, so an item that tried to set its own heading or
   * button text would not compile. The remaining fields can be combined as needed: "Professional
   * information" has a message and a list heading, while "Credentials" has list points and no
   * message.
   */
  help: Omit<DetailPopupData, 'heading' | 'btnText'>;
}

/** What an account will need. */
export const getReadyItems: readonly GetReadyItem[] = [
  {
    name: 'Personal information',
    description: 'Full Name, email address, phone number, profile picture and full address',
    icon: 'fa-user',
    help: { message: 'Address should include Unit number, Street Name, City, Province, Postal Code' },
  },
  {
    name: 'Professional information',
    description: 'Updated resume, short description and skills. ',
    icon: 'fa-user-tie',
    help: {
      message: 'Please provide us with some details of your work history and professional background',
      listHead: 'Resume should include Job Title, Facility, Duration of Employment (Dates).',
    },
  },
  {
    name: 'References',
    description: '3 professional references from past relevant jobs',
    icon: 'fa-users',
    help: { message: 'Job Title, Company Name, Contact Person, Contact Email, Contact Phone Number' },
  },
  {
    name: 'Credentials',
    description:
      'Covid 19 test, Proof of vaccination, CPR, Food Service/Safe Certification, Nursing License/Certification, ' +
      'Immunization record, TB resting, Immunization record, N95 (Optional). ',
    picture: 'open-document.png',
    help: {
      listPoints: [
        { head: 'Government ID/Proof of Eligibility' },
        { head: 'Covid 19 Vaccination proof with QR code' },
        {
          head: 'CNO License',
          subHead: 'College Degree/Diploma Healthcare Aide Certification *NACC Certification, OPSWA Certification ',
        },
        { head: 'Healthcare Aide Certification' },
        { head: 'Immunization Record', subHead: 'MMR, Hep B, Varicella, DTap (vaccinations or blood titers)' },
        { head: 'CPR' },
        { head: 'Police Criminal Background Check (RCMP/VSS)', subHead: 'RCMP/VSS completed within the last 6 months' },
        { head: 'N95 Mask Fit', subHead: 'Must have Full Name, type of N95 and expiry date' },
        { head: 'TB Testing', subHead: 'Must be completed within last year or Chest X-Ray ruling out TB reactivity ' },
        { head: 'Food Service/Safe Certification (Hospitality)' },
        {
          head: 'Smart Serve (HoPolice Criminal Background Check)',
          subHead: 'Make sure that your Smart Serve credential is not expired',
        },
      ],
    },
  },
  {
    name: 'Quiz',
    description:
      'We will ask you a few simple questions to make sure you know how Rostly works. If you want to be prepared,',
    picture: 'map-school.png',
    help: {
      message:
        'We want to make sure you understand how the Rostly platform works. This test requires a score of at least 75%.',
    },
  },
];
