/*
 * Checks how the promise service tells a web page from a real reply. Each call meets a fixed reply
 * with status 200 and the type text/html, so neither of these can give the answer away.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { HttpPromiseService } from './http-promise-service';
import { isUnanswered } from './unanswered';

beforeEach(() => TestBed.configureTestingModule({ providers: [provideHttpClient()] }));
afterEach(() => void vi.unstubAllGlobals());

const post = (answer: string, type: 'json' | 'text') => {
  vi.stubGlobal('fetch', () => Promise.resolve(new Response(answer, { headers: { 'Content-Type': 'text/html' } })));
  return TestBed.inject(HttpPromiseService).httpPostRequest<string>('/api/jobs/broadcastRequest', {}, type);
};

it.each(['json', 'text'] as const)("takes a gateway's page for no answer to a call for %s", async (type) => {
  // Leading blanks, capitals or a missing doctype must not hide a page.
  for (const page of ['\r\n <!DOCTYPE html>\n<title>Log in</title>', '<HTML lang="en"><h1>Back soon</h1>']) {
    // A call that resolves gives false, so only a rejection that isUnanswered accepts will pass.
    expect(await post(page, type).then(() => false, isUnanswered)).toBe(true);
  }
});

it("takes a server's own text, whatever it says it is", async () => {
  // Tags inside a text are fine; only a beginning like that of a whole page counts.
  expect(await post('Posted <b>3</b> shifts', 'text')).toBe('Posted <b>3</b> shifts');
});
