/*
 * Gets one picture from the phone's camera or its gallery and hands back its address, or fails; in
 * a browser the request is always refused.
 */
import { deviceAdapter } from './device-adapter';

export type PictureSource = 'CAMERA' | 'GALLERY';

export interface DeviceCamera {
  /** The file address of one new JPEG picture, 720 pixels wide; fails when the user cancels. */
  takePicture(source: PictureSource): Promise<string>;
}

/**
 * Shared by both sources, so a picture has the same size and quality wherever it comes from.
 */
const picture = { quality: 75, targetWidth: 720, correctOrientation: true };

const native: DeviceCamera = {
  async takePicture(source) {
    const { Camera, EncodingType, MediaTypeSelection } = await import('@capacitor/camera');
    const taken =
      source === 'CAMERA'
        ? await Camera.takePhoto({ ...picture, encodingType: EncodingType.JPEG, saveToGallery: false })
        : (await Camera.chooseFromGallery({ ...picture, mediaType: MediaTypeSelection.Photo, limit: 1 })).results[0];
    // An empty gallery choice leaves `taken` undefined, which ends here in the same error as a
    // picture without an address.
    if (!taken?.uri) throw new Error('No picture was taken');
    return taken.uri;
  },
};

/** Pages show `CameraViewComponent` there. */
const browser: DeviceCamera = {
  takePicture: () => Promise.reject(new Error('Only the phone app can use the phone’s camera')),
};

export const DeviceCamera = deviceAdapter('DeviceCamera', native, browser);
