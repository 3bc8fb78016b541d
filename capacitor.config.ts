/*
 * Sets up the native shell around the web build in `dist`; the live update plugin is configured
 * only when there is a key, as spreading a falsy value adds nothing.
 */
import type { CapacitorConfig } from '@capacitor/cli';
import { LIVE_UPDATE_KEY } from './src/app/core/live-update-key.ts';

/**
 * With `launchAutoHide` off, the splash screen stays until the app hides it.
 */
const config: CapacitorConfig = {
  appId: 'example.rostly.app',
  appName: 'Rostly',
  webDir: 'dist',
  backgroundColor: '#FF4D00',
  plugins: {
    ...(LIVE_UPDATE_KEY && { LiveUpdate: { publicKey: LIVE_UPDATE_KEY } }),
    SplashScreen: { launchAutoHide: false, backgroundColor: '#FF4D00' },
    PushNotifications: { presentationOptions: ['badge', 'sound', 'alert'] },
  },
};

export default config;
