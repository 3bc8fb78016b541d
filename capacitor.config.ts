import type { CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'example.rostly.app',
  appName: 'Rostly',
  webDir: 'dist',
  backgroundColor: '#FF4D00',
  plugins: {
    SplashScreen: { launchAutoHide: false, backgroundColor: '#FF4D00' },
    PushNotifications: { presentationOptions: ['badge', 'sound', 'alert'] },
  },
};

export default config;
