import { inject } from '@angular/core';
import { Load } from '@app/ui/page/load';
import { SignedInUser } from './signed-in-user';

/** Brings the signed-in record up to date at each showing of a page that tells a sum out of it, such as a balance. */
export function recordLoad(): Load<boolean> {
  const signedIn = inject(SignedInUser);
  return new Load(() => signedIn.reload().then(() => true));
}
