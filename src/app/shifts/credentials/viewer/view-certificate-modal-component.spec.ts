import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { HelpService } from '@app/ui/documents/help-service';
import { uiTestProviders } from '@testing/providers';
import { UserService } from '@app/session/user-service';
import { ViewCertificateModalComponent } from './view-certificate-modal-component';

it('pages through the credentials and tells a file that does not load from a missing one', async () => {
  const users = {
    // Listed in the reverse of the order shown: the modal begins with the CPR picture, which can't
    // load, then the N95 document, then CPI, which has no file.
    getApprovedCertificatesOfStaffer: async () => [
      { type: 'CPI' },
      { type: 'N95', url: 'https://files.rostly.example/mask.docx' },
      { type: 'CPR', url: 'data:image/png;base64,' },
    ],
  };
  TestBed.configureTestingModule({
    providers: [
      ...uiTestProviders({ type: 'employer' }),
      { provide: HelpService, useValue: {} },
      { provide: UserService, useValue: users },
    ],
  });
  const modal = TestBed.createComponent(ViewCertificateModalComponent);
  modal.componentRef.setInput('workerId', 'w1');
  const button = (name: string) => page.getByRole('button', { name });

  await expect.element(page.getByText(/Failed to load document/)).toBeVisible();
  await expect.element(button('View Credential File')).toBeVisible();
  await expect.element(button('Previous')).not.toBeInTheDocument();

  // A scripted click doesn't move the focus, so it is set by hand first.
  const next = button('Next').element() as HTMLElement;
  next.focus();
  next.click();
  await expect.element(button('Click here')).toBeVisible();
  // The focus is still on the very same element, which proves that the button wasn't made anew
  // when the credential changed.
  expect(document.activeElement).toBe(next);

  next.click();
  await expect.element(page.getByText('No Credential Found')).toBeVisible();
  await expect.element(button('Next')).not.toBeInTheDocument();
});
