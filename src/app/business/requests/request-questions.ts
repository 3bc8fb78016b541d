import type { Question } from '@app/ui/page/questions';
import type { FieldQuestion } from '@app/ui/popups/field-popup-component';

const DELETION = { imgURL: 'assets/images/dustbin.png', isDestructive: true };

export const DELETE_SHIFT: Question = {
  ...DELETION,
  heading: 'STOP',
  message: 'Are you sure you want to delete this shift?',
  no: 'No',
  yes: 'Yes',
};

export const DELETE_OF_GROUP: FieldQuestion = {
  ...DELETION,
  heading: 'Delete',
  field: { type: 'choice', choices: [{ label: 'Future Shifts', value: 'future' }] },
  required: 'Please choose the shifts to delete.',
  no: 'Cancel',
  yes: 'Ok',
};

export const DELETE_TEMPLATE: Question = {
  isDestructive: true,
  heading: 'Are you sure you want to delete recurrence template ?',
  message:
    "Note: It's important to understand that upon successfully deleting a recurrence template, any existing line " +
    'shifts will not be removed. However, the deletion will prevent the recurrence from extending further into the ' +
    'future.',
  no: 'Cancel',
  yes: 'Delete',
};

export function rateQuestion(offered: number | string): FieldQuestion {
  return {
    heading: 'Edit rate & rebroadcast shift',
    field: { type: 'number', label: 'Rate', value: String(offered) },
    no: 'Cancel',
    yes: 'Update',
  };
}
