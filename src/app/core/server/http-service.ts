import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { firstValueFrom, type Observable } from 'rxjs';

/** Calls to the main server as streams; the interceptors add its address and the token. */
@Service()
export class HttpService {
  private readonly http = inject(HttpClient);

  httpGetRequest<T>(path: string): Observable<T> {
    return this.http.get<T>(path);
  }

  httpPostRequest<T>(path: string, body: object): Observable<T> {
    return this.http.post<T>(path, body);
  }

  httpPutRequest<T>(path: string, body: object): Observable<T> {
    return this.http.put<T>(path, body);
  }

  async httpDeleteRequest<T>(path: string): Promise<T> {
    return (await firstValueFrom(this.http.delete<T>(path))) || ([] as T);
  }
}
