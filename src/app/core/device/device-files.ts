import { deviceAdapter } from './device-adapter';
import { withPlugin } from './native-plugin';

export interface DeviceFiles {
  /** The content of a file that the device gave us an address of, for example a picture just taken. */
  read(address: string): Promise<Blob>;
  /** Keeps a PDF among the app's passing files and gives its address; a browser downloads it and gives null. */
  savePdf(base64: string, fileName: string): Promise<string | null>;
  /** The same for any content. */
  save(content: Blob | string, type: string, fileName: string): Promise<string | null>;
  /** Shows a saved file in the device's own viewer. */
  open(address: string): Promise<void>;
  /** Removes all that was saved. */
  clear(): Promise<void>;
}

interface ViewerPlugin {
  openDocumentFromLocalPath(options: { path: string }): Promise<void>;
}

const FOLDER = 'downloads';

async function keep(base64: string, fileName: string): Promise<string> {
  const { Directory, Filesystem } = await import('@capacitor/filesystem');
  const { uri } = await Filesystem.writeFile({
    path: `${FOLDER}/${fileName}`,
    data: base64,
    directory: Directory.Cache,
    recursive: true,
  });
  return uri;
}

async function clear(): Promise<void> {
  const { Directory, Filesystem } = await import('@capacitor/filesystem');
  const { files } = await Filesystem.readdir({ path: '', directory: Directory.Cache });
  if (!files.some(({ name }) => name === FOLDER)) return;
  await Filesystem.rmdir({ path: FOLDER, directory: Directory.Cache, recursive: true });
}

async function base64Of(content: Blob): Promise<string> {
  return btoa(Array.from(new Uint8Array(await content.arrayBuffer()), (byte) => String.fromCharCode(byte)).join(''));
}

function download(address: string, fileName: string): Promise<null> {
  Object.assign(document.createElement('a'), { href: address, download: fileName }).click();
  return Promise.resolve(null);
}

const native: DeviceFiles = {
  async read(address) {
    const { Capacitor } = await import('@capacitor/core');
    return (await fetch(Capacitor.convertFileSrc(address))).blob();
  },
  savePdf: keep,
  save: async (content, type, fileName) => keep(await base64Of(new Blob([content], { type })), fileName),
  open: (path) => withPlugin<ViewerPlugin, void>('FileViewer', (viewer) => viewer.openDocumentFromLocalPath({ path })),
  clear,
};

const browser: DeviceFiles = {
  read: async (address) => (await fetch(address)).blob(),
  savePdf: (base64, fileName) => download(`data:application/pdf;base64,${base64}`, fileName),
  save(content, type, fileName) {
    const address = URL.createObjectURL(new Blob([content], { type }));
    // A browser may ask where to put it before it reads it.
    setTimeout(() => URL.revokeObjectURL(address), 60_000);
    return download(address, fileName);
  },
  open: () => Promise.reject(new Error('A browser keeps no files for the app')),
  clear: () => Promise.resolve(),
};

export const DeviceFiles = deviceAdapter('DeviceFiles', native, browser);
