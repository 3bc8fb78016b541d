import { DOCUMENT, Service, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LocalStorageService } from '../storage/local-storage-service';

/** "en" or "fr". A choice survives restarts but not a sign-out; a text missing in French is shown in English. */
@Service()
export class LanguageService {
  private readonly translator = inject(TranslateService);
  private readonly storage = inject(LocalStorageService);
  private readonly document = inject(DOCUMENT);

  private readonly language = signal('en');
  readonly selectedLanguage = this.language.asReadonly();

  constructor() {
    void this.checkForLanguage();
  }

  async checkForLanguage(): Promise<string | null> {
    const code = await this.storage.getLanguage();
    if (code) this.use(code);
    return code;
  }

  async setInitialAppLanguage(): Promise<void> {
    this.storage.setLanguage((await this.storage.getLanguage()) ?? 'en');
  }

  setLanguage(code: string): void {
    this.storage.setLanguage(code);
    this.use(code);
  }

  private use(code: string): void {
    this.translator.use(code);
    this.language.set(code);
    this.document.documentElement.lang = code;
  }
}
