/*
 * Holds the French wording of both general agreements and of the checkbox label, one text for each
 * key. The form picks this object or its English counterpart as a whole, and the table of
 * agreements decides which keys are shown and in what order. A text may therefore be reworded here
 * freely, but its key, its place and its indentation are settled elsewhere. The import is of a
 * type only and leaves nothing behind at run time.
 */
import type { PartKey } from './general-agreement-en-texts';

/**
 * The Record type makes the compiler reject a missing or unknown key, so a key added for English
 * needs a French text before the program builds. Letters and numerals such as 'a.' and 'ii.' are
 * part of the texts and do not follow the table when it is reordered. The articles 4, 5 and 11
 * named in 'terms-agree' are positions in the Canadian clause list: payment, exclusivity and
 * duration. The {{state}} marker in 'usa-intro-b' must survive translation unchanged, because it
 * is replaced after the lookup.
 */
export const frenchParts: Record<PartKey, string> = {
  'terms-agree':
    'En cochant cette case, le Client s’engage dans une relation exclusive avec Rostly selon les articles 4, 5 et 11 de la présente entente.',
  'authorize-tag-line':
    'La personne qui accepte la présente entente confirme être autorisée à le faire pour le Client, et les parties l’ont conclue par leurs représentants autorisés.',
  'ca-intro-a': 'La présente entente est conclue le',
  'ca-intro-b': 'entre Rostly Canada Inc. (« Rostly ») et',
  'ca-intro-b-1': 'entre Rostly, Inc. (« Rostly ») et',
  'ca-intro-c': '(le « Client »), une société constituée selon les lois du Canada.',
  'usa-intro-b': '(le « Client »), une société constituée selon les lois de ce territoire : {{state}}.',
  'ca-where-as': 'ATTENDU QUE :',
  'usa-where-as': 'PRÉAMBULE :',
  'ca-therefore': 'EN CONSÉQUENCE, les parties conviennent de ce qui suit :',
  'ca-where-a':
    'A. Rostly exploite une plateforme par laquelle des travailleurs qualifiés au Canada acceptent des quarts temporaires;',
  'ca-where-b': 'B. le Client a besoin de tels travailleurs de temps à autre;',
  'ca-where-c':
    'C. les parties souhaitent fixer les conditions auxquelles Rostly les fournit (les « Travailleurs affectés »).',
  'usa-where-a':
    'A. Rostly exploite une plateforme qui présente des travailleurs indépendants à des entreprises des États-Unis.',
  'usa-where-b': 'B. Le Client souhaite pourvoir des quarts temporaires par cette plateforme.',
  'usa-where-c': 'C. La présente entente régit chaque travailleur ainsi présenté (les « Travailleurs affectés »).',
  'CA-SERVICES': 'Services',
  'CA-DUTIES': 'Obligations de Rostly',
  'CA-DUTIES-CLIENT': 'Obligations du Client',
  'CA-PAYMENT': 'Modalités de paiement, taux et frais',
  'CA-EXCLUSIVE': 'Relation privilégiée',
  'CA-CONFIDATIONAL': 'Renseignements confidentiels',
  'CA-RELATIONSHIP': 'Nature de la relation',
  'CA-MARKETING': 'Promotion',
  'CA-COOPERATION': 'Collaboration',
  'CA-LIABILITY': 'Indemnisation et limitation de responsabilité',
  'CA-TERMS-AGREEMENT': 'Durée de l’entente',
  'CA-NOTICE': 'Avis',
  'CA-MISCELLANEOUS': 'Dispositions diverses',
  'ROSTLY SHALL': 'Rostly doit :',
  'CLIENT SHALL': 'Le Client doit :',
  'ca-service-para':
    'Rostly propose les quarts publiés par le Client à des travailleurs compétents et fournit ceux que le Client retient, aux lieux et aux heures indiqués.',
  'usa-service-para':
    'Rostly présente les quarts du Client à des travailleurs compétents de son État et assure la réservation, le pointage et le paiement de ceux que le Client retient.',
  'ca-duties-para-a': 'a. recruter et présélectionner les Travailleurs affectés;',
  'ca-duties-para-b': 'b. confirmer que chacun a le droit de travailler au Canada;',
  'ca-duties-para-c': 'c. demander des références pour les compétences offertes par chacun;',
  'ca-duties-para-d': 'd. tenir un registre des heures travaillées;',
  'ca-duties-para-e': 'e. payer ces heures aux Travailleurs affectés;',
  'ca-duties-para-f': 'f. chercher un remplaçant lorsque l’un d’eux se désiste;',
  'ca-duties-para-g': 'g. cesser d’offrir les quarts du Client à un travailleur que celui-ci a bloqué;',
  'ca-duties-para-h': 'h. détenir une assurance responsabilité civile générale;',
  'ca-duties-para-i': 'i. répondre sans tarder aux questions et aux plaintes du Client;',
  'ca-duties-para-j': 'j. conserver au dossier de chaque soignant, lorsque le poste l’exige :',
  'ca-duties-para-j-1': 'i. une preuve d’inscription ou de formation;',
  'ca-duties-para-j-2': 'ii. une vérification de l’aptitude à travailler auprès de personnes vulnérables;',
  'ca-duties-para-j-3': 'iii. un certificat de secourisme et de RCR;',
  'ca-duties-para-j-4': 'iv. les relevés de vaccination et de dépistage de la tuberculose;',
  'ca-duties-para-j-5': 'v. le résultat d’un essai d’ajustement du masque;',
  'ca-duties-para-k': 'k. exiger de chaque Travailleur affecté qu’il :',
  'ca-duties-para-k-1': 'i. suive les règles de sécurité et de prévention des infections du Client;',
  'ca-duties-para-k-2': 'ii. garde confidentiels les renseignements sur les patients et les résidents;',
  'ca-duties-para-k-3': 'iii. signale aussitôt tout incident;',
  'ca-duties-para-l': 'l. respecter les lois qui régissent ses propres activités.',
  'usa-duties-para-a': 'a. Rostly présélectionne chaque travailleur avant qu’il puisse postuler.',
  'usa-duties-para-b': 'b. Elle fait confirmer à chacun qu’il est autorisé à travailler aux États-Unis.',
  'usa-duties-para-c': 'c. Elle vérifie les permis qu’un poste exige selon la loi de l’État.',
  'usa-duties-para-d': 'd. Elle consigne les heures travaillées et en transmet la rémunération.',
  'usa-duties-para-e': 'e. Elle délivre les formulaires fiscaux que la loi fédérale exige pour ces paiements.',
  'usa-duties-para-f': 'f. Elle offre de nouveau un quart lorsque le travailleur retenu se désiste.',
  'ca-duties-client-para-a': 'a. Décrire chaque quart avec exactitude, avec ses tâches et les titres requis.',
  'ca-duties-client-para-b': 'b. Fournir un lieu de travail sûr, une orientation et tout équipement de protection.',
  'ca-duties-client-para-c': 'c. Demeurer responsable des soins que reçoivent ses patients et ses résidents.',
  'ca-duties-client-para-d':
    'd. Ne demander aucun travail qui dépasse l’annonce ou le champ d’exercice du travailleur.',
  'ca-duties-client-para-e': 'e. Accorder les pauses prévues par la loi provinciale.',
  'ca-duties-client-para-f': 'f. Signaler à Rostly toute blessure ou tout incident dans les vingt-quatre heures.',
  'ca-duties-client-para-g':
    'g. Ne confier ni argent, ni clés, ni véhicule à un Travailleur affecté sans l’accord de Rostly.',
  'ca-duties-client-para-h': 'h. Maintenir un milieu exempt de harcèlement et de discrimination.',
  'ca-duties-client-para-i': 'i. Informer Rostly de toute éclosion dans ses locaux avant le quart suivant.',
  'usa-duties-client-para-c': 'c. Respecter les règles fédérales et de l’État en matière de sécurité au travail.',
  'usa-duties-client-para-d': 'd. Accorder les périodes de repas et de repos prévues par la loi de l’État.',
  'usa-duties-client-para-e': 'e. Choisir parmi les travailleurs sans discrimination illicite.',
  'usa-duties-client-para-f':
    'f. Ne communiquer des renseignements de santé à un travailleur que dans la mesure où le quart l’exige.',
  'usa-duties-client-para-g': 'g. Informer Rostly de tout accident le jour même.',
  'ca-payment-para-a': 'a. Le Client paie, en dollars canadiens, le taux horaire publié pour chaque heure travaillée.',
  'ca-payment-para-b': 'b. Des frais d’administration s’ajoutent à ce taux :',
  'administrative-para-1': 'i. ils correspondent à un pourcentage de la rémunération;',
  'administrative-para-2': 'ii. ils couvrent le recrutement, la présélection et l’usage de la plateforme.',
  'ca-payment-para-c': 'c. Rostly émet une facture une fois les heures d’un quart arrêtées.',
  'ca-payment-para-d': 'd. Le Client autorise Rostly à porter les factures échues à sa carte au dossier.',
  'ca-payment-para-e': 'e. Un quart est facturé pour au moins le nombre minimal d’heures indiqué à sa publication.',
  'ca-payment-para-f': 'f. L’annulation tardive d’un quart pourvu entraîne les frais indiqués sur la plateforme.',
  'ca-payment-para-g': 'g. Les heures supplémentaires sont facturées avec la majoration prévue par la loi provinciale.',
  'ca-payment-para-h': 'h. Les heures se contestent sur la plateforme, dans le délai qui y est indiqué.',
  'ca-payment-para-i': 'i. Le travail un jour férié est facturé avec l’indemnité de jour férié.',
  'ca-payment-para-j': 'j. La TPS, la TVH et les taxes de vente provinciales s’ajoutent s’il y a lieu.',
  'ca-payment-para-k': 'k. L’indemnité de transport offerte par le Client est facturée telle que publiée.',
  'ca-payment-para-l': 'l. Tant qu’une facture est en souffrance, Rostly peut suspendre la publication de quarts.',
  'ca-payment-para-m':
    'm. Le Client qui embauche un Travailleur affecté dans les six mois suivant son dernier quart paie les frais de placement alors en vigueur.',
  'ca-payment-para-n': 'n. Rostly donne un préavis de trente jours de toute modification de ses frais.',
  'usa-payment-para-a':
    'a. Le Client paie, en dollars américains, le taux horaire publié pour chaque heure travaillée.',
  'usa-administrative-para-b': 'b. Rostly perçoit des frais d’administration en sus de ce taux :',
  'administrative-usa-para-1': 'i. ils correspondent à un pourcentage de la rémunération;',
  'administrative-usa-para-2': 'ii. ils figurent sur une ligne distincte de la facture;',
  'administrative-usa-para-3': 'iii. ils ne sont pas un pourboire et ne reviennent pas au travailleur.',
  'usa-payment-para-g': 'g. Les heures supplémentaires sont facturées selon la loi fédérale et celle de l’État.',
  'usa-payment-para-i': 'i. Les taxes de vente locales et de l’État s’ajoutent s’il y a lieu.',
  'usa-payment-para-j': 'j. Le Client supporte les frais raisonnables de recouvrement d’une facture en souffrance.',
  'usa-payment-para-k':
    'k. L’embauche d’un Travailleur affecté hors de la plateforme dans les six mois suivant son dernier quart entraîne des frais de conversion.',
  'usa-payment-para-l': 'l. De nouveaux frais ne s’appliquent qu’aux quarts publiés après leur annonce.',
  'ca-exclusive-para':
    'Le Client qui coche la case ci-dessous offre d’abord ses quarts vacants à Rostly et ne s’adresse à une autre agence que pour ceux que Rostly n’a pas pourvus dans un délai raisonnable.',
  'ca-conf-para':
    'Chaque partie garde secrets les renseignements non publics de l’autre, ne les utilise que pour la présente entente et ne les divulgue que si la loi l’exige.',
  'ca-relationship-para':
    'Les parties sont indépendantes l’une de l’autre. La présente entente ne crée aucune société et ne fait d’aucun Travailleur affecté un employé du Client.',
  'usa-relationship-para':
    'Rostly, le Client et chaque Travailleur affecté sont des entrepreneurs indépendants. Aucun ne peut en lier un autre, et aucun travailleur ne participe aux régimes d’avantages du Client.',
  'ca-marketing-para':
    'Rostly peut montrer le nom et le logo du Client aux travailleurs et le citer comme client, jusqu’à ce que celui-ci lui demande par écrit de cesser.',
  'usa-marketing-para':
    'Le Client autorise Rostly à utiliser son nom et son logo sur la plateforme. Toute autre publicité qui s’en sert requiert son accord.',
  'ca-cooperation-para':
    'Les parties s’entraident pour examiner et régler toute plainte, réclamation ou enquête visant un Travailleur affecté.',
  'ca-lability-para-a':
    'a. Rostly indemnise le Client des réclamations causées par un manquement de Rostly à la présente entente.',
  'ca-lability-para-b':
    'b. Le Client indemnise Rostly des réclamations causées par son propre manquement, ses locaux ou son personnel.',
  'ca-lability-para-c': 'c. Aucune partie ne répond d’un manque à gagner ni d’une autre perte indirecte.',
  'ca-lability-para-d':
    'd. La partie qui demande une indemnité en avise l’autre dans les quinze jours où elle apprend la réclamation.',
  'ca-lability-para-e':
    'e. La responsabilité de Rostly se limite aux frais d’administration payés dans les six mois précédant la réclamation.',
  'ca-terms-para-1': '1. La présente entente dure un an à compter de son acceptation.',
  'ca-terms-para-2': '2. Elle se renouvelle ensuite d’année en année.',
  'ca-terms-para-3': '3. Chaque partie peut y mettre fin par un préavis écrit de trente jours.',
  'ca-terms-para-4':
    '4. Chaque partie peut y mettre fin sur-le-champ si l’autre devient insolvable ou ne corrige pas un manquement grave.',
  'ca-terms-para-5': '5. Les quarts travaillés avant la fin demeurent payables.',
  'usa-terms-para':
    'La présente entente dure jusqu’à ce qu’une partie y mette fin par un préavis écrit de trente jours, ou sur-le-champ pour un manquement grave. Les quarts déjà travaillés demeurent payables.',
  'ca-notice-para':
    'Les avis se donnent par courriel, à l’adresse du compte du Client ou à celle du soutien de Rostly, et sont réputés reçus le jour ouvrable suivant.',
  'ca-miscellaneous-para-a': 'a. La présente constitue l’entente entière des parties sur son objet.',
  'ca-miscellaneous-para-b': 'b. Elle est régie par les lois de la province du Client et du Canada.',
  'ca-miscellaneous-para-c': 'c. Elle ne se modifie que par un écrit accepté des deux parties.',
  'ca-miscellaneous-para-d': 'd. Les tribunaux de la province du Client tranchent les différends qui en découlent.',
  'ca-miscellaneous-para-e': 'e. Si une disposition est inexécutoire, les autres demeurent en vigueur.',
  'ca-miscellaneous-para-f': 'f. La partie qui n’exerce pas aussitôt un droit n’y renonce pas.',
  'ca-miscellaneous-para-g': 'g. Le Client ne peut céder la présente entente sans l’accord de Rostly.',
  'ca-miscellaneous-para-h':
    'h. Aucune partie ne répond d’un retard causé par un événement qui échappe à son contrôle.',
  'ca-miscellaneous-para-i': 'i. L’acceptation sur la plateforme vaut signature en droit canadien.',
  'usa-miscellaneous-para-b': 'b. Elle est régie par les lois de l’État du Client.',
  'usa-miscellaneous-para-d':
    'd. Les tribunaux fédéraux et ceux de cet État tranchent les différends qui en découlent.',
  'usa-miscellaneous-para-i':
    'i. L’acceptation sur la plateforme est une signature électronique au sens de la loi fédérale et de celle de l’État.',
};
