/*
 * Registers developer calls around money: a failed withdrawal, a bonus and a credit for a user
 * named by e-mail address, and a voucher that names no user. The first three check the kind of
 * user and then leave the work to the wallet and payment events.
 */
import { giveCredit } from '../events/business-payments.ts';
import type { DeclareDev, DevCall } from './declare-dev.ts';
import { need, needNumber, notFound, refuse } from '../basics/refusal.ts';
import type { StoredUser } from '../store/user-records.ts';
import { deposit, failWithdrawal } from '../events/wallet.ts';

interface Gift {
  email: string;
  amount: number;
  description: string;
}

function userOf({ market, sent }: DevCall, type: StoredUser['type']): StoredUser {
  const user = market.userByEmail(need(sent.record<Gift>().email, 'email')) ?? notFound();
  // Keeps a bonus away from a business and a credit away from a worker; the wrong kind of user is
  // refused as if the address were wrong.
  return user.type === type ? user : refuse(422, 'email is missing or not valid');
}

/** Acts of an administrator. */
export function moneyActs(dev: DeclareDev): void {
  dev('POST /fail-withdrawal', "{email}: lets a worker's latest withdrawal fail", (call) =>
    failWithdrawal(call.market, userOf(call, 'staffer')._id),
  );

  dev('POST /bonus', '{email, amount, description}: pays a bonus into a worker’s wallet', (call) => {
    const { amount, description = 'Bonus' } = call.sent.record<Gift>();
    deposit(call.market, userOf(call, 'staffer')._id, { amount: needNumber(amount, 'amount'), description });
  });

  dev('POST /credit', '{email, amount}: puts a credit into a business’s wallet', (call) =>
    giveCredit(call.market, userOf(call, 'employer'), needNumber(call.sent.record<Gift>().amount, 'amount')),
  );

  dev('POST /voucher', '{code, amount}: makes a voucher; WELCOME25 and KETTLE40 are there', ({ market, sent }) => {
    const { code, amount } = sent.record<{ code: string; amount: number }>();
    // Stored in capitals, so "kettle40" and "KETTLE40" are one voucher, and making it again
    // replaces its amount.
    market.money.vouchers.set(need(code, 'code').toUpperCase(), needNumber(amount, 'amount'));
  });
}
