/*
 * Holds the built-in FAQ in English and French, grouped by user type and section, and does two
 * jobs with the same strings. Flattened, the English halves become the entries shown when there is
 * neither a network nor a stored list. Paired, the questions and answers become a dictionary from
 * English to French that also translates entries from the server. That lookup is by exact text, so
 * changing one English character here leaves a server entry with the old wording untranslated.
 * Order matters too: an entry's number comes from its place in its section.
 */
import type { Bilingual } from '@app/core/text/bilingual';
import type { UserType } from '@app/records/users/user-record';

/**
 * One titled group of questions for one kind of user. The section name alone does not identify a
 * group: "Payment" occurs once for employers and once for staffers, with different entries, so
 * code that looks for a group has to compare the type as well. Flattening copies the type and the
 * section onto each entry and drops the heading, so whoever shows a heading has to come back to
 * this list for it. Entries are numbered from 1 again in each section, which means that numbers
 * repeat across the flattened list and order entries only within their own group.
 */
export interface FaqSection {
  /**
   * Copied onto each built-in entry. The flattened list mixes both user types, employers' sections
   * first, so this value is what tells them apart there.
   */
  type: UserType;
  /** As entries name it. */
  section: string;
  /**
   * The title for display, English first and French second, kept apart from the section name so
   * that wording can change without breaking the match with entries. The two can differ even in
   * English: the section 'Getting “Shift Ready”' has its heading in capitals. Headings are not put
   * into the dictionary that translates questions and answers, so a lookup of a heading there
   * finds a French text only if some question or answer happens to read the same.
   */
  heading: Bilingual;
  /**
   * In each pair English comes first, as the key and the offline text, and French second. If two
   * entries share an English text, the later French one wins for both. Amounts and menu names are
   * plain text in both halves, so a new fee has to be entered in each. In the job section the
   * question is an English skill name that is matched against the requested skill, and the answer
   * separates duties with "|". Both languages need that separator: "Take payments|Count the till
   * at the end" and its French text each give two list items.
   */
  entries: readonly { ques: Bilingual; ans: Bilingual }[];
}

