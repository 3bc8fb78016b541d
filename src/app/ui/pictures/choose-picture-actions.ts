import { createAction, props } from '@ngrx/store';
import type { PictureSource } from '@app/core/device/device-camera';

// The sign-up of either side takes the picture on the phone, uploads it and goes on to its next step.

export const onBoardingStafferChooseImageFromMobileAction = createAction(
  '[OnBoarding Staffer] Choose Image From Mobile Action',
  props<{ sourceType: PictureSource }>(),
);
export const onBoardingCompanyChooseImageFromMobileAction = createAction(
  '[OnBoarding Company] Choose Image From Mobile Action',
  props<{ sourceType: PictureSource }>(),
);
