/*
 * Runs the PDF viewer and the video player in a real browser page, with the PDF library itself at
 * work on a small document written out below. A shared helper replaces fetch for one made-up host,
 * renders the viewer in a box of fixed size and waits until loading is over. The tests then look
 * at the drawn pages, the console and the popups that were asked for.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { PopupService } from '../popups/popup-service';
import { until } from '@testing/waiting';
import { showPdf } from './pdf-document';
import { PdfViewerComponent } from './pdf-viewer-component';
import { uiTestProviders } from '@testing/providers';
import { VideoPlayerComponent } from './video-player-component';

// The test server takes long over these large files the first time: longer, on a busy machine, than a test waits.
beforeAll(async () => {
  await Promise.all([import('pdfjs-dist/legacy/build/pdf.mjs'), fetch('pdf-worker.js')]);
  // Comes after the library, not beside it, because the viewer module relies on what the library's
  // import has set up.
  await import('pdfjs-dist/legacy/web/pdf_viewer.mjs');
}, 120_000);
// Puts back the real fetch, console and popup methods, so that no test inherits the spies of the
// one before.
afterEach(() => vi.restoreAllMocks());

/** Two pages, the first with a line of text. */
const pdf = `%PDF-1.4
1 0 obj <</Type/Catalog/Pages 2 0 R>> endobj
2 0 obj <</Type/Pages/Kids[3 0 R 6 0 R]/Count 2>> endobj
3 0 obj <</Type/Page/Parent 2 0 R/MediaBox[0 0 200 100]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>> endobj
4 0 obj <</Length 36>> stream
BT /F 12 Tf 20 50 Td (House rules) Tj ET
endstream endobj
5 0 obj <</Type/Font/Subtype/Type1/BaseFont/Helvetica>> endobj
6 0 obj <</Type/Page/Parent 2 0 R/MediaBox[0 0 200 100]>> endobj
trailer <</Root 1 0 R/Size 7>>`;

/** The viewer's styles go by its tag. */
@Component({
  imports: [PdfViewerComponent],
  template: `<app-pdf-viewer [url]="url()" />`,
  styles: ':host { display: block; width: 300px; height: 400px }',
})
class Reader {
  readonly url = input('');
}

async function read(url: string) {
  // Kept before the spy takes its place; calling fetch by name inside the mock would call the mock
  // again.
  const fetchOthers = fetch;
  vi.spyOn(globalThis, 'fetch').mockImplementation((request, init) => {
    const address = request instanceof Request ? request.url : request.toString();
    if (!address.startsWith('https://files.example/')) return fetchOthers(request, init);
    // Any other name on this host gets a 404, which showPdf turns into an error.
    const response = address.endsWith('rules.pdf') ? new Response(pdf) : new Response(null, { status: 404 });
    // A response made by hand has an empty url, and the property can't be assigned, so it is
    // defined on the object itself.
    return Promise.resolve(Object.defineProperty(response, 'url', { value: address }));
  });
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  // Spied on below the method that the viewer calls, so the heading and message recorded are those
  // that reach the modal.
  const report = vi.spyOn(TestBed.inject(PopupService), 'showModal').mockResolvedValue();
  const fixture = TestBed.createComponent(Reader);
  fixture.componentRef.setInput('url', url);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  // The class sits on the pages' element while the signal is true; the ring has a class of its own
  // that this doesn't match.
  await until(() => expect(page.querySelector('.loading')).toBeNull());
  return { page, reports: () => report.mock.calls.map(([{ heading, message }]) => [heading, message]) };
}

it('draws every page as wide as its place, with its text', async () => {
  const { page, reports } = await read('https://files.example/rules.pdf');
  // The text layer can arrive after the page was first shown, so the end of loading is not enough
  // to wait for.
  await until(() => expect(page.querySelector('.textLayer')?.textContent).toBe('House rules'));
  const pages = [...page.querySelectorAll<HTMLElement>('.page')];
  // The reader is 300 pixels wide; up to 30 may go to a scroll bar. Two true values also prove
  // that there are two pages.
  expect(pages.map(({ clientWidth }) => clientWidth > 270 && clientWidth <= 300)).toEqual([true, true]);
  expect(reports()).toEqual([]);
});

it('ends a document quietly when its reader has left before the first page', async () => {
  // With an empty address the viewer loads nothing, which leaves its box free for the direct calls
  // to showPdf; the replaced fetch stays in force.
  const { page } = await read('');
  const errors = vi.spyOn(console, 'error');
  const box = page.querySelector<HTMLDivElement>('.pages')!;
  const show = () => showPdf(box, 'https://files.example/rules.pdf', { onProgress: vi.fn(), onShown: vi.fn() });
  // The returned function is called as soon as it is there, without waiting for a page to be
  // drawn.
  (await show())();
  // Whatever the first one has to say, it has said by the time that another is ready.
  (await show())();
  expect(errors).not.toHaveBeenCalled();
});

it.each([
  ['https://files.example/missing.pdf', 1],
  ['', 0],
  ['javascript:alert(1)', 0],
])('given "%s", the document viewer reports %i failures', async (url, failures) => {
  // The failed load writes a warning, which would only clutter the test's output.
  vi.spyOn(console, 'warn').mockReturnValue();
  const { reports } = await read(url);
  // A count of 0 gives an empty list, so the same line also proves that no popup opened.
  expect(reports()).toEqual(Array(failures).fill(['Error', 'Failed to load document. Please try again.']));
});

it.each([
  ['https://files.example/a.mp4', 'https://files.example/a.mp4'],
  ['javascript:alert(1)', ''],
  [null, ''],
])('plays "%s" from "%s" and says when that fails', async (url, source) => {
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  const tell = vi.spyOn(TestBed.inject(PopupService), 'tell').mockResolvedValue();
  const fixture = TestBed.createComponent(VideoPlayerComponent);
  fixture.componentRef.setInput('url', url);
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).querySelector('video')?.getAttribute('src')).toBe(source);
  // The refused script address counts as a failure too, because the component goes by the address
  // it was given; null leads to no popup.
  await until(() => expect(tell).toHaveBeenCalledTimes(url ? 1 : 0));
});
