import { HttpClient, HttpContext, HttpErrorResponse } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { completeShifts } from '@app/records/shifts/complete-shifts';
import { firstValueFrom, type Observable } from 'rxjs';
import { environment } from '../environment';
import { MOVES_MONEY } from './interceptors';

type Body = object | string | null;

const PAYMENT = new HttpContext().set(MOVES_MONEY, true);

/** A gateway's login or maintenance page, which may come with status 200. The header tells nothing: texts come as HTML, too. */
const WEB_PAGE = /^\s*<(?:!doctype )?html/iu;

/**
 * Calls to the marketplace as promises. Paths begin with "/" and are sent as they are: callers encode values.
 * An empty, null, false or 0 reply becomes an empty list; failures reach the caller unchanged.
 */
@Service()
export class HttpPromiseService {
  private readonly http = inject(HttpClient);

  httpGetRequest<T>(path: string, responseType: 'json' | 'text' = 'json'): Promise<T> {
    return this.send<T>('GET', environment.API_BASE_URL + path, undefined, responseType);
  }
  httpGetRequestForCompany<T>(path: string, responseType: 'json' | 'text' = 'json'): Promise<T> {
    return this.send<T>('GET', environment.API_BASE_URL_COMPANIES + path, undefined, responseType);
  }

  httpPostRequest<T>(path: string, body: Body, responseType: 'json' | 'text' = 'json'): Promise<T> {
    return this.send<T>('POST', environment.API_BASE_URL + path, body, responseType);
  }
  httpPostRequestForCompany<T>(path: string, body: Body, responseType: 'json' | 'text' = 'json'): Promise<T> {
    return this.send<T>('POST', environment.API_BASE_URL_COMPANIES + path, body, responseType);
  }

  /** These three are for whatever pays, pays out, charges a card or holds money on it: they wait longer. */
  httpPaymentRequest<T>(path: string, body: Body, responseType: 'json' | 'text' = 'json'): Promise<T> {
    return this.send<T>('POST', environment.API_BASE_URL + path, body, responseType, PAYMENT);
  }
  httpPaymentRequestForCompany<T>(path: string, body: Body, responseType: 'json' | 'text' = 'json'): Promise<T> {
    return this.send<T>('POST', environment.API_BASE_URL_COMPANIES + path, body, responseType, PAYMENT);
  }
  httpPaymentPutRequest<T>(path: string, body: Body): Promise<T> {
    return this.send<T>('PUT', environment.API_BASE_URL + path, body, 'json', PAYMENT);
  }

  httpPutRequest<T>(path: string, body: Body): Promise<T> {
    return this.send<T>('PUT', environment.API_BASE_URL + path, body);
  }
  httpPutRequestForCompany<T>(path: string, body: Body): Promise<T> {
    return this.send<T>('PUT', environment.API_BASE_URL_COMPANIES + path, body);
  }

  httpDeleteRequest<T>(path: string): Promise<T> {
    return this.send<T>('DELETE', environment.API_BASE_URL + path);
  }
  httpDeleteRequestForCompany<T>(path: string): Promise<T> {
    return this.send<T>('DELETE', environment.API_BASE_URL_COMPANIES + path);
  }

  httpPatchRequest<T>(path: string, body: Body): Promise<T> {
    return this.send<T>('PATCH', environment.API_BASE_URL + path, body);
  }

  private async send<T>(
    method: string,
    address: string,
    body?: Body,
    responseType: 'json' | 'text' = 'json',
    context?: HttpContext,
  ): Promise<T> {
    const reply = await firstValueFrom(
      this.http.request(method, address, { body, responseType, context }) as Observable<T>,
    );
    // Nobody knows what the server behind it did. In place of a record the client itself finds it unreadable.
    if (responseType === 'text' && WEB_PAGE.test(String(reply))) {
      const failure: unknown = new HttpErrorResponse({ status: 200, url: address, error: reply });
      throw failure;
    }
    return completeShifts(reply) || ([] as T);
  }
}
