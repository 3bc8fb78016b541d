/*
 * Draws the button that opens or closes the side menu through Ionic's `MenuController`, under the
 * same id by which `menuSwitch` enables it.
 */
import { Component, inject } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { SIDE_MENU } from './menu-switch';

@Component({
  selector: 'app-menu-button',
  template: `
    <button type="button" class="icon-button" aria-label="Open menu" (click)="menus.toggle('${SIDE_MENU}')">
      <i class="fa fa-bars" aria-hidden="true"></i>
    </button>
  `,
  styles: `
    .icon-button {
      color: inherit;
    }
  `,
})
export class MenuButtonComponent {
  protected readonly menus = inject(MenuController);
}
