/*
 * Lets a business dispute the workers billed on one invoice. The route's id drives the load; the
 * loaded jobs become blocks of workers with tracked time, ticking collects pairs of shift and
 * worker, and sending hands the message and those pairs to the job service. Message and ticks hang
 * on the same id, so another invoice starts with an empty form. The form gives way to a note when
 * the loaded invoice is disputed already or nobody on it tracked time.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { capitalizeWords } from '@app/core/text/capitalize-words';
import { formatSpan } from '@app/core/time/time';
import { dollars } from '@app/core/money/money';
import type { EmployerInvoice, InvoiceLine } from '@app/records/money/employer-invoice';
import type { InvoiceDispute } from '@app/records/requests/shift-requests';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { JobService } from '@app/shifts/calls/job-service';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NothingFoundComponent } from '@app/ui/page/nothing-found-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { BusinessFrameComponent } from '../../business-frame-component';
import { orNotFound } from '../billing-service';
import { routeId } from '../route-id';
import { lineTimes } from '../invoice-rules';

/**
 * Taken from the request's own type, so the pairs ticked here and the body that is sent cannot
 * drift apart.
 */
type DisputedJob = InvoiceDispute['disputedJobs'][number];

/**
 * Shared by two outcomes: an answered success, and an unanswered request after which the invoice
 * turns out to be disputed.
 */
const SENT: Message = {
  heading: 'Success!',
  message: 'An email has been sent to the Rostly Team.',
  imgURL: 'assets/images/request-sent.png',
  navigateRoute: 'company-dashboard/invoices',
};

/**
 * Compares by ids, not by reference, because blocks builds new box objects when the invoice is
 * loaded again. The same worker on two shifts makes two different pairs.
 */
const isSame = (one: DisputedJob, other: DisputedJob): boolean =>
  one.jobId === other.jobId && one.stafferId === other.stafferId;

/**
 * Drops workers whose tracked time is zero or missing, but keeps the block, whose list of workers
 * may then be empty. A missing last name leaves no trailing space: "Ana" and nothing give "Ana".
 */
function blockOf({ skill, rate, job, staffers }: InvoiceLine) {
  const { day, start, end } = lineTimes(job);
  return {
    skill: capitalizeWords(skill),
    day,
    hours: `( ${start} - ${end} )`,
    rate: `${dollars(rate)}/hr`,
    workers: staffers
      .filter(({ timeTracked }) => timeTracked)
      .map(({ staffer, timeTracked }) => ({
        box: { jobId: job._id, stafferId: staffer._id },
        name: `${staffer.firstName} ${staffer.lastName ?? ''}`.trim(),
        time: formatSpan(timeTracked),
      })),
  };
}

/** Disputes any of the workers that one invoice bills. */
@Component({
  selector: 'app-invoice-file-dispute',
  imports: [BusinessFrameComponent, IonButton, LoadStateComponent, NothingFoundComponent, RouterLink, TranslatePipe],
  template: `
    <app-business-frame inCapitals heading="File dispute" [showBackButton]="true">
      <app-load-state [of]="invoice" [shapes]="1"
        ><app-nothing-found>No invoice found</app-nothing-found></app-load-state
      >
      @if (invoice.value()?.isDisputed) {
        <p class="card">
          This invoice is already disputed. To add to it, please
          <a routerLink="/company-dashboard/contact-us">contact us</a>.
        </p>
      } @else if (hasWorkers()) {
        <div class="card fields">
          <h2>Select Rostlies :</h2>
          @for (block of blocks(); track $index) {
            <div role="group" [attr.aria-label]="block.skill + ' ' + block.day + ' ' + block.hours">
              <h3>{{ block.skill }}</h3>
              <p class="secondary">
                {{ block.day }} <span class="figures">{{ block.hours }}</span> {{ block.rate }}
              </p>
              @for (worker of block.workers; track worker.box.stafferId) {
                <label class="field choice">
                  <input type="checkbox" [checked]="isTicked(worker.box)" (change)="tick(worker.box)" />
                  <bdi>{{ worker.name }}</bdi> - Time Tracked : {{ worker.time }}
                </label>
              }
            </div>
          }
          <textarea
            #typed
            class="field"
            rows="4"
            [placeholder]="'HELP.Your Message' | translate"
            [attr.aria-label]="'HELP.Your Message' | translate"
            [value]="message()"
            (input)="message.set(typed.value)"
          ></textarea>
          <ion-button (click)="send()">Send Email</ion-button>
        </div>
      } @else if (invoice.value()) {
        <p class="card">
          Nobody tracked time on this invoice, so there is no Rostly to select. To dispute it, please
          <a routerLink="/company-dashboard/contact-us">contact us</a>.
        </p>
      }
    </app-business-frame>
  `,
  styleUrl: './dispute.scss',
  styles: `
    .choice {
      margin-top: 8px;
      text-transform: capitalize;
    }
  `,
})
export class InvoiceFileDisputePage {
  private readonly actions = inject(ActionRunner);
  private readonly calls = inject(CompanyDashboardService);
  private readonly jobs = inject(JobService);
  private readonly popups = inject(PopupService);
  private readonly invoiceId = routeId();

