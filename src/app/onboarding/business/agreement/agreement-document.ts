/*
 * Builds the agreement as a list of pdfmake entries, either from the fixed hospitality terms or
 * from a table that names the texts of the Canadian and American variants. The general variants
 * are filled with the company's name, its state and the signing time, all formatted in one zone.
 * Spacing is made of entries of its own, so the list is longer than the number of paragraphs.
 */
import type { Content } from 'pdfmake/interfaces';
import { type Seconds, formatTime, parseIso, type Zone } from '@app/core/time/time';
import { ownZone } from '@app/core/places/clocks';
import type { UserRecord } from '@app/records/users/user-record';
import { type AgreementVariant, documentVariantOf, runsOf, withState } from './agreement-rules';
import { englishParts as parts } from './general-agreement-en-texts';
import { generalAgreements } from './general-agreement-table';
import { HOSPITALITY_TITLE, hospitalityTerms } from './hospitality-terms-texts';

type Signer = Pick<UserRecord, '_id' | 'companyType' | 'address' | 'entityId' | 'contract_signed' | 'ip'>;

const BREAK = '\n';
const PARAGRAPH = { nodeName: 'DIV', style: ['html-div', 'para'] };
const HEADING = { nodeName: 'H1', fontSize: 16, bold: true, style: ['html-h1', 'para-heading'] };

/** The agreement as a PDF's content: in English whatever the app's language, dated by the clock of the company's town. */
export function buildClientAgreementContent(
  user: Signer,
  companyName: string,
  variant: AgreementVariant = documentVariantOf(user),
): Content[] {
  // The hospitality terms take neither the signer nor the company's name.
  return variant === 'hospitality' ? hospitalityContent() : generalContent(user, companyName, variant);
}

function hospitalityContent(): Content[] {
  const blocks = hospitalityTerms.flatMap(({ heading, paragraphs }) => [
    ...(heading ? [block(heading, HEADING)] : []),
    ...paragraphs.map((paragraph) => block(paragraph, PARAGRAPH)),
  ]);
  // Follows each block, with a wider one after the last.
  const spacer = (index: number): Content => ({ text: index < blocks.length - 1 ? ' ' : '      ', style: [] });
  return [
    { text: HOSPITALITY_TITLE, style: 'header' },
    '\n\n',
    ...blocks.flatMap((each, index) => [each, spacer(index)]),
  ];
}

/**
 * Text without `**` stays a plain string. `a **b** c` becomes three runs of which the middle one
 * is bold, and an ordinary run gets nothing extra because spreading `false` adds no properties.
 * The node name is left out of the runs, as it belongs to the whole block.
 */
function block(text: string, kind: typeof PARAGRAPH): Content {
  const { nodeName: _name, ...look } = kind;
  const bold = { nodeName: 'B', bold: true, style: ['html-b', ...look.style] };
  const runs = runsOf(text).map((run) => ({ text: run.text, ...look, ...(run.bold && bold) }));
  return { ...kind, text: text.includes('**') ? runs : text };
}

function generalContent(user: Signer, companyName: string, variant: 'canadian' | 'american'): Content[] {
  const { title, aroundName, recitalsHeading, recitals, clauses } = generalAgreements[variant];
  const zone = ownZone(user);
  // The same zone serves to read the signing time and to write it; two different ones could shift
  // the day.
  const signed = (pattern: string): string => formatTime(signingTime(user, zone), pattern, zone);
  // A signing on 22 March 2027 reads "the 22nd day of March , 2027".
  const date = `the ${signed('Do')} day of ${signed('MMMM')} , ${signed('YYYY')}`;
  // The texts before and after the company's name. The state is filled in before the name is
  // joined on, so nothing inside the name is taken for a placeholder.
  const [beforeName, afterName] = aroundName.map((key) => withState(parts[key], user));
  // Puts a break after the heading and each paragraph: a heading with two paragraphs gives six
  // entries.
  const section = (heading: string, paragraphs: readonly string[]): Content[] =>
    [{ text: heading, style: 'bolder' }, ...paragraphs].flatMap((each) => [each, BREAK]);
  return [
    { text: title, style: 'header' },
    '\n\n',
    `${parts['ca-intro-a']} ${date} ${beforeName} ${companyName} ${afterName}`,
    '\n\n',
    ...section(
      parts[recitalsHeading],
      recitals.map((key) => parts[key]),
    ),
    ...section(parts['ca-therefore'], []),
    BREAK,
    ...clauses.flatMap(({ heading, paragraphs }, index) =>
      section(
        `${index + 1}. ${parts[heading]}`,
        paragraphs.flat().map((key) => parts[key]),
      ),
    ),
    BREAK,
    parts['authorize-tag-line'],
    BREAK,
    `Contract was signed on ${signed('YYYY/M/D')} from ${user.ip || 'undetected'} IP address`,
    ...(variant === 'canadian' ? [BREAK, BREAK] : []),
  ];
}

/** Without a signing, the making of the account: an id begins with that time. */
function signingTime({ _id, contract_signed }: Signer, zone: Zone): Seconds {
  // The first eight hex digits of the id are seconds since 1970: `603f2a80` is 1614752384, which
  // falls on 3 March 2021 in UTC.
  return parseIso(contract_signed, zone) ?? parseInt(_id.slice(0, 8), 16);
}
