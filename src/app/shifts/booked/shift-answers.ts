/** One lock for both answers to a booking: while a shift or group is being confirmed, it can't be declined. */
export function answerKey(shiftOrGroupId: string): string {
  return `answer-booking:${shiftOrGroupId}`;
}

export const TRY_LATER = {
  heading: 'Sorry',
  message: 'Something went wrong, please try again later',
  imgURL: 'assets/images/sorry1.png',
};
