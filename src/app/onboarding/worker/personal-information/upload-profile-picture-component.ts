/*
 * Shows the worker's picture, or an icon in its place, as a link to the upload page. One computed
 * source decides the image, the link's spoken label and the extra request for a picture, so these
 * change together. Content passed in by the parent is placed in the second grid column.
 */
import { Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { getProfilePic } from '@app/records/users/profile-picture';
import type { Picture } from '@app/records/users/user-record';

/** The worker's picture, or the request for one; leads to the page that uploads it. Its content stands beside it. */
@Component({
  selector: 'app-upload-profile-picture',
  imports: [RouterLink],
  template: `
    @let upload = '/talent-dashboard/upload-file/profilePic';
    <a class="avatar" [routerLink]="upload" [attr.aria-label]="picture() ? 'Change your picture' : 'Add your picture'">
      @if (picture(); as source) {
        <img [src]="source" alt="" />
      } @else {
        <i class="fa fa-user" aria-hidden="true"></i>
      }
      <span><i class="fa fa-camera" aria-hidden="true"></i></span>
    </a>
    <ng-content />
    @if (!picture()) {
      <p class="secondary">
        <a [routerLink]="upload">Upload profile picture</a>
        Upload your most professional, clear headshot
      </p>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: auto minmax(0, 1fr);
      align-items: center;
      gap: 0 20px;
    }
    .avatar,
    .avatar span {
      display: grid;
      place-items: center;
      border-radius: 50%;
    }
    .avatar {
      position: relative;
      width: 84px;
      height: 84px;
      background: var(--r-sunk);
      color: var(--r-field);
      font-size: 36px;
    }
    img {
      width: 84px;
      height: 84px;
      border-radius: 50%;
      object-fit: cover;
    }
    .avatar span {
      position: absolute;
      right: -8px;
      bottom: -4px;
      width: 38px;
      height: 38px;
      border: 3px solid #fff;
      background: var(--r-dark);
      color: #fff;
      font-size: 14px;
    }
    p {
      grid-column: span 2;
    }
    p a {
      display: block;
      width: fit-content;
      padding-top: 16px;
      font-size: 16px;
      line-height: 28px;
    }
  `,
})
export class UploadProfilePictureComponent {
  /**
   * Optional: it is undefined while there is no user or the user has no picture.
   */
  readonly profilePicture = input<Picture>();

  /**
   * Follows the input, so a picture that arrives later replaces the icon and removes the request
   * below it.
   */
  protected readonly picture = computed(() => {
    const record = this.profilePicture();
    // Without a record the result is undefined and getProfilePic isn't called; the template then
    // takes its branches for a missing picture. With one, the result goes straight into the src of
    // the image.
    return record && getProfilePic(record, 'w_250,h_200');
  });
}
