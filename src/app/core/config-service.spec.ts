/*
 * Checks which stored server address puts the service into demo mode when it starts, and which
 * address it then uses.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it } from 'vitest';
import { ConfigService } from './config-service';
import { environment, settings } from './environment';

afterEach(() => localStorage.clear());

it.each([
  { stored: settings.demoServer, isDemo: true },
  { stored: 'https://address-of-an-older-build.example', isDemo: false },
  { stored: environment.API_BASE_URL, isDemo: false },
])('starts in demo mode after $stored: $isDemo', ({ stored, isDemo }) => {
  // Must come before the injection, because the service reads the stored address once, while it is
  // constructed.
  localStorage.setItem('API_BASE_URL', stored);
  const config = TestBed.inject(ConfigService);
  expect(config.isDemoMode()).toBe(isDemo);
  expect(config.getApiUrl()).toBe(isDemo ? settings.demoServer : environment.API_BASE_URL);
});