  /**
   * The id is read inside the loader, so a reload asks for the invoice that the route names at
   * that moment.
   */
  protected readonly invoice = new Load(() => orNotFound(this.calls.getInvoice<EmployerInvoice>(this.invoiceId())), {
    per: this.invoiceId,
  });
  /**
   * Undefined until the invoice has arrived, which makes hasWorkers false as well and keeps the
   * form hidden.
   */
  protected readonly blocks = computed(() => this.invoice.value()?.jobs.map(blockOf));
  /** False for a cancellation's penalty, say: a dispute must name somebody who tracked time. */
  protected readonly hasWorkers = computed(() => this.blocks()?.some(({ workers }) => workers.length));
  /**
   * Can be written like a signal, yet falls back to the empty text when the id changes. A reload
   * of the same invoice keeps what was typed.
   */
  protected readonly message = linkedSignal({ source: this.invoiceId, computation: () => '' });
  /** In the order of ticking. */
  private readonly ticked = linkedSignal({ source: this.invoiceId, computation: (): readonly DisputedJob[] => [] });
  /** A worker on several lines is named once, with the shift that was ticked first. */
  private readonly disputedJobs = computed(() =>
    this.ticked().filter((box, _, all) => box === all.find(({ stafferId }) => stafferId === box.stafferId)),
  );

  protected isTicked(box: DisputedJob): boolean {
    return this.ticked().some((each) => isSame(each, box));
  }

  /**
   * Unticks a pair that is present and appends one that is not. The order matters, because
   * disputedJobs keeps the first pair of each worker: with one worker ticked on shift A and then
   * on B, A is sent; once A is unticked, B is sent instead.
   */
  protected tick(box: DisputedJob): void {
    // Builds a new array in both cases: a signal compares by reference and would not notice a
    // change made in place.
    this.ticked.update((boxes) => (this.isTicked(box) ? boxes.filter((each) => !isSame(each, box)) : [...boxes, box]));
  }

  protected send(): Promise<boolean> {
    // Read once, before anything is awaited, so that the check and the request see the same
    // message and pairs even if the form changes in between.
    const body = { dispute: this.message(), disputedJobs: this.disputedJobs() };
    return this.actions.run(`dispute-invoice:${this.invoiceId()}`, {
      // Answers false, after a popup, when the message is empty or no worker is ticked.
      ask: async () => {
        if (body.dispute && body.disputedJobs.length) return true;
        await this.popups.tell('Sorry!', 'Please write a message and select the rostlies', 'sorry1');
        return false;
      },
      send: () => this.jobs.fileMultipleDispute(this.invoiceId(), body),
      after: () => this.message.set(''),
      // The fresh copy serves twice: its isDisputed swaps the form for the note, and the same flag
      // tells the unknown case whether the dispute arrived.
      reload: () => this.invoice.reload(),
      done: SENT,
      failed: () => ({ heading: 'Sorry!', message: 'Something went wrong', imgURL: 'assets/images/sorry1.png' }),
      // The form was there, so nobody had disputed the invoice before.
      unknown: () => (this.invoice.value()?.isDisputed ? SENT : {}),
    });
  }
}
