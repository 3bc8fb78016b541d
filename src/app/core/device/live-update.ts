import { environment, settings } from '../environment';
import { LIVE_UPDATE_KEY } from '../live-update-key';
import { deviceAdapter } from './device-adapter';
import { withPlugin } from './native-plugin';

/** Web content newer than what the installed app runs. */
export interface LiveBuild {
  id: string;
  /** Fetches and unpacks it, with progress from 0 to 100. It runs from the next start or reload on. */
  download(onProgress: (percent: number) => void): Promise<void>;
}

export interface LiveUpdate {
  /** The newer build on this app's channel, if there is one. */
  findBuild(): Promise<LiveBuild | null>;
  reload(): Promise<void>;
}

interface Bundle {
  bundleId: string | null;
}

interface FoundBundle extends Bundle {
  downloadUrl?: string;
  artifactType?: 'manifest' | 'zip';
  checksum?: string;
  signature?: string;
}

interface UpdatePlugin {
  setConfig(options: { appId: string }): Promise<void>;
  /** Tells that this build has started well, so that it is kept. */
  ready(): Promise<unknown>;
  fetchLatestBundle(options: { channel: string }): Promise<FoundBundle>;
  getCurrentBundle(): Promise<Bundle>;
  getNextBundle(): Promise<Bundle>;
  getDownloadedBundles(): Promise<{ bundleIds: string[] }>;
  downloadBundle(options: { bundleId: string; url: string } & Omit<FoundBundle, 'bundleId'>): Promise<void>;
  setNextBundle(options: { bundleId: string }): Promise<void>;
  addListener(
    event: 'downloadBundleProgress',
    listener: (event: { progress: number }) => void,
  ): Promise<{ remove(): Promise<void> }>;
  reload(): Promise<void>;
}

const withUpdates = <T>(use: (plugin: UpdatePlugin) => Promise<T>) => withPlugin<UpdatePlugin, T>('LiveUpdate', use);

const native: LiveUpdate = {
  async findBuild() {
    if (!settings.liveUpdateAppId || !LIVE_UPDATE_KEY) return null;
    return withUpdates(async (plugin) => {
      await plugin.setConfig({ appId: settings.liveUpdateAppId });
      await plugin.ready();
      const found = await plugin.fetchLatestBundle({ channel: environment.APPFLOW_CHANNEL });
      const [current, next] = await Promise.all([plugin.getCurrentBundle(), plugin.getNextBundle()]);
      const { bundleId: id, downloadUrl: url, ...facts } = found;
      if (!id || !url || id === current.bundleId || id === next.bundleId) return null;
      return { id, download: (onProgress) => download({ ...facts, bundleId: id, url }, onProgress) };
    });
  },
  reload: () => withUpdates((plugin) => plugin.reload()),
};

function download(
  bundle: Parameters<UpdatePlugin['downloadBundle']>[0],
  onProgress: (percent: number) => void,
): Promise<void> {
  return withUpdates(async (plugin) => {
    const listener = await plugin.addListener('downloadBundleProgress', ({ progress }) => onProgress(progress * 100));
    try {
      const { bundleIds } = await plugin.getDownloadedBundles();
      if (!bundleIds.includes(bundle.bundleId)) await plugin.downloadBundle(bundle);
      await plugin.setNextBundle({ bundleId: bundle.bundleId });
    } finally {
      await listener.remove();
    }
  });
}

const browser: LiveUpdate = {
  findBuild: () => Promise.resolve(null),
  reload: () => Promise.resolve(location.reload()),
};

export const LiveUpdate = deviceAdapter('LiveUpdate', native, browser);
