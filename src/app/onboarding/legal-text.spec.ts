/*
 * Renders an agreement in a real browser page and checks its heading, its link and its literal
 * text, then replaces the section to see that the text follows.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { HelpService } from '@app/ui/documents/help-service';
import { LegalTextComponent } from './legal-text-component';

it('shows what stands in an agreement as text, and opens its links outside of the app', async () => {
  const openAppBrowserLink = vi.fn();
  // The stub records the address instead of opening it.
  TestBed.configureTestingModule({ providers: [{ provide: HelpService, useValue: { openAppBrowserLink } }] });
  const fixture = TestBed.createComponent(LegalTextComponent);
  const show = (heading: string) =>
    fixture.componentRef.setInput('sections', [
      {
        heading,
        paragraphs: [
          [{ text: 'See ' }, { text: '<i>our</i>', bold: true }, { text: 'site', link: 'https://a.example/' }],
        ],
      },
    ]);
  show('1. Terms');
  await expect.element(page.getByRole('heading', { name: '1. Terms' })).toBeVisible();
  await page.getByRole('link', { name: 'site' }).click();
  expect(openAppBrowserLink).toHaveBeenCalledExactlyOnceWith('https://a.example/');

  // The same fixture gets a new section, so anything left of the old one would show up in the text
  // below.
  show('1. Conditions');
  const text = () => (fixture.nativeElement as HTMLElement).textContent;
  // The tags appear as characters, because runs are appended as text and not parsed.
  await expect.poll(text).toBe('1. ConditionsSee <i>our</i>site');
});
