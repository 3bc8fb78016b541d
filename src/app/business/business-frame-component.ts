import { booleanAttribute, Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { pullDown } from '@app/ui/page/pull-down';

/** Toolbar, title and scrolling column of a business's page. Slots: "above" the title and "beside" it. */
@Component({
  selector: 'app-business-frame',
  imports: [HeaderComponent, IonContent, IonHeader, IonRefresher, IonRefresherContent],
  template: `
    <ion-header class="ion-no-border"><shared-header [showBackButton]="showBackButton()" /></ion-header>
    <ion-content>
      @if (refresh(); as refresh) {
        <ion-refresher slot="fixed" (ionRefresh)="pullDown($event, refresh)"><ion-refresher-content /></ion-refresher>
      }
      <div class="page" [class]="column()">
        <ng-content select="[above]" />
        @if (heading()) {
          <div class="head" [class.sticky]="keepsHeadInView()">
            <h1 class="page-title" [class.capitals]="inCapitals()">{{ heading() }}</h1>
            <ng-content select="[beside]" />
          </div>
        }
        <ng-content />
      </div>
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
    .head {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 12px 8px;
      margin-bottom: 16px;
    }
    .sticky {
      position: sticky;
      z-index: 2;
      top: 0;
      margin: -8px -4px 8px;
      padding: 8px 4px;
      background: var(--ion-background-color);
    }
    h1 {
      margin: 0;
    }
    .capitals {
      text-transform: uppercase;
    }
  `,
})
export class BusinessFrameComponent {
  /** Without it the page brings its own `h1`. */
  readonly heading = input('');
  readonly inCapitals = input(false, { transform: booleanAttribute });
  readonly column = input<'narrow' | 'reading' | 'wide'>('reading');
  readonly showBackButton = input(false);
  readonly keepsHeadInView = input(false);
  /** What pulling down does; without it the page can't be pulled. */
  readonly refresh = input<() => unknown>();

  protected readonly pullDown = pullDown;
}
