export interface Statement {
  field: StatementField;
  /** Keys under `VSS_ATTESTATION`; a heading opens a section. */
  heading?: string;
  text: string;
  /** The answer that has to be explained. */
  explains: 'true' | 'false';
}

/** The answers to choose from: the one that has to be explained stands last, above its explanation. */
export const choicesOf = ({ explains }: Statement): string[] =>
  explains === 'true' ? ['false', 'true'] : ['true', 'false'];

type StatementField = 'ts1' | 'ts2' | 'ts3' | 'eoi1' | 'eoi2' | 'cac1' | 'vsc1' | 'covid1';

export const statements: readonly Statement[] = [
  { field: 'ts1', heading: 'TB_Status', text: 'TB_STATUS_TEXT', explains: 'false' },
  { field: 'ts2', text: 'TB_STATUS_TEXT_2', explains: 'true' },
  { field: 'ts3', text: 'TB_STATUS_TEXT_3', explains: 'false' },
  { field: 'eoi1', heading: 'Evidence_of_Immunity', text: 'EOI_TEXT', explains: 'false' },
  { field: 'eoi2', text: 'EOI_TEXT_2', explains: 'false' },
  { field: 'cac1', heading: 'Credentials_and_Certifications', text: 'CAC_TEXT', explains: 'false' },
  { field: 'vsc1', heading: 'Vulnerable_Sector_Check', text: 'VSC_TEXT', explains: 'false' },
  { field: 'covid1', heading: 'Covid-19_Testing', text: 'COVID_TEXT', explains: 'false' },
];

interface TbTestRow {
  title: string;
  /** "MM/DD/YYYY". */
  selectedSingleDate: string;
  result: string;
}

/** As the server keeps them: the value is the text "true" or "false", and only `ts1` has details. */
export type VssAttestationAnswers = Record<
  StatementField,
  { value: string | null; reason: string | null; details?: TbTestRow[] }
>;

/** As the form holds them: what is not given is an empty text. */
export interface AttestationForm {
  answers: Record<StatementField, { value: string; reason: string }>;
  tests: TbTestRow[];
}

const TESTS = ['Step1', 'Step2', 'Most Recent Annual TB Test'];

function byStatement<T>(read: (field: StatementField) => T): Record<StatementField, T> {
  return Object.fromEntries(statements.map(({ field }) => [field, read(field)])) as Record<StatementField, T>;
}

export function attestationForm(saved: Partial<VssAttestationAnswers> = {}): AttestationForm {
  const tests = saved.ts1?.value === 'true' ? saved.ts1.details : undefined;
  return {
    answers: byStatement((field) => ({ value: saved[field]?.value ?? '', reason: saved[field]?.reason ?? '' })),
    tests: TESTS.map((title, index) => ({ title, selectedSingleDate: '', result: '', ...tests?.[index] })),
  };
}

export function attestationAnswers(
  { answers, tests }: AttestationForm,
  saved: Partial<VssAttestationAnswers> = {},
): VssAttestationAnswers {
  const sent = byStatement((field) => ({ value: answers[field].value || null, reason: answers[field].reason || null }));
  return { ...sent, ts1: { ...sent.ts1, details: answers.ts1.value === 'true' ? tests : (saved.ts1?.details ?? []) } };
}
