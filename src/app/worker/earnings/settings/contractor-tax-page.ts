/*
 * Lets the worker switch sales tax on and hand in a tax number. The switch takes its position from
 * the signed-in user and saves its changes there, and the number part appears while the switch is
 * on. A stored number is shown as plain text, otherwise there is a field whose Enter key and
 * button both call submit.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { ActionRunner } from '@app/ui/page/action-runner';
import { SavedSwitch } from '@app/ui/page/saved-switch';
import { ToggleComponent } from '@app/ui/pickers/toggle-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { WorkerFrameComponent } from '../../worker-frame-component';

/** Sales tax on the worker's pay. Once the office has approved the number, nothing here can be changed. */
@Component({
  selector: 'app-contractor-tax',
  imports: [WorkerFrameComponent, IonButton, ToggleComponent, TranslatePipe],
  template: `
    @let user = me.user();
    <app-worker-frame subTitle="Tax" [refresh]="me.reload">
      <div class="card">
        <div class="line">
          <b aria-hidden="true">{{ 'TAX.enable' | translate }}</b>
          <shared-toggle
            [label]="'TAX.enable' | translate"
            [checked]="tax.position()"
            [disabled]="!!user?.approveContractorTaxationFromAdmin"
            (toggleChange)="tax.set($event.value)"
          />
        </div>
        @if (tax.position()) {
          @if (user?.HSTNumber; as stored) {
            <p>{{ 'TAX.number' | translate }}: {{ stored }}</p>
          } @else {
            <div class="line">
              <input
                #typed
                class="field"
                autocomplete="off"
                [placeholder]="'TAX.HST/GST number' | translate"
                [attr.aria-label]="'TAX.HST/GST number' | translate"
                (keydown.enter)="submit(typed.value)"
              />
              <ion-button aria-label="Submit" (click)="submit(typed.value)">
                <i class="fa fa-check" aria-hidden="true"></i>
              </ion-button>
            </div>
          }
        }
      </div>
    </app-worker-frame>
  `,
  styleUrl: './settings-page.scss',
})
export class ContractorTaxPage {
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  protected readonly me = inject(SignedInUser);

  /**
   * The first function reads the stored choice, with a missing user or field counting as off; the
   * second builds the save for a new position. The template reads position() instead of the user
   * record, so the number part follows the switch.
   */
  protected readonly tax = new SavedSwitch(
    () => Boolean(this.me.user()?.enableContractorTaxFromApp),
    (isOn) => ({ send: () => this.me.save({ enableContractorTaxFromApp: isOn }), overlay: true }),
  );

  protected submit(HSTNumber: string): Promise<boolean> {
    return this.actions.run('tax-number', {
      // The number goes out together with the enabled flag, so a number sent from here also leaves
      // the tax switched on in the record.
      send: () => this.me.save({ HSTNumber, enableContractorTaxFromApp: true }),
      ask: async () => {
        // An empty field is explained in a popup, and the answer false is given after the worker
        // has been told. Any text at all answers true without a question.
        if (!HSTNumber) await this.popups.tell('Oh no!', 'Please enter a valid HST/GST number', 'sorry1');
        return Boolean(HSTNumber);
      },
      done: {
        heading: 'Updated successfully',
        message: 'Your request is submitted for admin approval.',
        imgURL: 'assets/images/thumbs-up.png',
      },
    });
  }
}
