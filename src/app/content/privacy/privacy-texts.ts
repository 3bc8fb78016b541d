/*
 * Holds every wording of the privacy statement as a pair, English first and French second. The
 * order of the entries has no effect on the page: the table of topics and the component's template
 * decide where a key appears, and a text that neither names is not shown. Some entries are pieces
 * of one sentence. The template adds the spaces and commas between `para1-a`, `we`, `our`, `or`
 * and `us`, giving “called “we”, “our”, or “us” here”, so the pieces carry no outer spaces. The
 * items of `consent-para-2d` carry their own semicolons and “and”, which must be adjusted when one
 * is added or moved.
 */
import type { Bilingual } from '@app/core/text/bilingual';

/** `PRIVACY_AGGREMENT.PARTS`. A sample text. */
export const privacyParts = {
  'para1-a': ['Rostly Inc., called', 'Rostly Inc., désignée par'],
  we: ['“we”', '« nous »'],
  our: ['“our”', '« notre »'],
  or: ['or', 'ou'],
  us: ['“us”', '« nos »'],
  'para1-a-1': ['here, respects your privacy. This', 'ci-après, respecte votre vie privée. La présente'],
  'Privacy Statement': ['“Privacy Statement”', '« Déclaration de confidentialité »'],
  'para1-a-2': [
    'explains what we know about you, why, and what you can do about it.',
    'explique ce que nous savons de vous, pourquoi, et ce que vous pouvez y faire.',
  ],
  'para2-a': [
    'It applies to our app, our website and every other contact that workers, businesses and visitors have with us.',
    'Elle s’applique à notre application, à notre site et à tout autre contact que les travailleurs, les entreprises et les visiteurs ont avec nous.',
  ],
  'INTRODUCTION-DEFINITIONS-AND-BASIC-CONCEPTS': ['Updates to this statement', 'Mises à jour de la déclaration'],
  'intro-para1-a': [
    'We revise this statement when our services or the law change. The version in the app is always the one in force.',
    'Nous révisons cette déclaration lorsque nos services ou la loi changent. La version de l’application est toujours celle en vigueur.',
  ],
  'personal-info-para-1a': [
    'We tell you of an important change before it applies, and ask for your consent again where the law requires it.',
    'Nous vous avisons de tout changement important avant qu’il s’applique et redemandons votre consentement si la loi l’exige.',
  ],
  CONSENT: ['Contents', 'Sommaire'],
  'consent-para-1a': ['This statement covers the following topics:', 'Cette déclaration traite des sujets suivants :'],
  'consent-para-2a': ['What personal information is', 'Ce qu’est un renseignement personnel'],
  'consent-para-2b': ['Your consent', 'Votre consentement'],
  'consent-para-2c': ['What we collect', 'Ce que nous recueillons'],
  'consent-para-2d': ['How we use it', 'L’usage que nous en faisons'],
  'consent-para-2e': ['With whom we share it', 'À qui nous le communiquons'],
  'consent-para-2f': ['Opting out of marketing messages', 'Refuser les messages promotionnels'],
  'consent-para-2g': ['How long we keep it', 'Durée de conservation'],
  'consent-para-2h': ['How we protect it', 'Comment nous le protégeons'],
  'consent-para-2i': ['Access and correction', 'Accès et rectification'],
  'consent-para-2j': ['Storage outside your country', 'Conservation à l’étranger'],
  'consent-para-2k': ['Other parties’ sites and services', 'Sites et services de tiers'],
  'consent-para-2l': ['Children’s information', 'Renseignements sur les enfants'],
  'consent-para-2m': ['How to reach us', 'Nous joindre'],
  'consent-para-2a-detail-1': [
    'Personal information is any information about a person who can be identified, such as a name, an address or a photo.',
    'Un renseignement personnel est tout renseignement sur une personne identifiable, comme un nom, une adresse ou une photo.',
  ],
  'consent-para-2a-detail-2': [
    'Business contact details that we use only to reach you at work are not treated as personal information where the law says so.',
    'Les coordonnées professionnelles qui ne servent qu’à vous joindre au travail n’en sont pas lorsque la loi le prévoit.',
  ],
  'consent-para-2a-detail-3': [
    'Neither are figures that have been combined or altered so that nobody can be recognised in them.',
    'Il en va de même des données regroupées ou modifiées de sorte que personne n’y soit reconnaissable.',
  ],
  'consent-para-2b-detail-1': [
    'We collect, use and disclose your information with your consent, or where the law allows it without.',
    'Nous recueillons, utilisons et communiquons vos renseignements avec votre consentement, ou sans lui lorsque la loi le permet.',
  ],
  'consent-para-2b-detail-2': [
    'For sensitive information, such as a record check or a health record, we ask you expressly.',
    'Pour les renseignements sensibles, comme une vérification d’antécédents ou un dossier de santé, nous vous le demandons expressément.',
  ],
  'consent-para-2b-detail-3': [
    'If you give us details of somebody else, such as a reference, you confirm that they have agreed.',
    'Si vous nous donnez les coordonnées d’autrui, par exemple d’une référence, vous confirmez avoir son accord.',
  ],
  'consent-para-2b-detail-4': [
    'You may withdraw your consent at any time. We may then be unable to offer you some services.',
    'Vous pouvez retirer votre consentement en tout temps. Certains services pourraient alors ne plus vous être offerts.',
  ],
  'consent-para-2c-detail-1': [
    'What we collect depends on how you deal with us:',
    'Ce que nous recueillons dépend de vos rapports avec nous :',
  ],
  'consent-para-2c-detail-2': ['In the app and its services', 'Dans l’application et ses services'],
  'consent-para-2c-detail-2-1a': [
    'Your account: name, e-mail address, phone number, address and picture.',
    'Votre compte : nom, courriel, téléphone, adresse et photo.',
  ],
  'consent-para-2c-detail-2-1b': [
    'Your qualifications: skills, resume, references, credentials and record checks.',
    'Vos qualifications : compétences, CV, références, titres et vérifications.',
  ],
  'consent-para-2c-detail-2-1c': [
    'Your shifts: applications, hours, ratings and, where a business asks for it, your location when you clock in or out.',
    'Vos quarts : candidatures, heures, notes et, si l’entreprise le demande, votre position au pointage.',
  ],
  'consent-para-2c-detail-2-1d': [
    'Your payments: invoices, tax number and the account or card that you use.',
    'Vos paiements : factures, numéro de taxe et compte ou carte utilisés.',
  ],
  'consent-para-2c-detail-3': ['On the website', 'Sur le site'],
  'consent-para-2c-detail-3-1a': [
    'The pages that you open at www.rostly.example, and when.',
    'Les pages que vous ouvrez sur www.rostly.example, et à quel moment.',
  ],
  'consent-para-2c-detail-3-1b': [
    'Your IP address and the kind of browser and device.',
    'Votre adresse IP et le type de navigateur et d’appareil.',
  ],
  'consent-para-2c-detail-3-1c': [
    'Cookies that keep you signed in and remember your language.',
    'Les témoins qui vous gardent connecté et retiennent votre langue.',
  ],
  'consent-para-2c-detail-4': ['In other contacts', 'Lors d’autres contacts'],
  'consent-para-2c-detail-4-1a': [
    'What you tell us by e-mail, text message, chat or phone.',
    'Ce que vous nous dites par courriel, texto, clavardage ou téléphone.',
  ],
  'consent-para-2d-detail-1': ['We use your information to:', 'Nous utilisons vos renseignements pour :'],
  'consent-para-2d-detail-2': [
    'run the marketplace, which means to:',
    'faire fonctionner la plateforme, c’est-à-dire :',
  ],
  'consent-para-2d-detail-2-1a': ['open and keep your account;', 'ouvrir et tenir votre compte;'],
  'consent-para-2d-detail-2-1b': ['match shifts with workers;', 'jumeler quarts et travailleurs;'],
  'consent-para-2d-detail-2-1c': ['record the hours worked;', 'consigner les heures travaillées;'],
  'consent-para-2d-detail-2-1d': ['issue invoices and make payments;', 'émettre les factures et faire les paiements;'],
  'consent-para-2d-detail-3': ['confirm identities and credentials;', 'confirmer les identités et les titres;'],
  'consent-para-2d-detail-4': ['send you notices about your shifts;', 'vous envoyer des avis sur vos quarts;'],
  'consent-para-2d-detail-5': ['answer your questions;', 'répondre à vos questions;'],
  'consent-para-2d-detail-6': ['settle disputes between users;', 'régler les différends entre utilisateurs;'],
  'consent-para-2d-detail-7': ['detect fraud and abuse;', 'déceler la fraude et les abus;'],
  'consent-para-2d-detail-8': ['find and mend faults in the app;', 'trouver et corriger les défauts de l’application;'],
  'consent-para-2d-detail-9': [
    'tell you of our offers, if you wish; and',
    'vous informer de nos offres, si vous le souhaitez;',
  ],
  'consent-para-2d-detail-10': ['meet our legal and tax duties.', 'remplir nos obligations légales et fiscales.'],
  'consent-para-2d-detail-11': [
    'Before using it for a new purpose, we ask you.',
    'Avant de les utiliser à une nouvelle fin, nous vous le demandons.',
  ],
  'consent-para-2d-detail-12': [
    'A business may set rules that hire applicants automatically, by rating and experience. You may ask us how such a decision came about.',
    'Une entreprise peut fixer des règles d’embauche automatique, selon la note et l’expérience. Vous pouvez nous demander comment une telle décision a été prise.',
  ],
  'consent-para-2e-detail-1': [
    'A business sees the profile of a worker who applies to it, and a worker sees the details of the business’s shift.',
    'Une entreprise voit le profil du travailleur qui postule chez elle, et le travailleur voit les détails du quart.',
  ],
  'consent-para-2e-detail-2': [
    'Companies that handle hosting, payments, maps, messages and record checks for us get only what their task needs.',
    'Les sociétés qui assurent pour nous l’hébergement, les paiements, les cartes, les messages et les vérifications ne reçoivent que le nécessaire.',
  ],
  'consent-para-2e-detail-3': [
    'We disclose information to an authority when the law obliges us to, or to protect somebody from harm.',
    'Nous communiquons des renseignements à une autorité lorsque la loi l’exige ou pour protéger quelqu’un.',
  ],
  'consent-para-2e-detail-4': [
    'If our business is sold, the information passes to the buyer under this statement. We never sell it by itself.',
    'Si notre entreprise est vendue, les renseignements passent à l’acheteur aux mêmes conditions. Nous ne les vendons jamais seuls.',
  ],
  'consent-para-2f-detail-1': [
    'Every marketing e-mail has a link to unsubscribe, and you can switch off notifications in the app’s settings.',
    'Chaque courriel promotionnel comporte un lien de désabonnement, et les notifications se désactivent dans les réglages.',
  ],
  'consent-para-2f-detail-2': [
    'You will still get messages that are needed for your account, your shifts and your payments.',
    'Vous recevrez encore les messages nécessaires à votre compte, à vos quarts et à vos paiements.',
  ],
  'consent-para-2g-detail-1': [
    'We keep information while your account is open and afterwards as long as tax and other laws require. Then we delete it or make it anonymous.',
    'Nous gardons les renseignements tant que votre compte est ouvert, puis aussi longtemps que la loi l’exige. Ensuite, nous les supprimons ou les rendons anonymes.',
  ],
  'consent-para-2h-detail-1': [
    'Information travels encrypted, and only staff who need it for their work can see it.',
    'Les renseignements circulent chiffrés, et seul le personnel qui en a besoin peut les voir.',
  ],
  'consent-para-2h-detail-2': [
    'No system is perfectly safe. Keep your password to yourself, and tell us at once if you suspect misuse.',
    'Aucun système n’est parfaitement sûr. Gardez votre mot de passe pour vous et avisez-nous dès que vous soupçonnez un abus.',
  ],
  'consent-para-2i-detail-1': [
    'You can see and change most of your information in your profile.',
    'Vous pouvez voir et modifier la plupart de vos renseignements dans votre profil.',
  ],
  'consent-para-2i-detail-2': [
    'For a copy of the rest, or to have it corrected, write to us. We check who is asking and answer within thirty days.',
    'Pour obtenir une copie du reste ou le faire corriger, écrivez-nous. Nous vérifions votre identité et répondons dans les trente jours.',
  ],
  'consent-para-2i-detail-3': [
    'If we must refuse, we say why, and you may complain to your privacy commissioner.',
    'Si nous devons refuser, nous en donnons la raison, et vous pouvez vous plaindre à votre commissaire à la vie privée.',
  ],
  'consent-para-2j-detail-1': [
    'We and our providers store information in Canada and the United States, where it is subject to local law.',
    'Nous et nos fournisseurs conservons les renseignements au Canada et aux États-Unis, où ils sont soumis au droit local.',
  ],
  'consent-para-2k-detail-1': [
    'The app links to sites that we don’t run. Their own privacy statements apply to them.',
    'L’application renvoie à des sites que nous n’exploitons pas. Leurs propres déclarations s’y appliquent.',
  ],
  'consent-para-2m-detail-1': [
    'Send questions and complaints about privacy to:',
    'Adressez vos questions et vos plaintes sur la vie privée à :',
  ],
  'consent-para-2m-detail-2': [
    'Rostly Inc., 1 Example Street, Toronto, ON M5V 0A1, Canada',
    'Rostly Inc., 1 Example Street, Toronto (Ontario) M5V 0A1, Canada',
  ],
  'consent-para-2m-detail-3': [
    'Attention: Privacy Officer',
    'À l’attention du responsable de la protection des renseignements personnels',
  ],
} as const satisfies Record<string, Bilingual>;

/**
 * The union of the literal keys above, which stays exact because the object is declared with `as
 * const satisfies`. That checks each value as a `Bilingual` pair but leaves the object's own type
 * alone; with a plain `Record<string, Bilingual>` annotation this would accept any string, and
 * misspelt keys would go unnoticed. Adding a text extends the type by itself, and removing or
 * renaming one makes every place that still uses the old key fail to compile. It doesn't report
 * the reverse, a text that no place uses.
 */
export type PrivacyKey = keyof typeof privacyParts;
