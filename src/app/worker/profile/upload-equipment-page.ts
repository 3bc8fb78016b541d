/*
 * Lists the apparel that a worker's skills call for, grouped by type, and hands the tapped item on
 * to the upload page. The groups derive from two sources, the signed-in user and the loaded skills
 * catalogue, and are computed again when either changes. The choice travels through local storage
 * and not through the address, so upload() stores the item first and navigates second. While the
 * sign-up isn't complete the frame also gets a "Next" button, and the completeness of the same
 * groups tells it whether the worker can go on.
 */
import { Component, computed, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { SkillsService } from '@app/core/skills/skills-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { recordStep } from '@app/onboarding/record-step';
import { ONBOARDING_DASHBOARD } from '@app/onboarding/step-basics';
import { StepFrameComponent } from '@app/onboarding/step-frame-component';
import { apparelGroups, isApparelComplete, type ListedApparel } from '@app/onboarding/worker/apparel';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { SignedInUser } from '@app/session/signed-in-user';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';

/** The apparel that a worker's skills ask for: a step of the sign-up, and later a page of the settings. */
@Component({
  selector: 'app-upload-equipment',
  imports: [LoadStateComponent, NoContextFoundComponent, StepFrameComponent],
  template: `
    @let isSignedUp = user()?.isSignupProcessComplete;
    <app-step-frame
      heading="Upload Equipment"
      [subTitle]="isSignedUp ? 'Apparel/Equipment' : ''"
      [help]="isSignedUp ? '' : 'stafferUniform'"
      [button]="isSignedUp ? '' : 'Next'"
      [canGoOn]="isCompleted()"
      (goOn)="next()"
    >
      <app-load-state [of]="catalogue" [shapes]="1" [isEmpty]="!occupiedSkills().length">
        <app-no-context-found [noShiftsData]="{ text: 'No Apparel Required', imageUrl: 'assets/images/think.png' }" />
      </app-load-state>
      @if (occupiedSkills().length) {
        <p>Upload photos of your uniform/apparel.</p>
      }
      @for (group of occupiedSkills(); track group.type) {
        <section>
          <h2 class="card-title">{{ group.type }}</h2>
          <ul class="card rows">
            @for (item of group.array; track item.name) {
              <li>
                <button type="button" class="row" (click)="upload(item)">
                  <span class="grow" [class.uploaded]="item.url">{{ item.label }}</span>
                  @if (item.status === 'pass') {
                    <i class="fa fa-check" role="img" aria-label="Approved"></i>
                  } @else if (item.status === 'fail') {
                    <span class="chip danger">Reupload <i class="fa fa-times" aria-hidden="true"></i></span>
                  } @else if (item.status === 'pending') {
                    <span class="chip warning"><i class="fa fa-clock" aria-hidden="true"></i>In review</span>
                  }
                  @if (!item.url || item.status === 'pending') {
                    <i class="fa fa-chevron-right" aria-hidden="true"></i>
                  }
                </button>
              </li>
            }
          </ul>
        </section>
      }
    </app-step-frame>
  `,
  styles: `
    h2 {
      margin-bottom: 8px;
    }
    .row {
      gap: 12px;
    }
    .uploaded {
      font-weight: 650;
    }
    .fa-check {
      color: var(--r-success);
      font-size: 18px;
    }
  `,
})
export class UploadEquipmentPage {
  private readonly skills = inject(SkillsService);
  private readonly storage = inject(LocalStorageService);
  private readonly nav = inject(NavController);
  protected readonly user = inject(SignedInUser).user;

  protected readonly catalogue = new Load(() => this.skills.getListOfAllSkills());
  /**
   * Until the user and the catalogue are there, an empty object and an empty list take their
   * place, so apparelGroups() can run from the first rendering on. The template also uses the
   * length of this list to choose between the photo hint and the empty state.
   */
  protected readonly occupiedSkills = computed(() => apparelGroups(this.user() ?? {}, this.catalogue.value() ?? []));
  /**
   * The catalogue has to be there before the groups are judged: without it they are built from an
   * empty list, which says nothing about what the worker still owes. A loaded but empty catalogue
   * passes this first test and is left to isApparelComplete().
   */
  protected readonly isCompleted = computed(
    () => this.catalogue.value() !== undefined && isApparelComplete(this.occupiedSkills()),
  );

  constructor() {
    recordStep(NavigationStep.STAFFER_UPLOAD_EQUIPMENT);
  }

  /**
   * Copies just four fields of the item. The name falls back to an empty string, since the upload
   * page passes it on as the category of the photo.
   */
  protected upload({ name = '', label, url, status }: ListedApparel): void {
    // Must come before the navigation, because the next page reads the item back from storage.
    // With a url and the status "fail" it opens on the picture and a retake button; without a url
    // it opens on the upload controls.
    this.storage.setApparel({ name, label, url, status });
    void this.nav.navigateForward('/talent-dashboard/upload-file/apparel');
  }

  protected next(): void {
    void this.nav.navigateBack(ONBOARDING_DASHBOARD);
  }
}
