import { middleOf, type Subject } from '../subject.ts';

/** A heading, a field and a button: what any navigation costs once the page's code is there. */
export const measure: Subject = async ({ phone }) => {
  await phone.page.goto('/');
  const work = await middleOf(async () => {
    await phone.go('/auth/login', 'app-login-form');
    return phone.work(() => phone.go('/auth/forgot-password', 'app-forgot-password input'));
  });
  return [{ what: 'to "Forgot Password": main thread work', value: work, unit: 'ms', most: 100 }];
};
