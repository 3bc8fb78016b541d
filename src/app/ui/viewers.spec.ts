/*
 * Runs the PDF renderer and two viewer components in a DOM and checks what ends up on the page.
 * The PDF is written by hand and served from an object URL, so drawing it needs no server. The
 * components get their address through the url input, and each check waits until rendering has
 * settled. A script address must load nothing and raise no message.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it, vi } from 'vitest';
import { PopupService } from '../shell/popup-service';
import { showPdf } from './pdf-document';
import { PdfViewerComponent } from './pdf-viewer-component';
import { uiTestProviders } from './test-providers';
import { VideoPlayerComponent } from './video-player-component';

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

it('draws every page as wide as its box, with its text', async () => {
  const box = document.createElement('div');
  // The renderer fits pages to this box, so the box needs a real size and a place in the document.
  box.style.cssText = 'position: absolute; width: 300px; height: 400px; overflow: auto';
  box.append(document.createElement('div'));
  document.body.append(box);
  const shown = vi.fn();
  const address = URL.createObjectURL(new Blob([pdf], { type: 'application/pdf' }));
  const end = await showPdf(box, address, { onProgress: vi.fn(), onShown: shown });
  // The text may arrive after the promise of showPdf has resolved, so it is polled for.
  await vi.waitFor(() => expect(box.querySelector('.textLayer')?.textContent).toBe('House rules'));
  expect(shown).toHaveBeenCalled();
  const pages = [...box.querySelectorAll<HTMLElement>('.page')];
  // The page boxes are 200 units wide, so a width of 271 to 300 pixels shows scaling to the
  // container, with some room left for a scrollbar.
  expect(pages.map(({ clientWidth }) => clientWidth > 270 && clientWidth <= 300)).toEqual([true, true]);
  end();
});

it.each([
  ['http://127.0.0.1:9/missing.pdf', 1],
  ['', 0],
  ['javascript:alert(1)', 0],
])('given "%s", the document viewer reports %i failures', async (url, reports) => {
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  vi.spyOn(console, 'warn').mockReturnValue();
  const report = vi.spyOn(TestBed.inject(PopupService), 'showModal').mockResolvedValue();
  const fixture = TestBed.createComponent(PdfViewerComponent);
  fixture.componentRef.setInput('url', url);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  // Counting the reports before loading has ended would let the rows that expect 0 pass too early.
  await vi.waitFor(() => expect(page.querySelector('.loading')).toBeNull());
  expect(report.mock.calls.map(([{ heading, message }]) => [heading, message])).toEqual(
    Array(reports).fill(['Error', 'Failed to load document. Please try again.']),
  );
});

it.each([
  ['https://files.example/a.mp4', 'https://files.example/a.mp4'],
  ['javascript:alert(1)', ''],
  [null, ''],
])('plays "%s" from "%s"', async (url, source) => {
  const fixture = TestBed.createComponent(VideoPlayerComponent);
  fixture.componentRef.setInput('url', url);
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).querySelector('video')?.getAttribute('src')).toBe(source);
});
