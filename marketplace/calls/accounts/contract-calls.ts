/*
 * Takes signed agreements, gives a worker's agreement back and keeps a few sign-up facts about
 * businesses. Signing records the date and version on the user, keeps the document in
 * market.accounts.agreements, and mails a link to a stored PDF. The download reads the same
 * agreements and falls back on a generated page when a signed worker has none there.
 */
import type { UserRecord } from '../../../src/app/records/users/user-record.ts';
import type { Calls } from '../calls.ts';
import { pdfOf, readBase64 } from '../../basics/pdf.ts';
import { need, needNumber, refuse } from '../../basics/refusal.ts';
import type { StoredUser } from '../../store/user-records.ts';

interface SignedContract {
  /** PDF in base64. */
  file: string;
  user: Partial<UserRecord>;
  clientNewContract: number;
  contract_signed: string;
}

/** Agreements, and who is spared one. */
export function contractCalls(calls: Calls): void {
  calls.user('main', 'POST /api/users/contractSend/all', ({ market, me, sent }) => {
    const { file, user, clientNewContract, contract_signed } = sent.record<SignedContract>();
    // A business sends its date and version at the top level, a worker sends them inside user. The
    // date identifies the signing in the check below.
    const signed = need(me.type === 'employer' ? contract_signed : user?.contract_signed, 'contract_signed');
    const version = me.type === 'employer' ? clientNewContract : user?.contractVersion;
    const contractVersion = needNumber(version, 'contractVersion');
    // Date, version and file are all checked before the first change, so a refused request leaves
    // the user as before.
    const document = need(readBase64(file), 'file');
    const dates = me.contractSignedDates ?? [];
    // A signing that is known already is only mailed again.
    if (!dates.some((entry) => entry.contract_signed === signed)) {
      me.contractVersion = contractVersion;
      me.contract_signed = signed;
      me.contractSignedDates = [...dates, { contract_signed: signed, contractVersion }];
      market.accounts.agreements.set(me._id, file ?? '');
    }
    const name = `agreement-${market.newId()}.pdf`;
    // Runs for a repeated signing too: the file gets a new name and a new mail, while the
    // agreement kept earlier is not replaced.
    market.files.set(name, new Blob([document], { type: 'application/pdf' }));
    market.mail({
      to: me.email,
      subject: 'Your signed agreement',
      text: `Hello ${me.firstName}, here is the agreement that you have signed.`,
      links: [`${market.origin}/files/${name}`],
    });
  });

  calls.worker('main', 'GET /api/users/stafferContract/download/:me', ({ market, me }) => {
    // The signing dates decide, not the kept document, so someone who signed without a document on
    // file still gets one from agreementOf.
    if (!me.contractSignedDates?.length) refuse(404, 'No signed agreement');
    return { attachment: market.accounts.agreements.get(me._id) ?? agreementOf(me) };
  });

  calls.business('main', 'POST /api/users/updateUserSignupPendingState/:me', ({ market, me, sent }) => {
    const { signupStatePending } = sent.record<{ signupStatePending: string }>();
    market.accounts.signupStates.set(me._id, need(signupStatePending, 'signupStatePending'));
  });

  calls.business('main', 'POST /api/createUserFromAdmin/checkEmails', ({ me }) => me.hidden.isCardExempt);

  calls.business('main', 'POST /api/createUserFromAdmin/checkEmailStatus', ({ me }) => ({
    status: me.hidden.isAgreementExempt,
  }));
}

/** Signed on paper, before the app kept the documents. */
const agreementOf = ({ firstName, lastName, contract_signed }: StoredUser): string =>
  pdfOf('Independent contractor agreement', [
    `${firstName} ${lastName} has agreed to work through Rostly as an independent contractor.`,
    `Signed on ${contract_signed?.slice(0, 10)}`,
  ]);
