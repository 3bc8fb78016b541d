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
      margin-bottom: 12px;
    }
  `,
  host: { class: 'card-head' },
})
export class BusinessCardHeadComponent {
  readonly name = input<string>();
  readonly picture = input<Parameters<typeof getProfilePic>[0]>();

  protected readonly source = computed(() => getProfilePic(this.picture()));
}
