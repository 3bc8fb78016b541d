import { inject } from '@angular/core';
import type { ResolveFn } from '@angular/router';
import { SplashScreen } from '@app/core/device/splash-screen';

/** Takes the splash screen away once the device is ready; the navigation doesn't wait for it. */
export const splashScreenResolver: ResolveFn<boolean> = () => {
  void inject(SplashScreen).hide();
  return true;
};
