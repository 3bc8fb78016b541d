import { deviceAdapter } from './device-adapter';
import { withPlugin } from './native-plugin';

export interface DeviceFiles {
  /** The content of a file that the device gave us an address of, for example a picture just taken. */
  read(address: string): Promise<Blob>;
  /** Keeps a PDF in the app's own folder and gives its address; a browser downloads it and gives null. */
  savePdf(base64: string, fileName: string): Promise<string | null>;
  /** Shows a saved file in the device's own viewer. */
  open(address: string): Promise<void>;
}

interface ViewerPlugin {
  openDocumentFromLocalPath(options: { path: string }): Promise<void>;
}

const native: DeviceFiles = {
  async read(address) {
    const { Capacitor } = await import('@capacitor/core');
    return (await fetch(Capacitor.convertFileSrc(address))).blob();
  },
  async savePdf(base64, fileName) {
    const { Directory, Filesystem } = await import('@capacitor/filesystem');
    const { uri } = await Filesystem.writeFile({ path: fileName, data: base64, directory: Directory.Data });
    return uri;
  },
  open: (path) => withPlugin<ViewerPlugin, void>('FileViewer', (viewer) => viewer.openDocumentFromLocalPath({ path })),
};

const browser: DeviceFiles = {
  read: async (address) => (await fetch(address)).blob(),
  savePdf(base64, fileName) {
    const link = document.createElement('a');
    link.href = `data:application/pdf;base64,${base64}`;
    link.download = fileName;
    link.click();
    return Promise.resolve(null);
  },
  open: () => Promise.reject(new Error('A browser keeps no files for the app')),
};

export const DeviceFiles = deviceAdapter('DeviceFiles', native, browser);
