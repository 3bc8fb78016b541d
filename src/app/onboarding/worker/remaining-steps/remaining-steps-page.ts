/*
 * Lists the tasks of a worker's sign-up as tiles and leads on by itself when the page is no longer
 * the right one. The asked load refreshes the user record and works out whether an attestation is
 * required; the tiles and the completion check are derived from that record. An effect waits for
 * both and hands them to leadOn, which may replace the page, while the tiles' actions save, send
 * or navigate through ActionRunner and NavController.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { settings } from '@app/core/environment';
import { otherCityUser } from '@app/core/places/regions';
import { SkillFilterationService } from '@app/core/skills/skill-filteration-service';
import { SkillsService } from '@app/core/skills/skills-service';
import { FROM_REMAINING_STEPS } from '@app/records/onboarding/navigation-step';
import { hasCompletedBackgroundCheck, referenceInformationCheck } from '@app/records/onboarding/onboarding-progress';
import type { UserRecord } from '@app/records/users/user-record';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { whileShown } from '@app/ui/page/while-shown';
import { RemoveUnderscoreWithSpacePipe } from '@app/ui/pipes/remove-underscore-with-space-pipe';
import { StafferUtilService } from '../../credentials/contract/staffer-util-service';
import { backPathOf, STEP_FAILED } from '../../step-basics';
import { apparelGroups, isApparelComplete } from '../apparel';

const hasResume = ({ resumeUrl, linkedInUrl }: UserRecord): boolean => Boolean(resumeUrl || linkedInUrl);
/**
 * One of the three flags is enough, whoever set it.
 */
const hasAttested = (worker: UserRecord): boolean =>
  [worker.isVSSAndImmunizationAttested, worker.isVSSAndImmunizationAttestedByAdmin, worker.isAttestationCompleted].some(
    Boolean,
  );

/** What is still missing before an account can be approved. */
@Component({
  selector: 'app-remaining-steps',
  imports: [HeaderComponent, IonContent, LoadStateComponent, RemoveUnderscoreWithSpacePipe, TranslatePipe],
  templateUrl: './remaining-steps-page.html',
  styleUrl: './remaining-steps-page.scss',
})
export class RemainingStepsPage {
  private readonly me = inject(SignedInUser);
  private readonly actions = inject(ActionRunner);
  private readonly server = inject(OnBoardingStafferService);
  private readonly contract = inject(StafferUtilService);
  private readonly skills = inject(SkillsService);
  private readonly filters = inject(SkillFilterationService);
  private readonly nav = inject(NavController);
  /**
   * A plain field, so a new visit does not rerun the effect below; it is only read when the effect
   * runs.
   */
  private visit?: AbortSignal;

  protected readonly supportNumber = settings.supportPhone;
  protected readonly backPathOf = backPathOf;
  protected readonly userData = this.me.user;
  protected readonly asked = new Load(async () => {
    // Both run side by side, but the attestation is asked for only after the reload, so it goes by
    // the skills of the fresh record.
    const [catalogue] = await Promise.all([this.skills.getListOfAllSkills(), this.me.reload()]);
    return { catalogue, attestation: await this.filters.doesUserHasHCAttestationSkills(this.userData()?.skills ?? []) };
  });
  protected readonly otherCity = computed(() => otherCityUser(this.userData()?.address));
  protected readonly isUserFromTexas = computed(() => this.userData()?.address?.province === 'Texas');
  /**
   * Counts against an empty catalogue until the load is done, and is worked out again when the
   * skills arrive.
   */
  private readonly uniformPictures = computed(() =>
    isApparelComplete(apparelGroups(this.userData() ?? {}, this.asked.value()?.catalogue ?? [])),
  );
  protected readonly isAllStepsCompleted = computed(() => {
    const worker = this.userData();
    // Workers in Texas need no uniform pictures here, though their tile still shows whether they
    // are there.
    if (!worker?.isQuizSuccessful || !(this.isUserFromTexas() || this.uniformPictures())) return false;
    return hasResume(worker) && referenceInformationCheck(worker) && hasCompletedBackgroundCheck(worker);
  });
  /**
   * The two entries with a fixed isDone of true are offered as actions and never count as missing.
   */
  protected readonly tiles = computed(() => {
    const worker = this.userData();
    if (!worker) return [];
    return [
      {
        key: 'Upload Resume',
        isDone: hasResume(worker),
        act: () => this.navigateTo('professional-information'),
      },
      { key: 'Set/Change Rates', isDone: true, act: () => this.navigateTo('add-skills-rate') },
      { key: 'Upload Apparel/ Equipment', isDone: this.uniformPictures(), act: () => this.open('upload-equipment') },
      { key: 'Add reference', isDone: referenceInformationCheck(worker), act: () => this.open('add-reference') },
      { key: 'Email Contract', isDone: true, act: () => this.sendContractEmail(worker) },
    ];
  });

  constructor() {
    whileShown((visit) => {
      this.visit = visit;
      this.contract.prepare();
    });
    effect(() => {
      const worker = this.userData();
      const asked = this.asked.value();
      // Runs again when the user record changes, so an approval that arrives later also leads on.
      // leadOn is untracked to keep its own reads from adding triggers.
      if (worker && asked && !this.visit?.aborted) untracked(() => this.leadOn(worker, asked.attestation));
    });
  }

  /**
   * Approval goes first: an approved worker is sent home even without an attestation. If neither
   * case holds, the page stays.
   */
  private leadOn(worker: UserRecord, needsAttestation: boolean): void {
    if (worker.profile_approved) void this.nav.navigateRoot('/talent-dashboard/home');
    else if (needsAttestation && !hasAttested(worker)) {
      // In this page's place, or going back would lead forward again.
      void this.nav.navigateForward('/onboarding-staffer/vss-attestation', { replaceUrl: true });
    }
  }

  private open(page: string): Promise<boolean> {
    return this.nav.navigateForward(`/onboarding-staffer/${page}`);
  }

  private navigateTo(page: string): Promise<boolean> {
    return this.actions.run('leave-remaining-steps', {
      // Saved before the page opens, because later steps such as AddResumePage.goOn read this
      // marker to decide where to go next.
      send: () => this.me.save({ previousNavStep: FROM_REMAINING_STEPS }),
      done: async () => void (await this.open(page)),
      failed: STEP_FAILED,
    });
  }

  private sendContractEmail(user: UserRecord): Promise<boolean> {
    return this.actions.run('email-contract', {
      // The PDF is made inside send, so a failure in making it rejects send just as a failed
      // request does.
      send: async () => this.server.sendContractToEmail({ user, file: await this.contract.contractPdf() }),
      done: {
        heading: 'Success',
        message: 'Contract successfully sent to email',
        btn: 'OK',
        imgURL: 'assets/images/request-sent.png',
      },
      failed: STEP_FAILED,
    });
  }
}
