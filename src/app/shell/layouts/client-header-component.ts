/*
 * Derives the header from the current address and turns choices in it into navigation. Each change
 * of address runs through `view` to the header properties, so nothing has to be set by hand after
 * navigating. The account menu is one signal, closed by Escape or by a click elsewhere.
 */
import { Component, type ElementRef, computed, inject, input, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { SignOut } from '@app/session/sign-out';
import type { BusinessEntity } from '@app/records/users/user-record';
import { focusLeft } from '@app/ui/pickers/focus-left';
import { SharedToggleBarComponent, type ToggleBarValue } from '@app/ui/pickers/shared-toggle-bar-component';
import { NewThemeViewsService } from './new-theme-views-service';
import { currentUrl, viewOf } from '../menus/current-url';

/** The bar above a business page of the newer design: what the page is, and whose business it is. */
@Component({
  selector: 'app-client-header',
  imports: [IonButton, SharedToggleBarComponent],
  templateUrl: './client-header-component.html',
  styleUrl: './client-header-component.scss',
  host: { '(document:click)': 'closeFromOutside($event)', '(keydown.escape)': 'closeMenu()' },
})
export class ClientHeaderComponent {
  readonly entity = input.required<BusinessEntity>();

  private readonly router = inject(Router);
  private readonly signOut = inject(SignOut);
  private readonly newThemeViewsService = inject(NewThemeViewsService);
  private readonly url = currentUrl();

  protected readonly view = computed(() => viewOf(this.url()));
  protected readonly currentHeaderProperties = computed(() => {
    const { view = '', subView } = this.view();
    return this.newThemeViewsService.newHeaderProperties(view, subView);
  });
  protected readonly picture = computed(() => this.entity().creator?.profileUrl?.url);
  protected readonly focusLeft = focusLeft;
  protected readonly showMenu = signal(false);
  /**
   * Required, so reading it throws if the template has no element marked `menuButton`.
   */
  private readonly menuButton = viewChild.required<ElementRef<HTMLButtonElement>>('menuButton');

  navigateTo(route: string): void {
    void this.router.navigateByUrl(route);
  }

  onShiftChange(choice: ToggleBarValue): void {
    // Keeps the list that is open and replaces the last segment: with subView "open" and the
    // choice "all" it goes to /company-dashboard/shift-requests/open/all.
    this.navigateTo(`/company-dashboard/shift-requests/${this.view().subView}/${choice}`);
  }

  toggleMenu(): void {
    this.showMenu.update((shown) => !shown);
  }

  protected closeMenu(): void {
    // Without this check, Escape pressed anywhere in the header would pull the focus to the menu
    // button.
    if (!this.showMenu()) return;
    this.showMenu.set(false);
    this.menuButton().nativeElement.focus();
  }

  protected closeFromOutside({ target }: Event): void {
    // Clicks inside `.business` are left to their own handlers. Unlike `closeMenu`, this does not
    // move the focus, so it stays where the click put it.
    if (!(target as Element).closest('.business')) this.showMenu.set(false);
  }

  logout(): Promise<void> {
    return this.signOut.signOut();
  }
}
