/** The answer to an agreement, a worker's or a business's. */
export const AgreementDecision = { ACCEPT: 'accept', REJECT: 'reject' } as const;
export type AgreementDecision = (typeof AgreementDecision)[keyof typeof AgreementDecision];
