import { deviceAdapter } from './device-adapter';

export interface StatusBar {
  /** White text on the brand colour, above the web view and not over it. */
  useBrandColour(): Promise<void>;
}

const native: StatusBar = {
  async useBrandColour() {
    const { StatusBar: bar, Style } = await import('@capacitor/status-bar');
    const steps = [
      bar.setOverlaysWebView({ overlay: false }),
      bar.setBackgroundColor({ color: '#FF4D00' }),
      bar.setStyle({ style: Style.Dark }),
    ];
    // Newer systems refuse single steps; the others still hold.
    for (const step of await Promise.allSettled(steps)) {
      if (step.status === 'rejected') console.warn('status bar: ', step.reason);
    }
  },
};

const browser: StatusBar = { useBrandColour: () => Promise.resolve() };

export const StatusBar = deviceAdapter('StatusBar', native, browser);
