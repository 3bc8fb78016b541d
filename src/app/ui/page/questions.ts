import { Service, inject } from '@angular/core';
import type { FieldQuestion } from '../popups/field-popup-component';
import type { ModalOptions } from '../popups/modal-options';
import { PopupService } from '../popups/popup-service';

/** "left": by going back, the backdrop, the close mark or a sign-out. */
export type Answer = 'yes' | 'no' | 'left';

/** Only a yes comes with what was typed or chosen. */
export type FieldAnswer = { answer: 'yes'; value: string } | { answer: 'no' | 'left'; value?: undefined };

export interface Question extends Pick<ModalOptions, 'about' | 'imgURL' | 'list' | 'specificClass' | 'isDestructive'> {
  heading: string;
  message: NonNullable<ModalOptions['message']>;
  /** The two buttons' texts. */
  yes: string;
  no: string;
}

/** Asks before anything is sent, paid or deleted. Only a button answers. */
@Service()
export class Questions {
  private readonly popups = inject(PopupService);

  async ask({ yes, no, ...shown }: Question): Promise<Answer> {
    const { data } = await this.popups.openMessage({ ...shown, btn: yes, rejectBtnText: no });
    if (data === 'accept') return 'yes';
    return data === 'reject' ? 'no' : 'left';
  }

  /** A question with a field: a rate, a reason, one of a few choices. */
  async askFor(question: FieldQuestion): Promise<FieldAnswer> {
    const { FieldPopupComponent: component } = await import('../popups/field-popup-component');
    const modal = await this.popups.present({ label: question.heading, component, componentProps: { question } });
    const closed = modal.onDidDismiss<string>();
    // Ionic takes the focus for the modal itself until it is shown.
    const typed = modal.querySelector<HTMLInputElement>('input.field');
    typed?.focus();
    typed?.select();
    const { data = '', role } = await closed;
    if (role === 'accept') return { answer: 'yes', value: data };
    return { answer: role === 'reject' ? 'no' : 'left' };
  }
}
