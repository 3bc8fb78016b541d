import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { type Observable, defer, from, switchMap } from 'rxjs';
import type { UserRecord } from '@app/records/users/user-record';
import { DeviceCamera } from '@app/core/device/device-camera';
import { DeviceFiles } from '@app/core/device/device-files';
import { environment } from '@app/core/environment';
import { pictureForm } from './picture-form';

@Service()
export class ImagesService {
  private readonly camera = inject(DeviceCamera);
  private readonly files = inject(DeviceFiles);
  private readonly http = inject(HttpClient);

  /** The file address of a new picture, from the camera for "CAMERA", else from the photo library. */
  choosePicture(source: string): Observable<string> {
    return defer(() => this.camera.takePicture(source === 'CAMERA' ? 'CAMERA' : 'GALLERY'));
  }

  /** Makes the file the user's picture, or a business's logo. */
  uploadPicture(fileAddress: string, token: string): Observable<UserRecord> {
    return from(this.files.read(fileAddress)).pipe(
      switchMap((content) => {
        const form = pictureForm(new File([content], 'avatar.jpeg', { type: 'image/jpeg' }));
        return this.http.post<UserRecord>(`${environment.API_BASE_URL}/api/users/avatar`, form, {
          headers: { Authorization: `Bearer ${token}` },
        });
      }),
    );
  }
}
