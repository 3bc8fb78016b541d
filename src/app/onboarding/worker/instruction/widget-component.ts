import { Component, computed, input, linkedSignal, output, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import type { UserRecord } from '@app/records/users/user-record';
import type { WidgetSlide } from './widget-slides';

const QUIZ = '/onboarding-staffer/quiz';

/** Shows one slide at a time and says where to go past either end. */
@Component({
  selector: 'app-widget',
  imports: [IonButton, IonContent],
  template: `
    @let slide = instructionObject()[index()];
    <ion-content>
      <div class="slide">
        <div class="scene" [style.background-image]="'url(' + slide.imgUrl + ')'">
          <button type="button" class="icon-button" aria-label="Back" (click)="loadPreviousInstruction()">
            <i class="fa fa-arrow-left" aria-hidden="true"></i>
          </button>
          <span class="pill">
            <img src="assets/images/feather-alert-triangle.png" alt="" width="18" height="18" /> Important Information
          </span>
        </div>
        <div class="words" aria-live="polite">
          <h1>
            {{ slide.heading }} <b>{{ slide.subheading }}</b>
          </h1>
          <div class="dots" role="img" [attr.aria-label]="index() + 1 + ' of ' + instructionObject().length">
            @for (dot of instructionObject(); track dot.id) {
              <i [class.shown]="dot === slide"></i>
            }
          </div>
          <p>{{ slide.text }}</p>
        </div>
      </div>
    </ion-content>
    <footer class="bottom-bar">
      <ion-button (click)="loadNextInstruction()">
        {{ isLast() && backTo() ? 'Back to quiz' : slide.btnText }}
        <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
      </ion-button>
    </footer>
  `,
  styleUrl: './widget-component.scss',
})
export class WidgetComponent {
  readonly userData = input<UserRecord | null>();
  readonly backTo = input<string>();
  readonly instructionObject = input.required<readonly WidgetSlide[]>();
  readonly navigate = output<string>();

  private readonly content = viewChild.required(IonContent);

  /** A reload of the worker's record turns no slide back. */
  protected readonly index = linkedSignal({
    source: () => [this.instructionObject(), this.backTo()],
    computation: () => 0,
  });
  protected readonly isLast = computed(() => this.index() === this.instructionObject().length - 1);

  protected loadNextInstruction(): void {
    if (this.isLast()) this.navigate.emit(this.backTo() ? QUIZ : '/onboarding-staffer/get-ready');
    else this.turn(1);
  }

  protected loadPreviousInstruction(): void {
    if (this.index() > 0) this.turn(-1);
    else if (this.backTo() === 'quiz') this.navigate.emit(QUIZ);
    else this.navigate.emit(`/talent-dashboard/${this.userData()?.skills?.length ? 'shift-details' : 'home'}`);
  }

  private turn(by: number): void {
    this.index.update((index) => index + by);
    void this.content().scrollToTop();
  }
}
