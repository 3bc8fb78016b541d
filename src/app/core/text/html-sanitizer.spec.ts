/*
 * Checks the sanitiser's exact output for links of several kinds, with the framework's own
 * sanitiser at work underneath.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { HtmlSanitizer } from './html-sanitizer';

// Either `auth/` or `token=` after the "#" costs a link its address, also when letters are
// percent-encoded: `t%6Fken` reads as `token`. The `unsafe:` prefix comes from Angular.
it.each([
  [
    '<a href="https://menu.example/#/today">Menu</a>',
    '<a href="https://menu.example/#/today" target="_blank" rel="noopener">Menu</a>',
  ],
  ['<a href="#/talent-dashboard/wallet">Wallet</a>', '<a href="#/talent-dashboard/wallet">Wallet</a>'],
  ['<a href="tel:+14165550100">Call</a>', '<a href="tel:+14165550100">Call</a>'],
  ['<a href="#/auth/login?token=t1">Menu</a>', '<a>Menu</a>'],
  ['<a href="https://app.example/#/%61uth%2Flogin?t%6Fken=t1">Menu</a>', '<a>Menu</a>'],
  ['<a href="#/nowhere?token=t1">Menu</a>', '<a>Menu</a>'],
  [
    '<a href="javascript:alert(1)" class="toolbar"><img src="https://spy.example/1.png">Menu</a>',
    '<a href="unsafe:javascript:alert(1)">Menu</a>',
  ],
])('leaves of %s only what is safe', (written, shown) => {
  expect(TestBed.inject(HtmlSanitizer).clean(written)).toBe(shown);
});
