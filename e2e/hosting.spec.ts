/*
 * Checks the security policy from two sides: that the README quotes what `securityPolicy` makes of
 * the page as served, and that a scanned PDF is drawn in the running app. The server must
 * therefore serve the build that the README describes.
 */
import { readFile } from 'node:fs/promises';
import { securityPolicy } from '../scripts/security-policy.ts';
import { open } from './people.ts';
import { expect, test } from './road.ts';
import { press } from './screen.ts';

/** A black page, in the compression that scanners use. */
const SCAN = `%PDF-1.5
1 0 obj <</Type/Catalog/Pages 2 0 R>> endobj
2 0 obj <</Type/Pages/Kids[3 0 R]/Count 1>> endobj
3 0 obj <</Type/Page/Parent 2 0 R/MediaBox[0 0 90 90]/Contents 4 0 R/Resources<</XObject<</Scan 5 0 R>>>>>> endobj
4 0 obj <</Length 27>> stream
90 0 0 90 0 0 cm /Scan Do  
endstream endobj
5 0 obj <</Type/XObject/Subtype/Image/Width 8/Height 8/BitsPerComponent 1/ColorSpace/DeviceGray
/Filter[/ASCIIHexDecode/JBIG2Decode]/Length 133>> stream
000000003000010000001300000008000000080000000000000000000000000000012600010000001900000008000000080000000000000000000126a2fffe002002>
endstream endobj
trailer <</Root 1 0 R/Size 6>>`;

test('the README has the policy of this build, and a scanned paper opens under it', async ({ page }) => {
  const html = await (await page.request.get('/')).text();
  const hosts = { server: 'https://api.example', files: 'https://files.example' };
  expect(await readFile('README.md', 'utf8')).toContain(`"${securityPolicy(html, hosts)}"`);

  await open(page, 'regular', 'talent-dashboard/upload-file/Smart%20Serve%20Certified');
  // The chooser opens during the press, so the wait for it has to start along with the press.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), press(page, 'Upload file')]);
  await chooser.setFiles({ name: 'scan.pdf', mimeType: 'application/pdf', buffer: Buffer.from(SCAN) });
  const middle = () =>
    page.locator('app-pdf-viewer canvas').evaluate((canvas: HTMLCanvasElement) => {
      const { data } = canvas.getContext('2d')!.getImageData(canvas.width / 2, canvas.height / 2, 1, 1);
      return [...data];
    });
  // An untouched canvas gives [0, 0, 0, 0] and white paper [255, 255, 255, 255], so opaque black
  // proves that the scan itself was drawn. The poll leaves time for the drawing.
  await expect.poll(middle).toEqual([0, 0, 0, 255]);
});
