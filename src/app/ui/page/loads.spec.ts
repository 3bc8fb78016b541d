/*
 * Drives loads by hand through pages built in a real browser. Every fetch goes through `request`,
 * which leaves an open promise in `asked`, so a test decides when and in what order answers come;
 * the index in `asked` is the order of asking. Index 0 is the fetch that building the page sets
 * off. Leaving and coming back are played with Ionic's page events.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonContent } from '@ionic/angular/ion-content';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { uiTestProviders } from '@testing/providers';
import { Load } from './load';
import { LoadMoreComponent } from './load-more-component';
import { LoadStateComponent } from './load-state-component';
import { PagedLoad, type Place } from './paged-load';
import { PullDownComponent } from './pull-down-component';
import { whileShown } from './while-shown';

/** The requests so far, each to be answered by the test. */
let asked: { place?: Place; answer: (entries: string[]) => void; fail: (error: Error) => void }[];
const request = (place?: Place) => new Promise<string[]>((answer, fail) => asked.push({ place, answer, fail }));
const requests = (count: number) => expect.poll(() => asked.length).toBe(count);

/**
 * Builds the component as an Ionic page that is already on show: its first request has gone out
 * when this returns, without a call of `enter`.
 */
async function show<T>(component: new () => T) {
  const fixture = TestBed.createComponent(component);
  const element = fixture.nativeElement as HTMLElement;
  element.classList.add('ion-page');
  await fixture.whenStable();
  return {
    fixture,
    shown: fixture.componentInstance,
    enter: () => element.dispatchEvent(new Event('ionViewWillEnter')),
    leave: () => element.dispatchEvent(new Event('ionViewWillLeave')),
  };
}

beforeEach(() => {
  asked = [];
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  // Vitest calls what `beforeEach` returns once the test is over, which takes the spy off again.
  return vi.spyOn(console, 'error').mockReturnValue().mockRestore;
});

it('runs something once for each showing of its page, also in a part that came late', async () => {
  const events: string[] = [];
  @Component({ selector: 'app-part', template: '' })
  class Part {
    constructor() {
      // The comma notes the start and then returns the function that notes the end.
      whileShown(() => (events.push('start'), () => events.push('end')));
    }
  }
  @Component({ imports: [Part], template: '@if (hasPart()) { <app-part /> }' })
  class Page {
    readonly hasPart = signal(false);
  }
  const { fixture, shown, enter, leave } = await show(Page);
  shown.hasPart.set(true);
  await fixture.whenStable();
  // The part already started when it was built, so this entry must not start it a second time. At
  // the end `destroy` has to end the second showing, as no leave event comes before it.
  enter();
  leave();
  enter();
  fixture.destroy();
  expect(events).toEqual(['start', 'end', 'start', 'end']);
});

describe('a load', () => {
  @Component({
    imports: [LoadStateComponent],
    template: '<app-load-state [of]="teams">No teams</app-load-state> {{ teams.value()?.join() }}',
  })
  class Page {
    readonly tab = signal('mine');
    readonly user = signal({ wallet: 5, teams: ['Friday crew'] });
    readonly teams = new Load(() => request(), { per: this.tab, also: this.user });
  }

  it('never mixes up waiting, failed and empty, and keeps what was shown', async () => {
    const { fixture, shown } = await show(Page);
    const text = () => (fixture.nativeElement as HTMLElement).textContent;
    await expect.element(page.getByRole('status')).toBeVisible();
    asked[0].fail(new Error('no line'));
    await expect.element(page.getByRole('alert')).toBeVisible();
    expect(text()).not.toContain('No teams');
    await page.getByRole('button').click();
    // An empty array is an answer, so only now may the "No teams" content appear.
    asked[1].answer([]);
    await expect.poll(text).toContain('No teams');

    void shown.teams.reload();
    asked[2].answer(['Friday crew']);
    await expect.poll(text).toContain('Friday crew');
    void shown.teams.reload();
    asked[3].fail(new Error('no line'));
    await expect.element(page.getByRole('alert')).toBeVisible();
    // A failed reload sets only the failure and leaves the value, so the notice and the old teams
    // stand together.
    expect(text()).toContain('Friday crew');
  });

  it('takes the newest answer only, and none after the page was left', async () => {
    const { shown, enter, leave } = await show(Page);
    const overtaken = shown.teams.reload();
    void shown.teams.reload();
    asked[2].answer(['new']);
    asked[1].answer(['old']);
    // Its own request was number 1, but overlapping loads share one promise, which ends with the
    // newest answer. "old" belongs to an earlier turn and is dropped.
    await overtaken;
    expect(shown.teams.value()).toEqual(['new']);

    const left = shown.teams.reload();
    leave();
    // Leaving ends the wait, though request 3 is still open.
    await left;
    asked[3].answer(['late']);
    // A reload on a page that was left returns at once without asking, so the count stays at 4.
    await shown.teams.reload();
    expect([shown.teams.value(), asked.length]).toEqual([['new'], 4]);
    enter();
    await requests(5);
  });

  it("doesn't show one tab's answer under another, but keeps it for another record of the user", async () => {
    const { fixture, shown } = await show(Page);
    asked[0].answer(['mine']);
    await expect.poll(shown.teams.value).toEqual(['mine']);
    // Fetched again, and nothing in it has changed.
    shown.user.set({ teams: ['Friday crew'], wallet: 5 });
    await fixture.whenStable();
    expect(asked).toHaveLength(1);
    shown.user.set({ teams: ['Friday crew', 'Night crew'], wallet: 5 });
    await fixture.whenStable();
    expect(asked).toHaveLength(2);
    // The user came through `also`: a changed record fetches again, but the answer stays on show
    // meanwhile.
    expect(shown.teams.value()).toEqual(['mine']);
    shown.tab.set('all');
    await requests(3);
    // The tab came through `per`, so "mine" is cleared at once. Request 1, still open, no longer
    // counts.
    expect(shown.teams.isWaiting()).toBe(true);
  });
});

