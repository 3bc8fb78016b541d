/*
 * Checks `LoadingService` against a fake controller that counts overlays: `created` for those
 * made, `open` for those presented and not yet dismissed. Each fake step takes a few milliseconds,
 * so that calls made together really overlap. An `open` of 0 after shows and hides have settled
 * means that nothing was left on the screen.
 */
import { TestBed } from '@angular/core/testing';
import { LoadingController } from '@ionic/angular/loading-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { LoadingService } from './loading-service';

describe('LoadingService', () => {
  let open: number;
  let created: number;
  let loading: LoadingService;
  const tick = () => new Promise((done) => setTimeout(done, 5));

  beforeEach(() => {
    open = created = 0;
    const create = async () => {
      created++;
      await tick();
      return { present: async () => (await tick(), open++), dismiss: async () => (await tick(), open--) };
    };
    TestBed.configureTestingModule({
      providers: [{ provide: LoadingController, useValue: { create } }, provideTranslateService()],
    });
    loading = TestBed.inject(LoadingService);
  });

  it('shows one overlay for all; the first end closes it and the second does no harm', async () => {
    await Promise.all([firstValueFrom(loading.showLoading()), firstValueFrom(loading.showLoading())]);
    expect([created, open]).toEqual([1, 1]);
    await loading.hideLoading();
    // Finds no overlay, since the first call has already taken it out of the service; a second
    // dismiss would bring `open` to -1.
    await loading.hideLoading();
    expect([created, open, loading.isDisplayed]).toEqual([1, 0, false]);
  });

  it('leaves none behind when it is hidden while it still opens', async () => {
    const opening = firstValueFrom(loading.showLoading());
    // The hide queues behind the opening, so `open` goes from 0 to 1 and back. Run at once, it
    // would find no overlay to close.
    await Promise.all([loading.hideLoading(), opening]);
    const again = firstValueFrom(loading.showLoading());
    await Promise.all([again, loading.hideLoading()]);
    expect(open).toBe(0);
  });

  it('gives the overlay back when the work fails', async () => {
    await expect(loading.during(() => Promise.reject(new Error('no network')))).rejects.toThrow('no network');
    expect(open).toBe(0);
  });

  it('does the work though the overlay opens later, as on a phone that is put away at once', async () => {
    const work = vi.fn(() => Promise.resolve());
    const done = loading.during(work);
    // Stands before the first `await`: the fake overlay takes two ticks to open, so work that
    // waited for it would not have been called yet.
    expect(work).toHaveBeenCalledOnce();
    await done;
    expect(open).toBe(0);
  });

  it('does the work without an overlay when there can be none', async () => {
    vi.spyOn(TestBed.inject(LoadingController), 'create').mockRejectedValue(new TypeError('Failed to fetch'));
    expect(await loading.during(() => Promise.resolve('clocked out'))).toBe('clocked out');
  });
});
