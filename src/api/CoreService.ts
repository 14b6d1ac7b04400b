import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { KVLogger } from '@/core/KVLogger';
import { maskAddress, maskSecrets } from '@/core/maskSecrets';
import { codeOf } from '@/core/messageOf';
import type { Failure } from '@/core/types';
import { deviceInfo } from '@/platform/deviceInfo';
import { http, unkept } from '@/platform/http';
import { randomId } from '@/platform/randomId';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { unanswered, type Unanswered } from '@/session/unanswered';
import { Config } from './Config';

/** What every call answers with: the fields of the server's reply, or the failure. */
export type Reply<T = object> = Partial<T> & { error?: Failure | null };
export type Answer<T = object> = (reply: Reply<T>) => void;

interface Call {
  method: string;
  body?: BodyInit;
  headers(): Record<string, string>;
  /** Names a write, so that the server does it once, however often it is sent. */
  id?: string;
  /** It is something that the user has done, which takes no server long. */
  isLasting?: boolean;
  read(response: Response): Promise<unknown>;
  /** Whether the session of the last try is still the present one. */
  isCurrent?(): boolean;
  /** A try has ended without a word on whether the server has done it. */
  isInDoubt?: boolean;
}

const SENDS = 3;

/** How long the next try of a write waits when the last one got no answer that could be read. */
const PAUSES = [300, 700, 1500, 3000, 5000];
/** What the user has done is sent anew when it hangs, while there is time. */
const HANGS_MS = 10_000;
const WRITE_MS = 30_000;

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** A server says with each answer that it does a write once, whatever it is sent again; others would do it twice. */
const DOES_ONCE = 'writes-once';
const hostOf = (url: string) => /^https?:\/\/[^/]+/i.exec(url)?.[0] ?? '';