it('can be pulled down once the first answer is there; the ring turns until the next one', async () => {
  @Component({
    imports: [IonContent, PullDownComponent],
    template: '<ion-content><app-pull-down [refresh]="refresh" /></ion-content>',
  })
  class Page {
    readonly teams = new Load(() => request());
    readonly refresh = () => this.teams.reload();
  }
  const { fixture } = await show(Page);
  const refresher = () => (fixture.nativeElement as HTMLElement).querySelector('ion-refresher');
  expect(refresher()).toBeNull();
  // A failure ends the first wait just as an answer does.
  asked[0].fail(new Error('no line'));
  await expect.poll(refresher).not.toBeNull();

  const complete = vi.spyOn(refresher()!, 'complete').mockResolvedValue();
  refresher()!.dispatchEvent(new CustomEvent('ionRefresh'));
  await requests(2);
  // The ring may stop only when the promise of `refresh` resolves, and that waits for request 1.
  expect(complete).not.toHaveBeenCalled();
  asked[1].answer([]);
  await expect.poll(() => complete.mock.calls.length).toBe(1);
});

describe('a paged load', () => {
  @Component({
    imports: [LoadMoreComponent],
    template: '<app-load-more [of]="list" [delay]="0" [button]="button()" />',
  })
  class Page {
    readonly button = signal('More');
    /**
     * With a page size of 2, a part of two entries means that more may follow, and a shorter one
     * is the last.
     */
    readonly list = new PagedLoad(request, { keyOf: (entry) => entry, pageSize: 2 });
  }

  it('fills a tall screen part by part, without repeats, and tries a failed part again', async () => {
    const { shown } = await show(Page);
    shown.button.set('');
    asked[0].answer(['a', 'b']);
    await requests(2);
    // Request 1 is still open, so this call must do nothing; otherwise the indexes below would
    // shift by one.
    void shown.list.more();
    asked[1].answer(['b', 'c']);
    await requests(3);
    asked[2].fail(new Error('no line'));
    await page.getByRole('alert').getByRole('button').click();
    asked[3].answer(['d']);
    await expect.poll(shown.list.value).toEqual(['a', 'b', 'c', 'd']);
    // The place counts entries received, not those kept: "b" came twice and was dropped, yet the
    // next skip is 2 + 2 = 4. The failed part is asked for again at the same 4.
    expect(asked.map(({ place }) => place?.skip)).toEqual([0, 2, 4, 4]);
    expect(shown.list.hasMore()).toBe(false);
  });

  it('is as long as it was for who comes back, and asks for no more parts once it is left again', async () => {
    const { shown, enter, leave } = await show(Page);
    asked[0].answer(['a', 'b']);
    await page.getByRole('button', { name: 'More' }).click();
    asked[1].answer(['c', 'd']);
    await expect.poll(shown.list.value).toHaveLength(4);
    leave();
    enter();
    asked[2].answer(['x', 'a']);
    await requests(4);
    // Two parts were on show, so the reload fetches two before it replaces anything. Until then
    // the old four entries stay.
    expect(shown.list.value()).toEqual(['a', 'b', 'c', 'd']);
    asked[3].answer(['b', 'c']);
    await expect.poll(shown.list.value).toEqual(['x', 'a', 'b', 'c']);

    leave();
    enter();
    leave();
    // Answers the reload of a showing that has ended. Its loop sees another turn and stops, so the
    // last skips are 0 and 0, with no 2 between them.
    asked[4].answer(['y', 'x']);
    enter();
    await requests(6);
    expect(asked.map(({ place }) => place?.skip)).toEqual([0, 2, 0, 2, 0, 0]);
  });

  it('drops a part that a reload has overtaken', async () => {
    const { shown } = await show(Page);
    asked[0].answer(['a', 'b']);
    await page.getByRole('button', { name: 'More' }).click();
    const reloaded = shown.list.reload();
    asked[2].answer(['x', 'y']);
    await reloaded;
    asked[1].answer(['c', 'd']);
    await page.getByRole('button', { name: 'More' }).click();
    // Had the late "c" and "d" been joined on, the next place would be skip 4, page 2.
    expect([shown.list.value(), asked[3].place]).toEqual([['x', 'y'], { skip: 2, page: 1 }]);
  });
});
