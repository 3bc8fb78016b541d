import type { UserRecord } from '@app/records/users/user-record';
import type { Question } from '@app/ui/page/questions';

/** Anybody can write such a link into a message or a shift's notes, and what is entered next would go to its account. */
export const beforeLoginLink = (user: UserRecord): Question => ({
  heading: 'Log out?',
  message: `You are logged in as ${accountName(user)}. This link logs you out and opens the account that it was made for.`,
  yes: 'Log out',
  no: 'Stay logged in',
});

/** "Ana Reyes (ana@rostly.example)" */
export function accountName({ firstName, lastName, email }: UserRecord): string {
  return `${firstName} ${lastName ?? ''}`.trim() + (email ? ` (${email})` : '');
}
