import { booleanAttribute, Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { PullDownComponent } from '@app/ui/page/pull-down-component';

/** Toolbar, title and scrolling column of a business's page. Slots: "above" the title, "beside" it, and a "foot" in view. */
@Component({
  selector: 'app-business-frame',
  imports: [HeaderComponent, IonContent, PullDownComponent],
  template: `
    <shared-header [showBackButton]="showBackButton()" />
    <ion-content>
      @if (refresh(); as refresh) {
        <app-pull-down [refresh]="refresh" />
      }
      <div class="page" [class]="column()">
        <ng-content select="[above]" />
        @if (heading()) {
          <div class="head">
            <h1 class="page-title" [class.capitals]="inCapitals()">{{ heading() }}</h1>
            <ng-content select="[beside]" />
          </div>
        }
        <ng-content />
      </div>
    </ion-content>
    <ng-content select="[foot]" />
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
  /** What pulling down does; without it the page can't be pulled. */
  readonly refresh = input<() => unknown>();
}
