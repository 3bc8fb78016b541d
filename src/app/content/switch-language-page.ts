/*
 * Offers English and French as radio buttons and passes a change straight to the language service.
 * The checked button follows the service's own signal, so the page has no selection to keep in
 * step.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { LanguageService } from '@app/core/text/language-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { HeaderComponent } from '@app/ui/headers/header-component';

@Component({
  selector: 'app-switch-language',
  imports: [HeaderComponent, IonContent, TranslatePipe],
  template: `
    <shared-header backPath="/talent-dashboard/home" [showBackButton]="user()?.type === 'staffer'" />
    <ion-content>
      <div class="page reading">
        <h1 class="page-title">{{ 'SET_LNG.title' | translate }}</h1>
        <div class="card rows" role="radiogroup" [attr.aria-label]="'SET_LNG.switch' | translate">
          @for (code of ['en', 'fr']; track code) {
            <label class="row">
              <input
                type="radio"
                name="language"
                [checked]="languages.selectedLanguage() === code"
                (change)="languages.setLanguage(code)"
              />
              {{ 'SET_LNG.' + code | translate }}
            </label>
          }
        </div>
      </div>
    </ion-content>
  `,
})
export class SwitchLanguagePage {
  /**
   * The template uses each code twice, as the argument of setLanguage() and as the end of a
   * translation key such as 'SET_LNG.fr', so a further language needs that entry too.
   */
  protected readonly languages = inject(LanguageService);
  /**
   * Decides about the back button alone, which is shown to staffers.
   */
  protected readonly user = inject(SignedInUser).user;
}
