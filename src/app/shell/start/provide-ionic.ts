import {
  DOCUMENT,
  type EnvironmentProviders,
  inject,
  makeEnvironmentProviders,
  provideAppInitializer,
} from '@angular/core';
import { AngularDelegate, ConfigToken, provideComponentInputBinding } from '@ionic/angular/common';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { initialize } from '@ionic/core/components';
import type { provideIonicAngular } from '@ionic/angular/provide';
import { AppNavController } from './app-nav-controller';

/**
 * `provideIonicAngular` without `PopoverController`, which would add 6 kB to the first screen. `<ion-popover>` works
 * without it; a component that wants the controller names it in its own `providers`.
 */
export function provideIonic(settings: NonNullable<Parameters<typeof provideIonicAngular>[0]>): EnvironmentProviders {
  const config = { animated: !matchMedia('(prefers-reduced-motion: reduce)').matches, ...settings };
  return makeEnvironmentProviders([
    { provide: ConfigToken, useValue: config },
    provideAppInitializer(() => {
      // Without the class Ionic hides its elements until a hydration that never comes.
      inject(DOCUMENT).documentElement.classList.add('ion-ce');
      initialize(config);
    }),
    provideComponentInputBinding(),
    AngularDelegate,
    ModalController,
    { provide: NavController, useClass: AppNavController },
  ]);
}
