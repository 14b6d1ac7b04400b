import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { KVLogger } from '@/core/KVLogger';
import { maskAddress, maskSecrets } from '@/core/maskSecrets';
import { codeOf } from '@/core/messageOf';
import type { Failure, ServerError } from '@/core/types';
import { deviceInfo } from '@/platform/deviceInfo';
import { http, noStore } from '@/platform/http';
import { randomId } from '@/platform/randomId';
import { isSessionError } from '@/records/showChangeError';
import { accountState } from '@/session/accountState';
import { pendingWrites, type PendingWrite } from '@/session/pendingWrites';
import { session } from '@/session/session';
import { Config } from './Config';
import type { BodyOf, Endpoint, ResponseOf, Url } from './endpoints';
import type { Exact } from './Exact';

export type Reply<T = object> =
  | (T & { error?: null })
  | ({ [Field in keyof T]?: undefined } & { error: ServerError | Error });
/**
 * The callback of a request. `T` declares the fields that it reads, so that the compiler rejects it for endpoints that
 * don't return them.
 */
export type ReplyCallback<in T = object> = (reply: Reply<T>) => void;

interface Call {
  method: string;
  body?: BodyInit;
  headers(): Record<string, string>;
  /** Idempotency key: the server applies a write once, however often it is sent. */
  id?: string;
  /**
   * Whether the write is stored on the device until the server responds, so that the next start can resend it. Such
   * writes are small, so if the server takes a long time to respond, the request has probably hung and is sent again.
   */
  isDurable?: boolean;
  read(response: Response): Promise<unknown>;
  /** Runs when the request has succeeded or failed, even if the session has ended and the caller isn't called back. */
  onSettled?(reply: Reply): void;
  /** Whether the last attempt was sent in the current session. */
  isCurrent?(): boolean;
  /** Whether an attempt failed and the server may still have applied the write. */
  isOutcomeUnknown?: boolean;
  signal?: AbortSignal;
}

const MAX_ATTEMPTS = 3;

/** Delays between attempts after a network error or an unreadable response. */
const RETRY_DELAYS_MS = [300, 700, 1500, 3000, 5000];
/** Time limit for one attempt of a durable write. */
const ATTEMPT_TIMEOUT_MS = 10_000;
/** Total time limit for a write and its retries. */
const WRITE_TIMEOUT_MS = 30_000;
/**
 * If an attempt ends more than `min` after its timeout, the phone must have suspended the app. The attempt then doesn't
 * count toward `WRITE_TIMEOUT_MS`, so the app can still retry the write. If it ends more than `max` late, it does
 * count, which prevents a retry: the server may have forgotten the idempotency key by then and would apply the write
 * twice.
 */
const SUSPENSION_MS = { min: 1000, max: 86_400_000 };
/** How long writes may continue after the user has signed out. Reads and uploads are aborted immediately. */
const SIGN_OUT_WRITE_TIMEOUT_MS = 5000;

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/**
 * Response header of servers that support idempotency keys. With any other server, a retry could apply a write twice.
 */
const IDEMPOTENCY_HEADER = 'writes-once';
const hostOf = (url: string) => /^https?:\/\/[^/]+/i.exec(url)?.[0] ?? '';

/**
 * Whether a URL has a "." or ".." segment, escaped or not. The browser resolves these, so the request would go to
 * another URL.
 */
