import { Service, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { environment } from '../environment';
import { logError } from '../errors/log-error';
import { addScript } from './outside-script';

/** Whom the chat is held with, in the chat service's own words. */
export interface ChatUser {
  email?: string;
  /** Proves to the service that it is this user. */
  user_hash?: string;
  hide_default_launcher: boolean;
  /** ISO 8601 with offset. */
  created_at?: string;
}

type Widget = (command: 'boot' | 'update' | 'shutdown', options?: object) => void;

/** The support chat's widget; without its key there is no chat and nothing is loaded. */
@Service()
export class SupportChat {
  private readonly router = inject(Router);
  private widget: Widget | undefined;

  boot(user: ChatUser): void {
    const key = environment.INTERCOM_KEY;
    if (!key) return;
    if (!this.widget) {
      this.widget = loadWidget(key);
      this.router.events.subscribe((event) => event instanceof NavigationEnd && this.follow(event.urlAfterRedirects));
    }
    this.widget('boot', { ...user, app_id: key });
  }

  private follow(address: string): void {
    const use = chatUseOf(address);
    if (use) this.widget?.(use);
  }
}

/**
 * The widget reports the page's whole address to its maker. Sign-in pages carry secrets and end the conversation's
 * session; an address with a query isn't reported either.
 */
export function chatUseOf(address: string): 'update' | 'shutdown' | null {
  if (/^\/?(auth|shared\/set-password)(?![\w-])/u.test(address)) return 'shutdown';
  return address.includes('?') ? null : 'update';
}

/** Calls made before the script is there wait in `q`, where it looks for them. */
function loadWidget(key: string): Widget {
  const page = window as unknown as { Intercom?: Widget };
  const q: unknown[] = [];
  page.Intercom = Object.assign((...call: unknown[]) => void q.push(call), { q });
  addScript(`https://widget.intercom.io/widget/${encodeURIComponent(key)}`).catch(logError);
  return (command, options) => page.Intercom?.(command, options);
}
