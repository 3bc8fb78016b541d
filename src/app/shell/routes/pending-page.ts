/*
 * Shows a page's name and a notice in place of the page. The route's data gives the name and the
 * menu flag, while the user and the address decide which header and whether a bottom bar is drawn.
 * A worker in the dashboard gets the worker's header if the menu flag is set; otherwise the shared
 * header appears, unless `frameHasToolbar` is true.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngrx/store';
import { selectUser } from '@app/core/store/auth-selectors';
import { ContractorHeaderComponent } from '@app/ui/headers/contractor-header-component';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { BottomBarComponent } from '@app/worker/bottom-bar-component';
import { viewOf } from '../menus/current-url';
import { viewsWithoutToolbar } from '../layouts/views-without-toolbar';

/** Stands at an address whose page isn't built yet, in the frame that the page will have. */
@Component({
  selector: 'app-pending-page',
  imports: [BottomBarComponent, ContractorHeaderComponent, HeaderComponent, IonContent, IonFooter, IonHeader],
  template: `
    <ion-header class="ion-no-border">
      @if (isInWorkerFrame() && showMenu()) {
        <app-contractor-header [userData]="user()!" [subTitle]="page()" [showImg]="true" />
      } @else if (!frameHasToolbar) {
        <shared-header [showBackButton]="true" />
      }
    </ion-header>
    <ion-content class="ion-padding">
      <div class="empty-list">
        <strong>{{ page() }}</strong>
        <img src="assets/images/incomplete.png" alt="" width="50" height="50" />
        <p>This page isn't built yet.</p>
      </div>
    </ion-content>
    @if (isInWorkerFrame()) {
      <ion-footer class="ion-no-border"><app-bottom-bar /></ion-footer>
    }
  `,
})
export class PendingPage {
  private readonly data = toSignal(inject(ActivatedRoute).data);
  protected readonly user = inject(Store).selectSignal(selectUser);
  /**
   * Read once, when the page is created. It is a plain string, so the computed values below follow
   * the user and the data but not a later change of address.
   */
  private readonly url = inject(Router).url;
  protected readonly frameHasToolbar = isOfFrame(this.url);
  /**
   * `pendingRoute` writes `page` after the other data, so its name wins over one in there.
   */
  protected readonly page = computed(() => String(this.data()?.['page'] ?? ''));
  protected readonly showMenu = computed(() => Boolean(this.data()?.['showMenu']));
  /**
   * True only with a user present, which is what lets the template write `user()!`. The closing
   * slash matters: '/talent-dashboard/faq' counts, '/talent-dashboard' alone doesn't.
   */
  protected readonly isInWorkerFrame = computed(
    () => this.user()?.type === 'staffer' && this.url.includes('/talent-dashboard/'),
  );
}

function isOfFrame(url: string): boolean {
  // Both must hold, so a view in the list still gets the shared header outside the business side.
  return url.startsWith('/company-dashboard') && viewsWithoutToolbar.includes(viewOf(url).view ?? '');
}