/** "." and ".." in a path, escaped or not, lead to another address than the one that was meant. */
const leadsElsewhere = (url: string) => /\/(\.|%2e){1,2}(\/|$)/i.test(url.split(/[?#]/, 1)[0] ?? '');

const asJson = (response: Response): Promise<unknown> => response.json();

/** The one path by which the app talks to its server. Each call answers its caller exactly once. */
export class CoreService {
  /** The ids of new things of which the server hasn't said that they have arrived. */
  readonly #unsure = new Map<string, string>();
  /** The hosts that do a write once. */
  readonly #sureHosts = new Set<string>();

  get<T>(url: string, answer: Answer<T>): void {
    void this.#run(url, { method: 'GET', headers: this._headerWithAuth, read: asJson }, answer);
  }

  /** Answers with the body as a text. */
  getText(url: string, answer: (reply: string | { error: Failure }) => void): void {
    const read = (response: Response) => response.text();
    void this.#run(url, { method: 'GET', headers: this._headerWithAuth, read }, answer as (reply: never) => void);
  }

  put<T>(url: string, body: unknown, answer: Answer<T>): void {
    this.#write('PUT', url, JSON.stringify(body ?? {}), answer);
  }

  post<T>(url: string, body: unknown, answer: Answer<T>): void {
    this.#write('POST', url, body === undefined || body === null ? undefined : JSON.stringify(body), answer);
  }

  /**
   * Sends something new, such as a comment. When it got lost on the way, or only the answer did, the user sends the
   * same again, and there is still one. What holds a password must not lie on the device meanwhile.
   */
  create<T>(url: string, body: unknown, answer: Answer<T>, hasPassword = false): void {
    const text = JSON.stringify(body);
    const name = `${session.userId} ${url} ${text}`;
    const id = this.#unsure.get(name) ?? randomId();
    this.#unsure.set(name, id);
    const settle: Answer<T> = (reply) => {
      // A refusal may be the answer to a second try, after the first one did it.
      if (!reply.error) this.#unsure.delete(name);
      answer(reply);
    };
    const send = () => this.#write('POST', url, text, settle, id);
    if (hasPassword) send();
    else unanswered.lasting(send);
  }

  /** Sends what an earlier run left without an answer. */
  sendAgain<T>({ method, url, body, id }: Unanswered, answer: Answer<T>): void {
    this.#write(method, url, body, answer, id, true);
  }

  delete<T>(url: string, answer: Answer<T>): void {
    this.#write('DELETE', url, undefined, answer);
  }

  /** For the few addresses that change something though they are asked with GET. */
  getChanged<T>(url: string, answer: Answer<T>): void {
    this.#write('GET', url, undefined, answer);
  }

  /** Sends a form with files. The HTTP client names its content type. */
  upload<T>(url: string, form: FormData, answer: Answer<T>): void {
    void this.#run(url, { method: 'POST', body: form, headers: this._authHeader, read: asJson }, answer);
  }

  #write<T>(
    method: string,
    url: string,
    body: string | undefined,
    answer: Answer<T>,
    id = randomId(),
    isRepeat = false,
  ) {
    const isKept = unanswered.areLasting && this.#sureHosts.has(hostOf(url));
    const call = { method, id, body, isLasting: isKept || isRepeat, headers: this._headerWithAuth, read: asJson };
    if (isKept) unanswered.keep({ id, method, url, body });
    void this.#run(url, call, (reply: Reply<T>) => {
      if (isKept) unanswered.drop(id);
      answer(reply);
    });
  }

  async #run(address: string, call: Call, answer: (reply: never) => void) {
    const url = this._appendLocale(address);
    let reply: unknown;
    try {
      if (leadsElsewhere(address)) throw new Error(`Refused to send a request to ${maskAddress(address)}`);
      reply = await this.#send(url, call);
      this.#look(reply as Reply, call, url);
    } catch (error) {
      KVLogger.logError({ uri: url, error });
      reply = { error };
    }
    const error = (reply as Reply | undefined)?.error;
    // A refusal that follows may come from a server that has forgotten the first try.
    if (error && call.isInDoubt) unanswered.doubt(error);
    try {
      answer(reply as never);
    } catch (error) {
      KVLogger.logError({ uri: url, error });
    }
  }

  /**
   * Replies other than 2xx and 401 are asked for again at once, twice at most, but never in the name of the next user.
   * Transport failures are not, except those of writes that the server does once: only another answer tells whether it
   * has done them.
   */
  async #send(url: string, call: Call) {
    const mayRepeat = session.token ? session.watch() : () => true;
    const end = Date.now() + WRITE_MS;
    for (let retry = 0, lost = 0; ;) {
      call.isCurrent = session.watch();
      const { reply, status, error } = await this.#try(url, call, end);
      if (!error) return reply;
      call.isInDoubt = !!call.id;
      if (!mayRepeat()) throw error;
      if (status) {
        if (retry === SENDS - 1) throw error;
        track('Performing Retry Logic', { uri: maskAddress(url), status, retry: retry++ });
      } else {
        const pause = PAUSES[lost++];
        const mayAsk = call.id && this.#sureHosts.has(hostOf(url)) && !http.isOffline();
        if (!mayAsk || !pause || Date.now() + pause >= end) throw error;
        await wait(pause);
        if (!mayRepeat()) throw error;
      }
    }
  }

  async #try(url: string, { method, id, isLasting, body, headers, read }: Call, end: number) {
    try {
      const init = { ...unkept, method, headers: { ...headers(), ...(id && { 'Idempotency-Key': id }) }, body };
      const response = await http.send(
        url,
        init,
        id ? Math.min(isLasting ? HANGS_MS : WRITE_MS, end - Date.now()) : undefined,
      );
      const { status, headers: told } = response;
      if (told.get(DOES_ONCE)) this.#sureHosts.add(hostOf(url));
      if ((status < 200 || status >= 300) && status !== 401)
        return { status, error: this._createErrorWithResponse(response) };
      const reply = await read(response);
      return reply === null ? { error: new Error(`Empty reply from ${maskAddress(url)}`) } : { reply };
    } catch (error) {
      return { error: error ?? new Error('No answer') };
    }
  }

  #look(reply: Reply, { method, isCurrent }: Call, url: string) {
    // What is wrong with an account that has left says nothing about the one that came after it.
    if (isCurrent?.()) this._handleGateKeeperError(reply, url);
    // Failed sign-ins are the user's own affair.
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

/** What every service asks with. */
export const request = new CoreService();

const report = (event: string, data: Reply, uri: string) =>
  track(event, { data: maskSecrets(data), uri: maskAddress(uri) });
