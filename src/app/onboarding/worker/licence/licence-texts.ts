/*
 * Holds the wording of the licence terms as pairs of English and French, in that order, for the
 * licence page to choose from and lay out. Only the order of the entries gives the text its
 * structure: the page numbers the sections by position and prints the items of a section one after
 * another. Some passages refer to "section 2", which is the arbitration agreement only as long as
 * it stays second. Moving or inserting a section before it means changing those references in both
 * languages.
 */
import type { Bilingual } from '@app/core/text/bilingual';

// `LICENSE-AGREEMENT`. A sample text.

export const LICENCE_TITLE: Bilingual = ['LEGAL U.S. TERMS OF USE', "CONDITIONS D'UTILISATION LÉGALES AUX ÉTATS-UNIS"];

/**
 * The keys of the items are never shown; the page takes the values alone. They come out in the
 * order written, so 'services-para-10' follows 'services-para-9' although it would sort before it
 * as text. A key that is a bare whole number would break this, since JavaScript lists such keys
 * first. Short entries such as "Fees." are paragraphs like the others: no field marks them as
 * subheadings, so they must stand directly before the text they introduce. Headings carry no
 * number of their own, because the page puts "1. ", "2. " and so on in front.
 */
export const licenceSections: readonly { heading: Bilingual; items: Record<string, Bilingual> }[] = [
  {
    heading: ['Contractual Relationship', 'Relation contractuelle'],
    items: {
      'contractual-para-1': [
        'These Terms govern your use, in the United States, of the applications and services that Rostly provides (the “Services”).',
        'Les présentes Conditions régissent votre utilisation, aux États-Unis, des applications et des services de Rostly (les « Services »).',
      ],
      'contractual-para-2': [
        'By using the Services you enter into a contract with Rostly. If you do not agree, you may not use them.',
        'En utilisant les Services, vous concluez un contrat avec Rostly. Si vous n’êtes pas d’accord, vous ne pouvez pas les utiliser.',
      ],
      'contractual-para-3': [
        'PLEASE READ SECTION 2 WITH CARE: IT REQUIRES YOU TO SETTLE DISPUTES WITH ROSTLY BY INDIVIDUAL ARBITRATION.',
        'LISEZ ATTENTIVEMENT L’ARTICLE 2 : IL VOUS OBLIGE À RÉGLER VOS DIFFÉRENDS AVEC ROSTLY PAR ARBITRAGE INDIVIDUEL.',
      ],
      'contractual-para-4': [
        'Further terms may apply to a particular service or city. They are shown at https://rostly.example/cities and prevail for that service.',
        'D’autres conditions peuvent viser un service ou une ville. Elles figurent à https://rostly.example/cities et prévalent pour ce service.',
      ],
      'contractual-para-5': [
        'Rostly may amend these Terms by publishing them at https://rostly.example/legal. Using the Services afterwards means that you accept them.',
        'Rostly peut modifier ces Conditions en les publiant à https://rostly.example/legal. Utiliser ensuite les Services vaut acceptation.',
      ],
      'contractual-para-6': [
        'How Rostly handles your personal information is described at https://rostly.example/privacy-policy.',
        'Le traitement de vos renseignements personnels par Rostly est décrit à https://rostly.example/privacy-policy.',
      ],
    },
  },
  {
    heading: ['Arbitration Agreement', "Convention d'arbitrage"],
    items: {
      'arbitration-para-1': [
        'This section decides how claims between you and Rostly are resolved, whether they arose before or after you accepted these Terms.',
        'Le présent article fixe le règlement des réclamations entre vous et Rostly, qu’elles soient nées avant ou après votre acceptation.',
      ],
      'arbitration-para-2': ['Agreement to Binding Arbitration.', 'Arbitrage obligatoire.'],
      'arbitration-para-3': [
        'Any dispute about these Terms or the Services is settled by an arbitrator and not by a judge or jury.',
        'Tout différend sur ces Conditions ou les Services est tranché par un arbitre, et non par un juge ou un jury.',
      ],
      'arbitration-para-4': [
        'Each party brings claims only for itself, not as a member of a class. Either may still go to a small claims court.',
        'Chaque partie n’agit que pour elle-même, et non au sein d’un groupe. Chacune peut encore saisir un tribunal des petites créances.',
      ],
      'arbitration-para-5': ['Rules and Governing Law.', 'Règles et droit applicable.'],
      'arbitration-para-6': [
        'The arbitration follows the consumer rules of the arbitration body, published at https://arbitration.example.',
        'L’arbitrage suit les règles de consommation de l’organisme d’arbitrage, publiées à https://arbitration.example.',
      ],
      'arbitration-para-7': [
        'The arbitrator alone decides whether this section is valid and what it covers.',
        'L’arbitre décide seul de la validité et de la portée du présent article.',
      ],
      'arbitration-para-8': [
        'The Federal Arbitration Act governs this section. Where it does not apply, the law of your state does.',
        'La loi fédérale sur l’arbitrage régit le présent article. À défaut, le droit de votre État s’applique.',
      ],
      'arbitration-para-9': ['Process.', 'Procédure.'],
      'arbitration-para-10': [
        'A party begins by sending the other a written demand. The arbitrator is a retired judge or a lawyer licensed in your state.',
        'Une partie commence par adresser à l’autre une demande écrite. L’arbitre est un juge à la retraite ou un avocat autorisé dans votre État.',
      ],
      'arbitration-para-11': ['Location and Procedure.', 'Lieu et déroulement.'],
      'arbitration-para-12': [
        'The arbitration takes place in the county where you live. Small claims are decided on documents unless you ask for a hearing.',
        'L’arbitrage a lieu dans le comté où vous résidez. Les petites réclamations sont tranchées sur pièces, sauf si vous demandez une audience.',
      ],
      'arbitration-para-13': ['Arbitrator’s Decision.', 'Décision de l’arbitre.'],
      'arbitration-para-14': [
        'The arbitrator gives reasons in writing. The award is final and may be entered in any competent court.',
        'L’arbitre motive sa décision par écrit. La sentence est définitive et peut être homologuée par tout tribunal compétent.',
      ],
      'arbitration-para-15': ['Fees.', 'Frais.'],
      'arbitration-para-16': [
        'Rostly pays the filing and arbitrator’s fees, unless the arbitrator finds that your claim was frivolous.',
        'Rostly paie les frais de dépôt et d’arbitrage, sauf si l’arbitre juge votre réclamation frivole.',
      ],
      'arbitration-para-17': ['Changes.', 'Modifications.'],
      'arbitration-para-18': [
        'You may reject a change to this section by writing to legal@rostly.example within thirty days of it.',
        'Vous pouvez refuser une modification du présent article en écrivant à legal@rostly.example dans les trente jours.',
      ],
      'arbitration-para-19': ['Severability and Survival.', 'Divisibilité et maintien.'],
      'arbitration-para-20': [
        'If part of this section cannot be enforced, the rest still applies, also after your account has been closed.',
        'Si une partie du présent article est inexécutoire, le reste s’applique encore, même après la fermeture de votre compte.',
      ],
    },
  },
  {
    heading: ['The Services', 'Les services'],
    items: {
      'services-para-1': [
        'The Services let businesses and independent workers find each other, book shifts and pay for them. Rostly does not itself do the work.',
        'Les Services permettent aux entreprises et aux travailleurs indépendants de se trouver, de réserver des quarts et de les payer. Rostly n’exécute pas le travail.',
      ],
      'services-para-2': ['License.', 'Licence.'],
      'services-para-3': [
        'Rostly grants you a personal, revocable right to use its applications on your own device, for the Services alone.',
        'Rostly vous accorde un droit personnel et révocable d’utiliser ses applications sur votre appareil, pour les seuls Services.',
      ],
      'services-para-4': ['Restrictions.', 'Restrictions.'],
      'services-para-5': [
        'You may not copy, resell or take apart the Services, collect their data by automated means or try to reach what is not meant for you.',
        'Vous ne pouvez ni copier, ni revendre, ni décompiler les Services, ni en extraire les données, ni tenter d’accéder à ce qui ne vous est pas destiné.',
      ],
      'services-para-6': ['Provision of the Services.', 'Fourniture des Services.'],
      'services-para-7': [
        'Parts of the Services may be provided by Rostly’s affiliates, and not all are offered everywhere.',
        'Certains Services peuvent être fournis par des sociétés affiliées à Rostly, et tous ne sont pas offerts partout.',
      ],
      'services-para-8': ['Third Party Services and Content.', 'Services et contenus de tiers.'],
      'services-para-9': [
        'Maps, payments and app stores are run by others under their own terms. Rostly is not responsible for them.',
        'Les cartes, les paiements et les boutiques d’applications relèvent de tiers et de leurs conditions. Rostly n’en répond pas.',
      ],
      'services-para-10': ['Ownership.', 'Propriété.'],
      'services-para-11': [
        'The Services and all rights in them remain Rostly’s. You gain no right to its name or logo.',
        'Les Services et tous les droits qui s’y rattachent demeurent à Rostly. Vous n’acquérez aucun droit sur son nom ou son logo.',
      ],
    },
  },
  {
    heading: ['Access and Use of the Services', 'Accès et utilisation des services'],
    items: {
      'use-services-para-1': ['User Accounts.', 'Comptes d’utilisateur.'],
      'use-services-para-2': [
        'You must be at least 18, hold one account only and keep its details true. You answer for what is done with it.',
        'Vous devez avoir au moins 18 ans, ne détenir qu’un compte et en tenir les renseignements à jour. Vous répondez de son usage.',
      ],
      'use-services-para-3': ['User Requirements and Conduct.', 'Exigences et conduite.'],
      'use-services-para-4': [
        'You will obey the law, let nobody else use your account and cause no harm or nuisance at a place of work.',
        'Vous respecterez la loi, ne laisserez personne utiliser votre compte et ne causerez ni tort ni nuisance sur un lieu de travail.',
      ],
      'use-services-para-5': ['Text Messaging and Telephone Calls.', 'Textos et appels.'],
      'use-services-para-6': [
        'Rostly may text or call you about your shifts. You can stop the texts in the notification settings.',
        'Rostly peut vous écrire ou vous appeler au sujet de vos quarts. Vous pouvez arrêter les textos dans les réglages des notifications.',
      ],
      'use-services-para-7': ['User Provided Content.', 'Contenu fourni par l’utilisateur.'],
      'use-services-para-8': [
        'What you upload remains yours. You allow Rostly to store and show it in order to provide the Services.',
        'Ce que vous téléversez demeure à vous. Vous autorisez Rostly à le conserver et à l’afficher pour fournir les Services.',
      ],
      'use-services-para-9': [
        'You confirm that you hold the rights to it and that it infringes nobody else’s.',
        'Vous confirmez en détenir les droits et ne porter atteinte à ceux de personne.',
      ],
      'use-services-para-10': [
        'Rostly may remove content that is unlawful, hateful or misleading, but is not bound to look for it.',
        'Rostly peut retirer un contenu illégal, haineux ou trompeur, sans être tenue de le rechercher.',
      ],
      'use-services-para-11': ['Network Access and Devices.', 'Accès au réseau et appareils.'],
      'use-services-para-12': [
        'You provide your own phone and connection and bear their cost. The Services may not work on every device.',
        'Vous fournissez votre téléphone et votre connexion, à vos frais. Les Services peuvent ne pas fonctionner sur tous les appareils.',
      ],
    },
  },
  {
    heading: ['Payment', 'Paiement'],
    items: {
      'payment-para-1': [
        'The business owes you the posted rate for the hours that you worked. Rostly collects it on your behalf.',
        'L’entreprise vous doit le taux publié pour les heures travaillées. Rostly le perçoit pour votre compte.',
      ],
      'payment-para-2': [
        'Rostly deducts the service fee shown in the app and pays the rest to the account that you have set up.',
        'Rostly retient les frais de service indiqués dans l’application et verse le reste au compte que vous avez configuré.',
      ],
      'payment-para-3': [
        'Rostly may change its fees for future shifts after telling you.',
        'Rostly peut modifier ses frais pour les quarts futurs après vous en avoir avisé.',
      ],
      'payment-para-4': [
        'You report your income and pay your own taxes. Rostly withholds none unless the law obliges it to.',
        'Vous déclarez vos revenus et payez vos impôts. Rostly n’en retient aucun, sauf obligation légale.',
      ],
      'payment-para-5': [
        'Repair, Cleaning or Lost and Found Fees.',
        'Frais de réparation, de nettoyage ou d’objets perdus.',
      ],
      'payment-para-6': [
        'If you damage a business’s property on purpose or by gross carelessness, you bear the reasonable cost of putting it right.',
        'Si vous endommagez les biens d’une entreprise volontairement ou par négligence grave, vous supportez le coût raisonnable de la remise en état.',
      ],
      'payment-para-7': [
        'Rostly shows you the evidence and hears you before any such amount is charged.',
        'Rostly vous présente les preuves et vous entend avant de facturer un tel montant.',
      ],
    },
  },
  {
    heading: [
      'Disclaimers; Limitation of Liability; Indemnity.',
      'Avertissements Limitation de responsabilité; Indemnité.',
    ],
    items: {
      'disclaimers-para-1': ['Disclaimer.', 'Avertissement.'],
      'disclaimers-para-2': [
        'THE SERVICES ARE PROVIDED AS THEY ARE. ROSTLY DOES NOT WARRANT THAT THEY ARE FREE OF FAULTS OR THAT YOU WILL FIND WORK.',
        'LES SERVICES SONT FOURNIS TELS QUELS. ROSTLY NE GARANTIT NI L’ABSENCE DE DÉFAUTS NI QUE VOUS TROUVEREZ DU TRAVAIL.',
      ],
      'disclaimers-para-3': ['Limitation of Liability.', 'Limitation de responsabilité.'],
      'disclaimers-para-4': [
        'ROSTLY IS NOT LIABLE FOR LOST PROFIT, LOST DATA OR OTHER INDIRECT LOSS.',
        'ROSTLY NE RÉPOND PAS D’UN MANQUE À GAGNER, D’UNE PERTE DE DONNÉES NI D’UNE AUTRE PERTE INDIRECTE.',
      ],
      'disclaimers-para-5': [
        'NOR IS IT LIABLE FOR THE CONDUCT OF A BUSINESS OR THE CONDITION OF ITS PREMISES.',
        'ELLE NE RÉPOND PAS NON PLUS DE LA CONDUITE D’UNE ENTREPRISE NI DE L’ÉTAT DE SES LOCAUX.',
      ],
      'disclaimers-para-6': [
        'ROSTLY DOES NOT ANSWER FOR DELAYS CAUSED BY EVENTS BEYOND ITS CONTROL.',
        'ROSTLY NE RÉPOND PAS DES RETARDS CAUSÉS PAR DES ÉVÉNEMENTS QUI ÉCHAPPENT À SON CONTRÔLE.',
      ],
      'disclaimers-para-7': [
        'THESE LIMITS APPLY ONLY AS FAR AS THE LAW OF YOUR STATE ALLOWS.',
        'CES LIMITES NE S’APPLIQUENT QUE DANS LA MESURE PERMISE PAR LE DROIT DE VOTRE ÉTAT.',
      ],
      'disclaimers-para-8': ['Indemnity.', 'Indemnisation.'],
      'disclaimers-para-9': [
        'You will compensate Rostly for claims of others that arise from your breach of these Terms or of their rights.',
        'Vous indemniserez Rostly des réclamations de tiers découlant de votre violation de ces Conditions ou de leurs droits.',
      ],
    },
  },
  {
    heading: ['Other Provisions', "D'autres provisions"],
    items: {
      'provisions-para-1': ['Choice of Law.', 'Droit applicable.'],
      'provisions-para-2': [
        'Apart from section 2, these Terms are governed by the law of the state in which you live.',
        'Sauf l’article 2, ces Conditions sont régies par le droit de l’État où vous résidez.',
      ],
      'provisions-para-3': ['Claims of Copyright Infringement.', 'Atteintes au droit d’auteur.'],
      'provisions-para-4': [
        'If content on the Services infringes your copyright, tell Rostly as described at https://rostly.example/intellectual-property.',
        'Si un contenu des Services porte atteinte à votre droit d’auteur, avisez Rostly comme l’indique https://rostly.example/intellectual-property.',
      ],
      'provisions-para-5': ['Notice.', 'Avis.'],
      'provisions-para-6': [
        'Rostly gives notice in the app or by e-mail. You give notice by writing to its support address.',
        'Rostly donne ses avis dans l’application ou par courriel. Vous donnez les vôtres en écrivant à son adresse de soutien.',
      ],
      'provisions-para-7': ['General.', 'Dispositions générales.'],
      'provisions-para-8': [
        'You may not transfer these Terms. They create no employment or partnership, and if one provision fails the others stand.',
        'Vous ne pouvez céder ces Conditions. Elles ne créent ni emploi ni société, et si une disposition tombe, les autres demeurent.',
      ],
    },
  },
];
