/*
 * Hosts the slide widget and feeds it the worker's record, the slides and the place to return to.
 * The widget decides where to go and emits a path, which the template passes straight to the
 * navigation. The return target comes from the URL and is read again whenever whileShown runs its
 * callback, together with a fresh list of slides.
 */
import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { SignedInUser } from '@app/session/signed-in-user';
import { whileShown } from '@app/ui/page/while-shown';
import { recordStep } from '../../record-step';
import { WidgetComponent } from './widget-component';
import { assignWidgetSlideText } from './widget-slides';

/** The introduction: before "Get Ready", and as the quiz's help (`?backTo=quiz`). */
@Component({
  selector: 'app-instruction',
  imports: [WidgetComponent],
  template: `
    <app-widget
      [userData]="userData()"
      [backTo]="backTo()"
      [instructionObject]="instructionObject()"
      (navigate)="nav.navigateForward($event)"
    />
  `,
})
export class InstructionPage {
  private readonly router = inject(Router);

  protected readonly nav = inject(NavController);
  /**
   * Only handed down to the widget, which needs the record for the way back from its first slide.
   */
  protected readonly userData = inject(SignedInUser).user;
  /**
   * Undefined means that the page is part of the sign-up and not opened from the quiz.
   */
  protected readonly backTo = signal<string | undefined>(undefined);
  /**
   * Filled from the start, because the widget requires a list and reads a slide from it in its
   * first rendering.
   */
  protected readonly instructionObject = signal(assignWidgetSlideText());

  constructor() {
    // Stands outside the callback below, so it runs once for a page instance however often the
    // callback does.
    recordStep(NavigationStep.STAFFER_INSTRUCTION);
    whileShown(() => {
      // A URL ending in "?backTo=quiz" gives 'quiz'. Without the parameter get() returns null,
      // which is turned into undefined because the widget's input takes a string or undefined.
      this.backTo.set(this.router.parseUrl(this.router.url).queryParamMap.get('backTo') ?? undefined);
      // A new list begins at its first slide.
      this.instructionObject.set(assignWidgetSlideText());
    });
  }
}