/** The sections in their order, with what is shown without a network. The server's entries are translated by these too. */
export const faqSections: readonly FaqSection[] = [
  {
    type: 'employer',
    section: 'The Contractors',
    heading: ['The Contractors', 'Les entrepreneurs'],
    entries: [
      {
        ques: ['Who are the contractors?', 'Qui sont les entrepreneurs?'],
        ans: [
          'Independent contractors who choose their own shifts. Each has passed our sign-up, a quiz and a review of references and credentials.',
          'Des travailleurs autonomes qui choisissent leurs quarts. Chacun a réussi notre inscription, un questionnaire et l’examen de ses références et de ses titres.',
        ],
      },
      {
        ques: ['Can I ask for credentials?', 'Puis-je exiger des titres de compétence?'],
        ans: [
          'Yes. Name them under Settings, Credential Requirement. Before you hire, look at the approved ones of each applicant under View Credentials.',
          'Oui. Indiquez-les sous Settings, Credential Requirement. Avant d’embaucher, voyez les titres approuvés de chaque candidat sous View Credentials.',
        ],
      },
      {
        ques: ['What if a contractor does not suit us?', 'Et si un entrepreneur ne nous convient pas?'],
        ans: [
          'Rate the shift under Previous Rostlies, and block the contractor under Settings, Block Rostlies. You will not be offered to each other again.',
          'Évaluez le quart sous Previous Rostlies et bloquez l’entrepreneur sous Settings, Block Rostlies. Vous ne serez plus proposés l’un à l’autre.',
        ],
      },
    ],
  },
  {
    type: 'employer',
    section: 'Hiring through the app',
    heading: ['Hiring through the app', "Embaucher via l'application"],
    entries: [
      {
        ques: ['How do I post a shift?', 'Comment publier un quart?'],
        ans: [
          'Open Hire a rostly, then New Broadcast. Choose the position, the day, the times and the rate, and post it. Suitable contractors are told at once.',
          'Ouvrez Hire a rostly, puis New Broadcast. Choisissez le poste, le jour, les heures et le taux, puis publiez. Les entrepreneurs compétents sont avisés aussitôt.',
        ],
      },
      {
        ques: ['How do I choose among applicants?', 'Comment choisir parmi les candidats?'],
        ans: [
          'Under Requests, Open Requests, compare ratings, completed shifts and credentials. Hire as many as you need: who confirms first gets the place.',
          'Sous Requests, Open Requests, comparez les notes, les quarts effectués et les titres. Retenez-en autant qu’il faut : le premier à confirmer obtient la place.',
        ],
      },
      {
        ques: ['Can I post the same shift for several days?', 'Puis-je publier le même quart pour plusieurs jours?'],
        ans: [
          'Yes. Under Hire a rostly, New Broadcast takes several dates with Multi Day, and Recurring Shifts a weekly pattern that goes on until you end it.',
          'Oui. Sous Hire a rostly, New Broadcast accepte plusieurs dates avec Plusieurs jours, et Recurring Shifts un horaire hebdomadaire qui se poursuit jusqu’à ce que vous y mettiez fin.',
        ],
      },
      {
        ques: ['Can I hire somebody I know already?', 'Puis-je engager quelqu’un que je connais déjà?'],
        ans: [
          'Yes. Direct Hire sends your offer to one contractor alone, and a shift for a team reaches only its members.',
          'Oui. Direct Hire envoie votre offre à un seul entrepreneur, et un quart destiné à une équipe ne parvient qu’à ses membres.',
        ],
      },
      {
        ques: ['Can I change a shift after posting it?', 'Puis-je modifier un quart après l’avoir publié?'],
        ans: [
          'Yes, with Edit Shift. Everybody hired is told of the change. The rate can go up, not down, and only a recurring shift can get other times.',
          'Oui, avec Modifier le quart. Toutes les personnes engagées en sont avisées. Le taux peut monter, pas baisser, et seul un quart récurrent peut changer d’heures.',
        ],
      },
      {
        ques: ['Nobody has applied. What can I do?', 'Personne n’a postulé. Que faire?'],
        ans: [
          'Raise the rate and send the shift out again, or check that the notes and the times are clear.',
          'Augmentez le taux et diffusez de nouveau le quart, ou vérifiez que les notes et les heures sont claires.',
        ],
      },
    ],
  },
  {
    type: 'employer',
    section: 'Cancelling a shift',
    heading: ['Cancelling a shift', "Annulation d'un quart de travail"],
    entries: [
      {
        ques: ['How do I cancel a shift?', 'Comment annuler un quart?'],
        ans: [
          'Open the request and choose Delete Shift. Everybody who was hired or had applied is told.',
          'Ouvrez la demande et choisissez Supprimer le quart. Toutes les personnes engagées ou candidates en sont avisées.',
        ],
      },
      {
        ques: ['Does cancelling cost anything?', 'L’annulation coûte-t-elle quelque chose?'],
        ans: [
          'Not if you cancel early. Within 3 hours of the start, you are charged 3 hours of work for each confirmed contractor, plus fee and tax.',
          'Pas si vous annulez tôt. À moins de 3 heures du début, 3 heures de travail vous sont facturées pour chaque entrepreneur confirmé, plus les frais et la taxe.',
        ],
      },
    ],
  },
  {
    type: 'employer',
    section: 'Payment',
    heading: ['Payment', 'Paiement'],
    entries: [
      {
        ques: ['When do I get an invoice?', 'Quand vais-je recevoir une facture?'],
        ans: [
          'As soon as the hours of a shift are settled. Our fee of 15% and sales tax are added to the pay. Statutory holidays cost half as much again. You find all invoices under Billing, Invoices.',
          'Dès que les heures d’un quart sont arrêtées. Nos frais de 15 % et la taxe de vente s’ajoutent à la rémunération. Les jours fériés coûtent moitié plus. Toutes vos factures se trouvent sous Billing, Invoices.',
        ],
      },
      {
        ques: ['How do I pay?', 'Comment payer?'],
        ans: [
          'With your default card, one invoice or all at once. You add cards and choose the default one under Billing, Credit Cards. Credit in your wallet is taken off new invoices.',
          'Avec votre carte par défaut, une facture à la fois ou toutes ensemble. Ajoutez des cartes et choisissez celle par défaut sous Billing, Credit Cards. Le crédit de votre portefeuille est déduit des nouvelles factures.',
        ],
      },
      {
        ques: ['The hours on an invoice are wrong. What now?', 'Les heures d’une facture sont erronées. Que faire?'],
        ans: [
          'Choose File Dispute on the invoice within 48 hours of the shift, or within 5 days if you have no card on file. Our team looks into it and answers by e-mail.',
          'Choisissez Litige sur la facture dans les 48 heures suivant le quart, ou dans les 5 jours si vous n’avez pas de carte au dossier. Notre équipe examine le cas et répond par courriel.',
        ],
      },
    ],
  },
  {
    type: 'employer',
    section: 'Hiring',
    heading: ['Hiring', 'Embauche'],
    entries: [
      {
        ques: ['Can I employ a contractor for good?', 'Puis-je embaucher un entrepreneur pour de bon?'],
        ans: [
          'Yes. Write to us through Contact Us first: a placement fee may apply.',
          'Oui. Écrivez-nous d’abord par Contact Us : des frais de placement peuvent s’appliquer.',
        ],
      },
    ],
  },
  {
    type: 'staffer',
    section: 'Getting “Shift Ready”',
    heading: ['GETTING “SHIFT READY”', 'SE PRÉPARER'],
    entries: [
      {
        ques: ['What do I need before my first shift?', 'Que me faut-il avant mon premier quart?'],
        ans: [
          'A complete profile: your details and picture, resume, skills, three references, the signed terms, the background check, the quiz, and the credentials and apparel that your skills ask for.',
          'Un profil complet : coordonnées et photo, CV, compétences, trois références, conditions signées, vérification des antécédents, questionnaire, ainsi que les titres et la tenue exigés par vos compétences.',
        ],
      },
      {
        ques: ['How long does the approval take?', 'Combien de temps prend l’approbation?'],
        ans: [
          'Usually two working days. You get a notification and an e-mail.',
          'En général deux jours ouvrables. Vous recevez une notification et un courriel.',
        ],
      },
      {
        ques: ['I did not pass the quiz. Can I try again?', 'J’ai échoué au questionnaire. Puis-je réessayer?'],
        ans: [
          'You have three attempts. After that, contact support and we look at it together.',
          'Vous avez trois essais. Ensuite, contactez le soutien et nous regarderons cela ensemble.',
        ],
      },
      {
        ques: ['What should I wear?', 'Que dois-je porter?'],
        ans: [
          'The apparel listed under Settings, Apparel/Equipment, clean and complete. The notes of the shift may ask for more.',
          'La tenue indiquée sous Settings, Apparel/Equipment, propre et complète. Les notes du quart peuvent demander davantage.',
        ],
      },
    ],
  },
  {
    type: 'staffer',
    section: 'Payment',
    heading: ['Payment', 'Paiement'],
    entries: [
      {
        ques: ['When do I get paid?', 'Quand suis-je payé?'],
        ans: [
          'Seven days after the shift, or as soon as the business has paid its invoice. Verify your hours first, under Billing, Unverified Hours: “Confirm hours” at the clock-out does not do that yet. If your invoice then offers “Pay now”, press it. There is no fee.',
          'Sept jours après le quart, ou dès que l’entreprise a réglé sa facture. Vérifiez d’abord vos heures sous Billing, Unverified Hours : « Confirm hours » au pointage de départ ne suffit pas. Si votre facture offre ensuite « Pay now », touchez ce bouton. C’est sans frais.',
        ],
      },
      {
        ques: ['Can I get paid earlier?', 'Puis-je être payé plus tôt?'],
        ans: [
          'Yes, with instant pay, once you have completed 5 shifts. For a single invoice it costs 3% of the amount. If you switch on Automatic RostlyPay for all of them, it costs $5.00 for an invoice up to $200.00, and 3% above that.',
          'Oui, avec le paiement instantané, après 5 quarts effectués. Pour une seule facture, il coûte 3 % du montant. Si vous activez le RostlyPay automatique pour toutes, il coûte 5,00 $ pour une facture d’au plus 200,00 $, et 3 % au-delà.',
        ],
      },
      {
        ques: ['How do I set up my payments?', 'Comment configurer mes paiements?'],
        ans: [
          'Open Billing, then Setup Payments, press Setup e-Transfer and enter the code that we e-mail you. Your e-Transfers go to that address.',
          'Ouvrez Billing, puis Setup Payments, touchez Setup e-Transfer et entrez le code reçu par courriel. Vos virements électroniques vont à cette adresse.',
        ],
      },
      {
        ques: ['Where do I see what I have earned?', 'Où voir ce que j’ai gagné?'],
        ans: [
          'Each shift has an invoice under Billing, Invoices. What has been paid to you waits in the Payment Centre: press Withdraw to have it sent.',
          'Chaque quart a sa facture sous Billing, Invoices. L’argent versé vous attend dans le Payment Centre : touchez Withdraw pour le recevoir.',
        ],
      },
      {
        ques: ['Is there a fee?', 'Y a-t-il des frais?'],
        ans: [
          'A service fee of 3% goes off each shift. The estimated earnings on the shift card are what is left.',
          'Des frais de service de 3 % sont retenus sur chaque quart. Les gains estimés sur la fiche du quart en tiennent déjà compte.',
        ],
      },
      {
        ques: ['Are my breaks paid?', 'Mes pauses sont-elles payées?'],
        ans: [
          'No. The longer of the planned and the taken break is not paid.',
          'Non. La plus longue des deux pauses, prévue ou prise, n’est pas payée.',
        ],
      },
      {
        ques: ['What is the shortest time I am paid for?', 'Quelle est la durée minimale payée?'],
        ans: [
          'Four hours, even if the business lets you go earlier.',
          'Quatre heures, même si l’entreprise vous libère plus tôt.',
        ],
      },
      {
        ques: ['How do I charge sales tax?', 'Comment facturer la taxe de vente?'],
        ans: [
          'Enter your HST number under Billing, Tax. Once it is approved, the tax is added to your invoices.',
          'Entrez votre numéro de TVH sous Billing, Tax. Une fois approuvé, la taxe s’ajoute à vos factures.',
        ],
      },
    ],
  },
  {
    type: 'staffer',
    section: 'Availability',
    heading: ['Availability', 'Disponibilité'],
    entries: [
      {
        ques: ['How do I set my availability?', 'Comment indiquer mes disponibilités?'],
        ans: [
          'Open Set Availability and switch on the days and hours that suit you, by date or for every week.',
          'Ouvrez Set Availability et activez les jours et les heures qui vous conviennent, par date ou pour chaque semaine.',
        ],
      },
      {
        ques: ['Do I have to take the shifts I am offered?', 'Dois-je accepter les quarts qu’on m’offre?'],
        ans: [
          'No. You decide on every shift, and turning one down has no effect on others, except those of the same group.',
          'Non. Vous décidez de chaque quart, et un refus n’a aucun effet sur les autres, sauf ceux de la même série.',
        ],
      },
      {
        ques: [
          'Can I work for several businesses on one day?',
          'Puis-je travailler pour plusieurs entreprises le même jour?',
        ],
        ans: [
          'Yes, as long as the shifts do not overlap and you can get from one to the next in time.',
          'Oui, tant que les quarts ne se chevauchent pas et que vous pouvez passer de l’un à l’autre à temps.',
        ],
      },
    ],
  },
  {
    type: 'staffer',
    section: 'My Shifts',
    heading: ['My Shifts', 'Mes quarts'],
    entries: [
      {
        ques: ['How do I apply for a shift?', 'Comment postuler à un quart?'],
        ans: [
          'Choose Apply for shift on the home page, read the details and apply. The business gets your profile and decides.',
          'Choisissez le quart sur la page d’accueil, lisez les détails et postulez. L’entreprise reçoit votre profil et décide.',
        ],
      },
      {
        ques: ['I was hired. Is the place mine?', 'On m’a retenu. La place est-elle à moi?'],
        ans: [
          'Only once you have confirmed. Who confirms first gets the place, so answer quickly.',
          'Seulement une fois que vous avez confirmé. Le premier à confirmer obtient la place : répondez vite.',
        ],
      },
      {
        ques: ['How do I clock in and out?', 'Comment pointer à l’arrivée et au départ?'],
        ans: [
          'Under Shifts, Upcoming shifts, press Start Shift when you begin and Clock-out when you are done. You can start from 15 minutes before the shift until 2 hours after its start.',
          'Sous Shifts, Upcoming shifts, touchez Start Shift en commençant et Clock-out en finissant. Vous pouvez commencer de 15 minutes avant le quart jusqu’à 2 heures après son début.',
        ],
      },
      {
        ques: ['I forgot to clock in. What now?', 'J’ai oublié de pointer. Que faire?'],
        ans: [
          'Within 24 hours of the shift, add your hours under Billing, Add Manual Time, or text us if your menu lacks it. Our team checks them with the business, which may cost you $20.',
          'Dans les 24 heures suivant le quart, ajoutez vos heures sous Billing, Add Manual Time, ou envoyez-nous un texto si votre menu ne l’offre pas. Notre équipe les vérifie auprès de l’entreprise, ce qui peut vous coûter 20 $.',
        ],
      },
      {
        ques: ['I cannot make it. How do I cancel?', 'Je ne peux pas venir. Comment annuler?'],
        ans: [
          'Until you have confirmed the shift, choose Decline Shift under Shifts, Upcoming shifts. After that, text us at the number under Help as early as you can. Businesses see how many shifts you have cancelled.',
          'Tant que vous n’avez pas confirmé le quart, choisissez Decline Shift sous Shifts, Upcoming shifts. Ensuite, envoyez-nous un texto au numéro indiqué sous Help, le plus tôt possible. Les entreprises voient combien de quarts vous avez annulés.',
        ],
      },
      {
        ques: [
          'The business changed the shift. Do I still have to go?',
          'L’entreprise a modifié le quart. Dois-je quand même y aller?',
        ],
        ans: [
          'You get a notification of new times or a new address. If they do not suit you, text us at the number under Help.',
          'Nous vous signalons tout nouvel horaire et toute nouvelle adresse. S’ils ne vous conviennent pas, envoyez-nous un texto au numéro indiqué sous Help.',
        ],
      },
    ],
  },
  {
    type: 'staffer',
    section: 'My Profile',
    heading: ['My Profile', 'Mon profil'],
    entries: [
      {
        ques: ['How do I change my skills?', 'Comment modifier mes compétences?'],
        ans: [
          'Text us at the number under Help, and we change them for you. New skills may need references or credentials.',
          'Envoyez-nous un texto au numéro indiqué sous Help et nous les modifierons pour vous. De nouvelles compétences peuvent exiger des références ou des titres.',
        ],
      },
      {
        ques: ['How do I add a credential?', 'Comment ajouter un titre de compétence?'],
        ans: [
          'Open Edit profile, choose the credential and take a photo or upload a file. We tell you when it is approved.',
          'Ouvrez Edit profile, choisissez le titre et prenez une photo ou envoyez un fichier. Nous vous avisons de son approbation.',
        ],
      },
      {
        ques: ['What does a business see of me?', 'Que voit une entreprise de moi?'],
        ans: [
          'Your name, picture, skills, ratings, approved credentials and background check, how far away you live, and your record: shifts, earnings, late arrivals, cancellations and no-shows. Your phone number and e-mail address only after it has hired you.',
          'Votre nom, votre photo, vos compétences, vos notes, vos titres approuvés, la vérification de vos antécédents et la distance jusqu’à chez vous, ainsi que vos quarts, gains, retards, annulations et absences. Votre numéro et votre courriel, seulement après vous avoir engagé.',
        ],
      },
      {
        ques: ['How is my rating worked out?', 'Comment ma note est-elle calculée?'],
        ans: [
          'It is the mean of the latest stars that each business has given you.',
          'C’est la moyenne des dernières étoiles que chaque entreprise vous a données.',
        ],
      },
      {
        ques: ['How do I change my e-mail address?', 'Comment changer mon adresse courriel?'],
        ans: [
          'Text us at the number under Help, and we change it for you.',
          'Envoyez-nous un texto au numéro indiqué sous Help et nous la changerons pour vous.',
        ],
      },
    ],
  },
  {
    type: 'staffer',
    section: 'App Issues',
    heading: ['App Issues', "Problèmes d'application"],
    entries: [
      {
        ques: ['I get no notifications. What can I do?', 'Je ne reçois aucune notification. Que faire?'],
        ans: [
          'Allow notifications for Rostly in the settings of your phone, and in the app under Settings, Notifications. Then send yourself a test under Help.',
          'Autorisez les notifications de Rostly dans les réglages du téléphone, et dans l’application sous Settings, Notifications. Envoyez-vous ensuite un test sous Help.',
        ],
      },
      {
        ques: ['The app shows old shifts. What can I do?', 'L’application affiche d’anciens quarts. Que faire?'],
        ans: [
          'Pull the list down to load it again. If that does not help, sign out and in again.',
          'Tirez la liste vers le bas pour la recharger. Sinon, déconnectez-vous puis reconnectez-vous.',
        ],
      },
      {
        ques: [
          'I have no reception at work. Can I still clock in?',
          'Je n’ai pas de réseau au travail. Puis-je quand même pointer?',
        ],
        ans: [
          'Clocking in needs a connection. Breaks and clocking out do not: the app keeps them with their times, and sends them once you are connected again.',
          'Le pointage à l’arrivée demande une connexion. Les pauses et le pointage de départ, non : l’application les garde avec leurs heures et les envoie à votre retour en ligne.',
        ],
      },
      {
        ques: ['I found an error. Whom do I tell?', 'J’ai trouvé une erreur. À qui la signaler?'],
        ans: [
          'Text us at the number under Help. A picture of the screen helps a lot.',
          'Envoyez-nous un texto au numéro indiqué sous Help. Une capture d’écran nous aide beaucoup.',
        ],
      },
    ],
  },
  {
    type: 'staffer',
    section: 'Privacy and Policy',
    heading: ['Privacy and Policy', 'Confidentialité et politique'],
    entries: [
      {
        ques: ['What do you do with my data?', 'Que faites-vous de mes données?'],
        ans: [
          'We use it to bring you and the businesses together and to pay you. The privacy policy lists all of it.',
          'Elles servent à vous mettre en relation avec les entreprises et à vous payer. La politique de confidentialité les énumère toutes.',
        ],
      },
      {
        ques: ['Do you follow where I am?', 'Suivez-vous ma position?'],
        ans: [
          'No. The app asks where you are only when you clock in or out and, until you have given your address, to find shifts near you.',
          'Non. L’application ne la demande qu’au pointage et, tant que vous n’avez pas donné votre adresse, pour trouver des quarts près de vous.',
        ],
      },
      {
        ques: ['How do I delete my account?', 'Comment supprimer mon compte?'],
        ans: [
          'Write to us under Help, Contact Us. We delete everything that the law does not oblige us to keep.',
          'Écrivez-nous sous Help, Nous contacter. Nous supprimons tout ce que la loi ne nous oblige pas à garder.',
        ],
      },
      {
        ques: [
          'May I work for a business outside the app?',
          'Puis-je travailler pour une entreprise hors de l’application?',
        ],
        ans: [
          'A shift that was posted on Rostly stays on Rostly. You are free to take a job with a business, as your agreement says.',
          'Un quart publié sur Rostly reste sur Rostly. Vous êtes libre d’accepter un emploi auprès d’une entreprise, comme le dit votre entente.',
        ],
      },
    ],
  },
  {
    type: 'staffer',
    section: 'Job Description',
    heading: ['Job Description', "Description de l'emploi"],
    entries: [
      {
        ques: ['Line Cook', 'Cuisinier de ligne'],
        ans: [
          'Cook the dishes of one station|Keep the station stocked and clean',
          'Cuisiner les plats d’un poste|Garder le poste garni et propre',
        ],
      },
      {
        ques: ['Prep Cook', 'Aide-cuisinier'],
        ans: [
          'Wash, cut and portion ingredients|Label and store what is prepared',
          'Laver, couper et portionner les ingrédients|Étiqueter et ranger les préparations',
        ],
      },
      {
        ques: ['Chef', 'Chef'],
        ans: [
          'Lead the kitchen during service|Check every plate before it leaves',
          'Diriger la cuisine pendant le service|Vérifier chaque assiette avant l’envoi',
        ],
      },
      {
        ques: ['Dishwasher', 'Plongeur'],
        ans: [
          'Wash dishes, pots and pans|Take out waste and recycling',
          'Laver la vaisselle et les casseroles|Sortir les déchets et le recyclage',
        ],
      },
      {
        ques: ['Server', 'Serveur'],
        ans: [
          'Take orders and serve them|Settle the bills of your tables',
          'Prendre et servir les commandes|Encaisser les additions de ses tables',
        ],
      },
      {
        ques: ['Event Server', 'Serveur d’événement'],
        ans: [
          'Lay the room before the guests come|Pass food and drinks',
          'Dresser la salle avant l’arrivée des invités|Faire circuler mets et boissons',
        ],
      },
      {
        ques: ['Bartender', 'Barman'],
        ans: [
          'Mix and pour drinks|Check ages and serve responsibly',
          'Préparer et verser les boissons|Vérifier l’âge et servir de façon responsable',
        ],
      },
      {
        ques: ['Barback', 'Aide-barman'],
        ans: [
          'Restock ice, bottles and garnish|Collect and wash glasses',
          'Réapprovisionner glace, bouteilles et garnitures|Ramasser et laver les verres',
        ],
      },
      {
        ques: ['Barista', 'Barista'],
        ans: ['Prepare coffee and tea|Clean the machines', 'Préparer le café et le thé|Nettoyer les machines'],
      },
      {
        ques: ['Busser', 'Commis débarrasseur'],
        ans: [
          'Clear and reset tables|Bring water and bread',
          'Desservir et redresser les tables|Apporter l’eau et le pain',
        ],
      },
      {
        ques: ['Host', 'Hôte'],
        ans: [
          'Greet and seat guests|Keep the list of reservations',
          'Accueillir et placer les clients|Tenir la liste des réservations',
        ],
      },
      {
        ques: ['Cashier', 'Caissier'],
        ans: ['Take payments|Count the till at the end', 'Recevoir les paiements|Compter la caisse à la fin'],
      },
      {
        ques: ['Housekeeper', 'Préposé aux chambres'],
        ans: [
          'Clean rooms and change linen|Report damage and lost items',
          'Nettoyer les chambres et changer la literie|Signaler les bris et les objets trouvés',
        ],
      },
      {
        ques: ['General Labour', 'Manœuvre'],
        ans: [
          'Load and unload deliveries|Set up and take down equipment',
          'Charger et décharger les livraisons|Monter et démonter le matériel',
        ],
      },
      {
        ques: ['Dietary Aide', 'Aide en alimentation'],
        ans: [
          'Serve meals by each resident’s diet|Note what was eaten',
          'Servir les repas selon le régime de chaque résident|Noter ce qui a été mangé',
        ],
      },
      {
        ques: ['Personal Support Worker', 'Préposé aux bénéficiaires'],
        ans: [
          'Help with washing, dressing and moving|Report changes to the nurse',
          'Aider à se laver, à s’habiller et à se déplacer|Signaler tout changement à l’infirmière',
        ],
      },
      {
        ques: ['Registered Practical Nurse', 'Infirmière auxiliaire'],
        ans: [
          'Give medication as prescribed|Take and record vital signs',
          'Administrer les médicaments prescrits|Prendre et noter les signes vitaux',
        ],
      },
      {
        ques: ['Registered Nurse', 'Infirmière autorisée'],
        ans: [
          'Assess patients and plan their care|Lead the care team of the shift',
          'Évaluer les patients et planifier leurs soins|Diriger l’équipe de soins du quart',
        ],
      },
    ],
  },
];
