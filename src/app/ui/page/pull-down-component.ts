import { Component, computed, effect, input, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { logError } from '@app/core/errors/log-error';
import { loadsUnderWay } from './load';
import { whileShown } from './while-shown';
import { LateBlock } from './late-block';

/**
 * Lets a page be pulled down to fetch it again; to be placed in its `ion-content`. While the page still waits for its
 * answers there is nothing to fetch again, and it opens lighter without the means for it.
 */
@Component({
  selector: 'app-pull-down',
  imports: [IonRefresher, IonRefresherContent],
  template: `
    @defer (when ring.isHere()) {
      <ion-refresher slot="fixed" (ionRefresh)="pull($event)"><ion-refresher-content /></ion-refresher>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  host: { slot: 'fixed' },
})
export class PullDownComponent {
  /** The ring turns until it is over, however that ends. */
  readonly refresh = input.required<() => unknown>();

  private readonly isEntered = signal(false);
  private readonly isReady = computed(() => this.isEntered() && !loadsUnderWay());
  /** Asked for again after the page's next load. */
  protected readonly ring = new LateBlock(() =>
    Promise.all([import('@ionic/angular/ion-refresher'), import('@ionic/angular/ion-refresher-content')]),
  );

  constructor() {
    whileShown(() => this.isEntered.set(true));
    effect(() => {
      if (this.isReady()) this.ring.fetch().catch(logError);
    });
  }

  protected async pull({ target }: RefresherCustomEvent): Promise<void> {
    try {
      await this.refresh()();
    } finally {
      await target.complete();
    }
  }
}
