import { Service, inject, signal } from '@angular/core';
import { LocalStorageService } from '@app/core/storage/local-storage-service';

/** The logos of the user's field of work. Kept from page to page, so that a new header has them at its first drawing. */
@Service()
export class Logos {
  private readonly storage = inject(LocalStorageService);

  readonly logo = signal<string | null>(null);
  readonly icon = signal<string | null>(null);

  async read(): Promise<void> {
    const [logo, icon] = await Promise.all([this.storage.getRostlyLogo(), this.storage.getRostlyIcon()]);
    this.logo.set(logo);
    this.icon.set(icon);
  }
}
