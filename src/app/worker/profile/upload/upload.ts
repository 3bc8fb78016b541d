import type { Message } from '@app/ui/page/action-runner';

/** A file that the worker has picked, a snapshot of the browser's camera, or a photo of the phone's. */
export interface Upload {
  origin: 'file' | 'snapshot' | 'device';
  /** A phone's photo is read from its address, which can fail. */
  read: () => Promise<File>;
}

export const NOT_UPLOADED: Message = { heading: 'Sorry', message: 'Unable to upload file' };

export const uploaded = (navigateRoute: string): Message => ({
  heading: 'Success',
  message: 'File uploaded successfully',
  imgURL: 'assets/images/thumbs-up.png',
  navigateRoute,
});
