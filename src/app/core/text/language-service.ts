import { DOCUMENT, Service, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { logError } from '../errors/log-error';
import { LocalStorageService } from '../storage/local-storage-service';

/** "en" or "fr". A choice survives restarts but not a sign-out; a text missing in French is shown in English. */
@Service()
export class LanguageService {
  private readonly translator = inject(TranslateService);
  private readonly storage = inject(LocalStorageService);
  private readonly document = inject(DOCUMENT);

  private readonly language = signal('en');
  readonly selectedLanguage = this.language.asReadonly();

  /** No page shows before its texts. */
  readonly textsAreThere: Promise<unknown> = this.storage.getLanguage().then((code) => this.use(code ?? 'en'));

  async setInitialAppLanguage(): Promise<void> {
    this.storage.setLanguage((await this.storage.getLanguage()) ?? 'en');
  }

  setLanguage(code: string): void {
    this.storage.setLanguage(code);
    this.use(code).catch(logError);
  }

  private use(code: string): Promise<unknown> {
    this.language.set(code);
    this.document.documentElement.lang = code;
    return firstValueFrom(this.translator.use(code));
  }
}
