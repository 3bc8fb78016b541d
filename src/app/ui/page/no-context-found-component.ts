/*
 * Draws a message from one content object, and nothing while there is none. Picture, second line
 * and button each appear only if their text is filled in. A tap on the button reads the object
 * again and hands its route to the router.
 */
import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';

export interface EmptyStateContent {
  text: string;
  imageUrl: string;
  subText?: string;
  /** Without it there is no button. */
  buttonText?: string;
  /**
   * `buttonText` alone decides whether the button is drawn, so the two belong together.
   */
  navigateRoute?: string;
}

/** Stands in the place of a list without entries. */
@Component({
  selector: 'app-no-context-found',
  imports: [IonButton],
  template: `
    @if (noShiftsData(); as content) {
      <div class="empty-list" role="status">
        <strong>{{ content.text }}</strong>
        @if (content.imageUrl) {
          <img [src]="content.imageUrl" alt="" width="50" height="50" />
        }
        @if (content.subText) {
          <p>{{ content.subText }}</p>
        }
        @if (content.buttonText) {
          <ion-button (click)="navigate()">
            {{ content.buttonText }}
            <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
          </ion-button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      align-content: center;
      min-height: 100%;
    }
  `,
})
export class NoContextFoundComponent {
  /**
   * Not required: null or undefined leaves the element empty.
   */
  readonly noShiftsData = input<EmptyStateContent | null>();

  private readonly router = inject(Router);

  navigate(): void {
    // `navigateByUrl` takes an absolute address, not one relative to the current route.
    void this.router.navigateByUrl(this.noShiftsData()?.navigateRoute ?? '');
  }
}
