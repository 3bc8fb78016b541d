import { Component, computed, input } from '@angular/core';
import { getProfilePic } from '@app/records/users/profile-picture';

/** A business's picture and name at the top of a card; its content stands under the name. */
@Component({
  selector: 'app-business-card-head',
  template: `
    <img class="picture square" [src]="source()" alt="" />
    <div>
      <h2>{{ name() }}</h2>
      <p class="secondary"><ng-content /></p>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      margin-bottom: 12px;
      overflow-wrap: anywhere;
    }
    h2 {
      font-size: 17px;
      line-height: 22px;
    }
  `,
})
export class BusinessCardHeadComponent {
  readonly name = input<string>();
  readonly picture = input<Parameters<typeof getProfilePic>[0]>();

  protected readonly source = computed(() => getProfilePic(this.picture()));
}
