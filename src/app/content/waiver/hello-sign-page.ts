import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { type Subscription, switchMap } from 'rxjs';
import { updateUserStateSuccessAction, userInfoAction } from '@app/core/store/auth-actions';
import { selectUser } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { settings } from '@app/core/environment';
import { serverErrorText } from '@app/core/errors/error-text';
import { LoadingService } from '@app/ui/popups/loading-service';
import { logError } from '@app/core/errors/log-error';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { WaiverAgreementComponent } from './waiver-agreement-component';
import { signingDate, today, waiverSubmission } from './waiver-times';

/** The release of liability that a worker signs before applying for shifts. */
@Component({
  selector: 'app-hello-sign',
  imports: [HeaderComponent, IonButton, IonContent, IonHeader, WaiverAgreementComponent],
  templateUrl: './hello-sign-page.html',
  styleUrl: './hello-sign-page.scss',
})
export class HelloSignPage {
  private readonly store = inject(Store);
  private readonly server = inject(TalentDashboardService);
  private readonly users = inject(UserService);
  private readonly loading = inject(LoadingService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly nav = inject(NavController);

  protected readonly company = settings.operatingCompanyName.toUpperCase();
  protected readonly userData = this.store.selectSignal(selectUser);
  protected readonly signedTime = signal('');
  /** During this visit: who signed earlier sees the waiver blank. */
  protected readonly signed = signal(false);
  private readonly names = computed(() => [this.userData()?.firstName ?? '', this.userData()?.lastName ?? '']);
  protected readonly fullName = computed(() => this.names().join(' ').trim());
  protected readonly initials = computed(() =>
    this.names()
      .map((name) => name.charAt(0))
      .join(' '),
  );
  protected readonly participant = computed(() => {
    const { street, city, province, code } = this.userData()?.address ?? {};
    return [
      { label: 'Participant Name', value: this.fullName() },
      { label: 'Address', value: street },
      { label: 'City', value: city },
      { label: 'Province', value: province },
      { label: 'Postal Code', value: code },
    ];
  });
  private visit?: Subscription;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.ionViewDidLeave());
  }

  ionViewWillEnter(): void {
    this.visit?.unsubscribe();
    this.visit = this.store
      .select(selectUser)
      .pipe(switchMap((user) => (user ? this.open(user) : [])))
      .subscribe((date) => date && this.signedTime.set(date));
  }

  ionViewDidLeave(): void {
    this.visit?.unsubscribe();
  }

  protected async submit(): Promise<void> {
    const user = this.userData();
    if (!user || !(await this.runOnce.run(`waiver:${user._id}`, () => this.sign(user)))) return;
    const visit = this.visit;
    const thanks = 'We have successfully received your document(s)! You can now view and request shifts';
    await this.popups.tell('Thank you', thanks, 'thumbs-up', () => visit?.closed || this.back());
  }

  protected back(): void {
    this.nav.back();
  }

  /** Gives the date of signing that the server keeps, if any. */
  private async open(user: UserRecord): Promise<string | undefined> {
    try {
      return await this.loading.during(() =>
        user.hasAccessToApplyOnShifts ? this.getWaiver(user) : this.createWaiver(user),
      );
    } catch (error) {
      logError(error);
      return undefined;
    }
  }

  private async getWaiver({ _id }: UserRecord): Promise<string | undefined> {
    const { documentSigned } = await this.server.getStafferWaiver(_id);
    return documentSigned && signingDate(documentSigned.time);
  }

  /** Tells the server that the worker has seen the waiver. */
  private async createWaiver({ _id }: UserRecord): Promise<undefined> {
    this.signedTime.set(today());
    await this.server.createStafferWaiver({ staffer: _id, documentViewed: { time: String(Date.now()) } });
  }

  /** Signed only when the worker may also apply from now on; a second try sends both again. */
  private async sign({ _id }: UserRecord): Promise<boolean> {
    const partialUserState = { hasAccessToApplyOnShifts: true };
    try {
      await this.loading.during(async () => {
        await this.server.submitWaiver(_id, waiverSubmission(Date.now()));
        await this.users.updateUserPromise(_id, partialUserState);
      });
    } catch (error) {
      logError(error);
      void this.popups.tell('Error', serverErrorText(error), 'profile');
      return false;
    }
    this.signedTime.set(today());
    this.signed.set(true);
    this.store.dispatch(updateUserStateSuccessAction({ partialUserState }));
    this.store.dispatch(userInfoAction());
    return true;
  }
}
