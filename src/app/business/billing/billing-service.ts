import { Service, computed, inject } from '@angular/core';
import { serverErrorText } from '@app/core/errors/error-text';
import { ServerErrorCode } from '@app/core/server/api-error';
import { isNotFound } from '@app/core/server/is-not-found';
import type { EmployerInvoice } from '@app/records/money/employer-invoice';
import { SignedInUser } from '@app/session/signed-in-user';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { JobService } from '@app/shifts/calls/job-service';
import { ServerPdfService } from '@app/ui/documents/server-pdf-service';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { invoiceView, totalDue } from './invoice-rules';

/** One for every way to pay: two of them may be about the same invoice. */
const PAYMENT = 'business-payment';
const ALREADY_PAID = 'Already Paid';
const TRY_LATER = 'Something went wrong, please try again later';

const message = (heading: string, text: string, picture: string): Message => ({
  heading,
  message: text,
  imgURL: `assets/images/${picture}.png`,
});

function retryFailure(error: unknown): Message {
  const text = serverErrorText(error, TRY_LATER);
  return message('Sorry', text === ServerErrorCode.JOB_DELETED ? 'JOB DELETED' : text, 'sorry1');
}

/** Null for an id that the server doesn't know. */
export async function orNotFound<T extends { _id: string }>(reply: Promise<T>): Promise<T | null> {
  try {
    const record = await reply;
    return record._id ? record : null;
  } catch (error) {
    if (isNotFound(error)) return null;
    throw error;
  }
}

/** What a business does with its invoices, from whichever page. A refused payment reloads: a colleague may have paid. */
@Service()
export class BillingService {
  private readonly actions = inject(ActionRunner);
  private readonly calls = inject(CompanyDashboardService);
  private readonly jobs = inject(JobService);
  private readonly pdfs = inject(ServerPdfService);

  readonly user = inject(SignedInUser).user;
  readonly entityId = computed(() => this.user()?.entityId?._id ?? '');
  readonly hasCreditCard = computed(() => Boolean(this.user()?.customer?.hasCreditCard));

  isPaying(): boolean {
    return this.actions.isRunning(PAYMENT);
  }

  /** Charges the card on file for what is still due on one invoice. */
  payInvoice(
    invoice: EmployerInvoice,
    { show, reload }: { show: (paid: EmployerInvoice) => void; reload: () => unknown },
    alreadyPaidPicture = 'sorry1',
  ): Promise<boolean> {
    let wasPaidBefore = false;
    return this.actions.run(PAYMENT, {
      send: () => this.jobs.retryPay(invoice._id),
      after: (reply) => {
        wasPaidBefore = reply === ALREADY_PAID;
        show({ ...invoice, status: 'paid' });
      },
      reload,
      done: () =>
        wasPaidBefore
          ? message('Invoice already Paid', 'INVOICE ALREADY PAID!', alreadyPaidPicture)
          : message('Yay Payment Successfull', 'PAYMENT SUCCESSFULL!', 'thumbs-up'),
      failed: retryFailure,
    });
  }

  /** One charge for all of them: to the card just entered in the checkout, else to the one on file. */
  payInvoices(
    invoices: readonly EmployerInvoice[],
    newCard: string | undefined,
    follow: { after: () => unknown; reload: () => unknown },
  ): Promise<boolean> {
    const ids = invoices.map(({ _id }) => _id);
    return this.actions.run(PAYMENT, {
      ...follow,
      send: () =>
        newCard
          ? this.calls.paySelectedInvoices(this.user()?._id ?? '', newCard, ids, totalDue(invoices))
          : this.calls.payAllUnpaidInvoices(ids),
      done: message('Success!', 'Payment Successful!', 'request-sent'),
      failed: message('Error!', 'An error occured while paying invoices', 'profile'),
    });
  }

  download(invoice: EmployerInvoice): Promise<void> {
    return this.pdfs.save(`Invoice-${invoice.serialNo}`, () => this.calls.generateInvoicePdf(invoiceView(invoice)), {
      savedHeading: 'SUCCESS',
      failedPicture: 'assets/images/profile.png',
    });
  }
}
