/*
 * Builds the popup text for a wallet entry from its type first and its status second, with the
 * date written in the zone passed in.
 */
import { markup } from '@app/core/text/markup';
import { formatTime, type Zone } from '@app/core/time/time';
import { dollars } from '@app/core/money/money';
import type { WalletTransaction } from '@app/records/money/staffer-invoice';
import type { ModalOptions } from '@app/ui/popups/modal-options';

const shown = (heading: string, message: ModalOptions['message'], picture: string): ModalOptions => ({
  heading,
  message,
  btn: 'Dismiss',
  imgURL: `assets/images/${picture}.png`,
});

/** Explains an entry that pays no invoice. */
export function transactionMessage(
  { type, status, amount, description, created_date }: WalletTransaction,
  zone: Zone,
): ModalOptions {
  const date = formatTime(created_date, 'MMM DD', zone);
  // Deposits are settled before any status is looked at, so the withdrawal wordings below are for
  // entries of other types.
  if (type === 'deposit') {
    const deposited = `Amount ${dollars(amount)} has been deposited successfully on ${date} as a bonus payment`;
    return shown('Success', markup`${deposited}<br><br><b>Description:</b> ${description ?? ''}`, 'thumbs-up');
  }
  if (status === 'failed') return shown('Failed', 'withdrawal request failed', 'sorry');
  if (status === 'pending') {
    return shown('Pending', 'withdrawal request is pending. It will be processed soon', 'hours-worked-clock');
  }
  // Reached by a withdrawal that is neither failed nor pending, and the one withdrawal text that
  // names the amount and date.
  return shown('Success', `Amount ${dollars(amount)} withdrawn successfully on ${date}`, 'thumbs-up');
}