const hasDotSegment = (url: string) => /\/(\.|%2e){1,2}(\/|$)/i.test(url.split(/[?#]/, 1)[0] ?? '');

const asJson = (response: Response): Promise<unknown> => response.json();

/**
 * The HTTP client for all server requests. Calls back exactly once, unless the user has signed out since. In that case,
 * the response is discarded, so callers don't need to check. Requests made before sign-in always call back.
 */
export class CoreService {
  /** Idempotency keys of the `#writeOnce` requests that haven't succeeded yet, by user, method, URL and body. */
  readonly #unconfirmedIds = new Map<string, string>();
  readonly #idempotentHosts = new Set<string>();
  /** Number of times the user has returned to the app or come back online. */
  #resumes = 0;
  readonly #pending = new Set<{ isWrite: boolean; isWanted(): boolean; abort(): void }>();

  constructor() {
    EventEmitterManager.addListener(null, Constants.APP_EVENTS.RESUME, () => void this.#resumes++);
    // A browser opens only a few connections, so the previous user's hanging requests would delay the next user's.
    EventEmitterManager.addListener(null, Constants.EVENTS.LOGGED_OUT, () => {
      const ended = Array.from(this.#pending).filter(({ isWanted }) => !isWanted());
      for (const { isWrite, abort } of ended) {
        if (isWrite) setTimeout(abort, SIGN_OUT_WRITE_TIMEOUT_MS);
        else abort();
      }
    });
  }

  get<E extends Endpoint>(url: Url<{ GET: E }>, callback: ReplyCallback<ResponseOf<E>>): void {
    void this.#run(url, { method: 'GET', headers: this._headerWithAuth, read: asJson }, callback);
  }

  getText(url: string, callback: (reply: string | { error: Failure }) => void): void {
    const read = (response: Response) => response.text();
    void this.#run(url, { method: 'GET', headers: this._headerWithAuth, read }, callback as (reply: never) => void);
  }

  put<E extends Endpoint, Body extends BodyOf<E>>(
    url: Url<{ PUT: E }>,
    body: Body & Exact<Body, BodyOf<E>>,
    callback: ReplyCallback<ResponseOf<E>>,
  ): void {
    this.#write('PUT', url, JSON.stringify(body ?? {}), callback);
  }

  post<E extends Endpoint, Body extends BodyOf<E>>(
    url: Url<{ POST: E }>,
    body: Body & Exact<Body, BodyOf<E>>,
    callback: ReplyCallback<ResponseOf<E>>,
  ): void {
    this.#write('POST', url, body === undefined || body === null ? undefined : JSON.stringify(body), callback);
  }

  /**
   * Creates something new, such as a comment. Pass false as `isDurable` for requests that must not be stored on the
   * device, such as those with a password.
   */
  create<E extends Endpoint, Body extends BodyOf<E>>(
    url: Url<{ POST: E }>,
    body: Body & Exact<Body, BodyOf<E>>,
    callback: ReplyCallback<ResponseOf<E>>,
    isDurable = true,
  ): void {
    const send = () => this.#writeOnce('POST', url, JSON.stringify(body), callback);
    if (isDurable) pendingWrites.durably(send);
    else send();
  }

  /** Like `put`, but for endpoints that delete something. */
  archive<E extends Endpoint, Body extends BodyOf<E>>(
    url: Url<{ PUT: E }>,
    body: Body & Exact<Body, BodyOf<E>>,
    callback: ReplyCallback<ResponseOf<E>>,
  ): void {
    this.#writeOnce('PUT', url, JSON.stringify(body), callback);
  }

  resend<T>({ method, url, body, id }: PendingWrite, callback: ReplyCallback<T>): void {
    this.#write(method, url, body, callback, { id, isResent: true });
  }

  delete<E extends Endpoint>(url: Url<{ DELETE: E }>, callback: ReplyCallback<ResponseOf<E>>): void {
    this.#writeOnce('DELETE', url, undefined, callback);
  }

  getWithSideEffects<E extends Endpoint>(url: Url<{ GET: E }>, callback: ReplyCallback<ResponseOf<E>>): void {
    this.#write('GET', url, undefined, callback);
  }

  /** Uploads a form. Doesn't set the content type: `fetch` does, because it must contain the form's boundary. */
  upload<E extends Endpoint>(url: Url<{ POST: E }>, form: FormData, callback: ReplyCallback<ResponseOf<E>>): void {
    void this.#run(url, { method: 'POST', body: form, headers: this._authHeader, read: asJson }, callback);
  }

  /**
   * Sends a write that must not be applied twice, such as creating or deleting something. If the user repeats it after
   * an error, reuses its idempotency key, because the server may have applied the first attempt. Not for writes that
   * can be undone, such as likes.
   */
  #writeOnce<T>(method: string, url: string, body: string | undefined, callback: ReplyCallback<T>) {
    const name = `${session.userId} ${method} ${url} ${body}`;
    const id = this.#unconfirmedIds.get(name) ?? randomId();
    this.#unconfirmedIds.set(name, id);
    // Keep the key after an error, because the server may have applied an earlier attempt.
    const onSettled = ({ error }: Reply) => void (error || this.#unconfirmedIds.delete(name));
    this.#write(method, url, body, callback, { id, onSettled });
  }

  #write<T>(
    method: string,
    url: string,
    body: string | undefined,
    callback: ReplyCallback<T>,
    {
      id = randomId(),
      isResent = false,
      onSettled,
    }: { id?: string; isResent?: boolean; onSettled?: Call['onSettled'] } = {},
  ) {
    const isStored = pendingWrites.isDurable && this.#idempotentHosts.has(hostOf(url));
    if (isStored) pendingWrites.add({ id, method, url, body });
    const call: Call = {
      method,
      id,
      body,
      isDurable: isStored || isResent,
      headers: this._headerWithAuth,
      read: asJson,
      onSettled(reply) {
        // Keep the write if the server has ended the session: it is sent after the user signs in again.
        if (isStored && !(reply.error && isSessionError(reply.error))) pendingWrites.remove(id);
        onSettled?.(reply);
      },
    };
    void this.#run(url, call, callback);
  }

  async #run(address: string, call: Call, callback: (reply: never) => void) {
    if (pendingWrites.isStoring) return;
    const url = this._appendLocale(address);
    const isWanted = session.token ? session.createCheck() : () => true;
    const controller = new AbortController();
    call.signal = controller.signal;
    const pending = { isWrite: !!call.id, isWanted, abort: () => controller.abort() };
    this.#pending.add(pending);
    let reply: unknown;
    try {
      if (hasDotSegment(address)) throw new Error(`Refused to send a request to ${maskAddress(address)}`);
      reply = await this.#send(url, call, isWanted);
      this.#handleErrors(reply as Reply, call, url);
    } catch (error) {
      if (!controller.signal.aborted) KVLogger.logError({ uri: url, error });
      reply = { error };
    }
    this.#pending.delete(pending);
    const error = (reply as Reply | undefined)?.error;
    // If the response to an earlier attempt was lost, a rejection doesn't mean that nothing was written: the server may
    // have applied that attempt and forgotten its key.
    if (error && call.isOutcomeUnknown) pendingWrites.markOutcomeUnknown(error);
    call.onSettled?.(reply as Reply);
    if (!isWanted()) return;
    try {
      callback(reply as never);
    } catch (error) {
      KVLogger.logError({ uri: url, error });
    }
  }

  /**
   * Retries immediately, at most twice, after any status other than 2xx and 401. After a network error, retries only
   * writes to servers that support idempotency keys, and reads that began before the user returned to the app or came
   * back online. Never retries after the user has signed out, because the request would be sent from the next user's
   * account.
   */
  async #send(url: string, call: Call, mayRetry: () => boolean) {
    let remaining = WRITE_TIMEOUT_MS;
    for (let retry = 0, networkErrors = 0; ;) {
      call.isCurrent = session.createCheck();
      const timeout = call.id ? Math.min(call.isDurable ? ATTEMPT_TIMEOUT_MS : WRITE_TIMEOUT_MS, remaining) : undefined;
      const start = Date.now();
      const resumes = this.#resumes;
      const { reply, status, error } = await this.#attempt(url, call, timeout);
      const duration = Date.now() - start;
      const delay = duration - (timeout ?? 0);
      const wasSuspended = delay > SUSPENSION_MS.min && delay < SUSPENSION_MS.max;
      if (!wasSuspended) remaining -= duration;
      if (!error) return reply;
      call.isOutcomeUnknown = !!call.id;
      if (!mayRetry()) throw error;
      if (status) {
        if (retry === MAX_ATTEMPTS - 1) throw error;
        track('Performing Retry Logic', { uri: maskAddress(url), status, retry: retry++ });
      } else if (call.method !== 'GET' || call.id || resumes === this.#resumes) {
        const pause = RETRY_DELAYS_MS[networkErrors++];
        const canRetryWrite = call.id && this.#idempotentHosts.has(hostOf(url)) && !http.isOffline();
        if (!canRetryWrite || !pause || pause >= remaining) throw error;
        remaining -= pause;
        await wait(pause);
        if (!mayRetry()) throw error;
      }
    }
  }

  async #attempt(url: string, { method, id, body, headers, read, signal }: Call, timeout?: number) {
    try {
      const init = {
        ...noStore,
        method,
        headers: { ...headers(), ...(id && { 'Idempotency-Key': id }) },
        body,
        signal,
      };
      const response = await http.send(url, init, timeout);
      const { status, headers: responseHeaders } = response;
      if (responseHeaders.get(IDEMPOTENCY_HEADER)) this.#idempotentHosts.add(hostOf(url));
      if ((status < 200 || status >= 300) && status !== 401)
        return { status, error: this._createErrorWithResponse(response) };
      const reply = await read(response);
      return reply === null ? { error: new Error(`Empty reply from ${maskAddress(url)}`) } : { reply };
    } catch (error) {
      return { error: error ?? new Error('No answer') };
    }
  }

  #handleErrors(reply: Reply, { method, isCurrent }: Call, url: string) {
    // An error about the previous user's account must not sign out the current one.
    if (isCurrent?.()) this._handleGateKeeperError(reply, url);
    // Don't log failed sign-ins: usually it's just a mistyped password.
    const isLogin = method === 'POST' && url.includes(Config.loginUserPath);
    if (reply.error && !isLogin) KVLogger.logError({ uri: url, data: reply });
  }

  _appendLocale(url: string) {
    const locale = deviceInfo.locales()[0]?.languageTag ?? 'en-US';
    return `${url}${url.includes('?') ? '&' : '?'}locale=${encodeURIComponent(locale)}`;
  }

  _headerWithAuth = (): Record<string, string> => ({
    ...Config.defaultHeaders,
    ...this._authHeader(),
  });

  _authHeader = (): Record<string, string> => (session.token ? { Authorization: `Bearer ${session.token}` } : {});

  _createErrorWithResponse(response: Response) {
    return new Error(`ERROR - Response was ${response.status} for ${maskAddress(response.url)}`);
  }

  _handleGateKeeperError(reply: Reply, url: string) {
    if (codeOf(reply.error) === Constants.SERVER_ERRORS.GATEKEEPER_DENIED_REQUEST) {
      EventEmitterManager.emit(null, Constants.EVENTS.GATEKEEPER_DENIED_REQUEST);
      report('GateKeeper Error Detected. LogOut', reply, url);
    }
    this._handleUserSuspendOrDelete(reply, url);
  }

  _handleUserSuspendOrDelete(reply: Reply, url: string) {
    const code = codeOf(reply.error);
    if (code === Constants.SERVER_ERRORS.USER_ACCOUNT_REMOVED) {
      report('GateKeeper Error Detected - User Account Deleted. LogOut', reply, url);
      accountState.logOut();
    } else if (code === Constants.SERVER_ERRORS.USER_SUSPENDED) {
      report('GateKeeper Error Detected - User Suspended. Show Modal.', reply, url);
      EventEmitterManager.emit(null, Constants.EVENTS.SHOW_USER_SUSPENDED_MODAL);
    }
  }
}

export const request = new CoreService();

const report = (event: string, data: Reply, uri: string) =>
  track(event, { data: maskSecrets(data), uri: maskAddress(uri) });
