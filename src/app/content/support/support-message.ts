/*
 * Holds a letter to support while the user writes it and sends it as form data. A page binds its
 * controls to the fields and passes a chosen file to processFile(); submit() then hands the runner
 * the check, the request and what follows each outcome. Instances must be created in an injection
 * context, because the fields call inject().
 */
import { inject, signal } from '@angular/core';
import { form, required } from '@angular/forms/signals';
import type { UserRecord } from '@app/records/users/user-record';
import { HelpService } from '@app/ui/documents/help-service';
import { takeFile } from '@app/ui/documents/take-file';
import { ActionRunner, FILE_UNANSWERED } from '@app/ui/page/action-runner';
import { FormCheck } from '@app/ui/page/form-check';

export interface SupportSubject {
  /** Shown and sent. */
  name: string;
  /** The mailbox that it goes to. */
  email: string;
}

const NOT_SENT = {
  heading: 'Sorry',
  message: 'Failed to send email. Please try again later.',
  imgURL: 'assets/images/sorry1.png',
};

/** A message to support while it is being written. It stays, with its file, until it has been sent. */
export class SupportMessage {
  private readonly help = inject(HelpService);
  private readonly actions = inject(ActionRunner);
  private readonly check = new FormCheck();

  readonly selectedFile = signal<File | null>(null);
  readonly fields = form(signal({ name: '', issue: '', message: '' }), ({ name, issue, message }) => {
    for (const field of [name, issue, message]) required(field);
  });

  /**
   * Takes a function and not a list, so that the subjects may depend on an input that is set after
   * construction.
   */
  constructor(private readonly subjects: () => readonly SupportSubject[]) {}

  signAs({ firstName, lastName }: UserRecord): void {
    this.fields.name().value.set(`${firstName} ${lastName}`);
  }

  /**
   * When takeFile gives no file, the earlier choice stays.
   */
  processFile(field: HTMLInputElement): void {
    const file = takeFile(field);
    if (file) this.selectedFile.set(file);
  }

  /** `after` follows a success, before that is told under the heading. */
  submit(heading: string, after?: () => unknown): Promise<boolean> {
    return this.actions.run('write-to-support', {
      ask: async () => this.check.passes(this.fields),
      send: () => this.help.sendContactUsEmail(this.contactUsForm()),
      after: () => {
        // Keeps the name for a further letter and empties the rest. Using reset() rather than
        // setting the values also clears the touched and dirty state, so the emptied required
        // fields do not count as already visited.
        this.fields().reset({ ...this.fields().value(), issue: '', message: '' });
        this.selectedFile.set(null);
        return after?.();
      },
      done: { heading, message: 'Email sent successfully', imgURL: 'assets/images/request-sent.png' },
      // The same text serves a failure and an unanswered letter without a file. Whether there is a
      // file is read when submit() is called, not when the answer fails to come.
      failed: () => NOT_SENT,
      // At worst support reads it twice.
      unknown: this.selectedFile() ? FILE_UNANSWERED : NOT_SENT,
    });
  }

  private contactUsForm(): FormData {
    const { name, issue, message } = this.fields().value();
    const file = this.selectedFile();
    const body = new FormData();
    // The same file goes into the body twice, under two part names; without a file both parts are
    // left out.
    if (file) for (const part of ['file', 'details[attachment]']) body.append(part, file);
    body.append('details[name]', name);
    body.append('details[subject][name]', issue);
    // The form holds just the subject's name, so the mailbox is looked up in the current list:
    // 'Logged hours issue' leads to the support mailbox. A name that is not in the list gives an
    // empty address.
    body.append('details[subject][email]', this.subjects().find((subject) => subject.name === issue)?.email ?? '');
    body.append('details[message]', message);
    return body;
  }
}
