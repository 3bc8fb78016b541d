/*
 * Sends pictures through one shared action, run(), to which each public method gives its own
 * server call and ending. That action reads the file, wraps it in a form and has the signed-in
 * user loaded again. Apparel goes straight there, while a profile picture from the file chooser
 * must first pass a check of its name.
 */
import { Service, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { checkDocumentExtension } from '@app/onboarding/worker/apparel';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { type Action, ActionRunner, FILE_UNANSWERED } from '@app/ui/page/action-runner';
import { pictureForm } from '@app/ui/pictures/picture-form';
import { PopupService } from '@app/ui/popups/popup-service';
import { NOT_UPLOADED, type Upload, uploaded } from './upload';

/** Sends a worker's own picture and photos of apparel. */
@Service()
export class PictureUploadsService {
  private readonly actions = inject(ActionRunner);
  private readonly server = inject(OnBoardingStafferService);
  private readonly signedIn = inject(SignedInUser);
  private readonly popups = inject(PopupService);
  private readonly nav = inject(NavController);

  async uploadApparel(upload: Upload, category: string, backPath: string): Promise<void> {
    await this.run(upload, (form) => this.server.addUnifromPicture(category, form), { done: uploaded(backPath) });
  }

  async uploadProfilePicture(upload: Upload, backPath: string): Promise<void> {
    const send = (form: FormData) => this.server.addProfilePicture(form);
    // Only a file from the chooser can have any extension, so only that one is checked. A truthy
    // result of checkDocumentExtension() is the refusal, and nothing is sent then.
    if (upload.origin !== 'file') {
      await this.run(upload, send, { done: uploaded(backPath) });
    } else if (checkDocumentExtension((await upload.read()).name)) {
      await this.popups.tell('Sorry', 'Invalid file format', 'sorry1');
    } else {
      // Decided before the sending starts, from the user as known at that moment. A worker without
      // approval goes on to the personal information instead of the given path.
      const next = this.signedIn.user()?.profile_approved ? backPath : '/onboarding-staffer/personal-information';
      await this.run(upload, send, { done: () => void this.nav.navigateBack(next) });
    }
  }

  private run(upload: Upload, send: (form: FormData) => Promise<unknown>, end: Pick<Action<unknown>, 'done'>) {
    return this.actions.run('upload-picture', {
      // Reading happens inside the action, so a photo that can't be read rejects it just as a
      // failed request does.
      send: async () => send(pictureForm(await upload.read())),
      reload: () => this.signedIn.reload(),
      failed: () => NOT_UPLOADED,
      unknown: FILE_UNANSWERED,
      ...end,
    });
  }
}
