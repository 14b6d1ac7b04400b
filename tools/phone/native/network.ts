import type { HttpAnswer } from '../messages';
import { SharedObject } from './expoClasses';
import { base64Of, bytesOf, isIOS, nothing, reportFault, send } from './host';
import { runSoon } from './timers';

interface Waiting {
  resolve(answer: HttpAnswer): void;
  reject(error: Error): void;
}

const waiting = new Map<number, Waiting>();
let lastId = 0;

export function takeAnswer({ id, answer, error }: { id: number; answer?: HttpAnswer; error?: string }) {
  const request = waiting.get(id);
  waiting.delete(id);
  if (answer) request?.resolve(answer);
  else request?.reject(new Error(error));
}

const answers = new WeakMap<NativeResponse, HttpAnswer>();

class NativeResponse extends SharedObject {
  get answer() {
    return answers.get(this);
  }
  get _rawHeaders() {
    return this.answer?.headers;
  }
  get status() {
    return this.answer?.status ?? -1;
  }
  get statusText() {
    return this.answer?.statusText;
  }
  get url() {
    return this.answer?.url;
  }
  get redirected() {
    return false;
  }
  get bodyUsed() {
    return false;
  }
  async startStreaming() {
    return bytesOf(this.answer?.base64 ?? '');
  }
  cancelStreaming() {}
  async arrayBuffer() {
    return bytesOf(this.answer?.base64 ?? '').buffer;
  }
  async text() {
    return this.answer?.text;
  }
}

class NativeRequest extends SharedObject {
  constructor(readonly response: NativeResponse) {
    super();
  }

  async start(url: string, init: { method: string; headers: [string, string][] }, body?: Uint8Array | null) {
    if (body && !(body instanceof Uint8Array)) reportFault('The body of a request is no Uint8Array');
    const { method, headers } = init;
    const answer = await new Promise<HttpAnswer>((resolve, reject) => {
      const id = ++lastId;
      waiting.set(id, { resolve, reject });
      send({ type: 'http', id, url, method, headers, ...(body && { base64: base64Of(body) }) });
    });
    answers.set(this.response, answer);
    runSoon(() => this.response.emit('readyForJSFinalization'));
    return this.response;
  }

  cancel() {}
}

const listeners = { addListener: nothing, removeListeners: nothing };

export const networkModules = {
  react: {
    /**
     * Only `XMLHttpRequest` and React Native's own `fetch` use this module. The app uses Expo's `fetch`, so a request
     * here is a mistake.
     */
    Networking: {
      sendRequest: () => reportFault('A request was sent through XMLHttpRequest, which this phone does not answer'),
      abortRequest: nothing,
      clearCookies: (done: (isCleared: boolean) => void) => done(true),
      ...listeners,
    },
    WebSocketModule: {
      connect: (
        url: string,
        protocols: string[] | null,
        options: { headers?: Record<string, string> } | null,
        id: number,
      ) => send({ type: 'openSocket', id, url, protocols: protocols ?? [], headers: options?.headers }),
      send: (text: string, id: number) => send({ type: 'sendToSocket', id, text }),
      sendBinary: (base64: string, id: number) => send({ type: 'sendToSocket', id, base64 }),
      close: (_code: number, _reason: string, id: number) => send({ type: 'closeSocket', id }),
      ping: nothing,
      ...listeners,
    },
    BlobModule: {
      getConstants: () => ({ BLOB_URI_SCHEME: isIOS ? 'blob' : 'content', BLOB_URI_HOST: null }),
      addNetworkingHandler: nothing,
      addWebSocketHandler: nothing,
      removeWebSocketHandler: nothing,
      sendOverSocket: nothing,
      createFromParts: nothing,
      release: nothing,
    },
  },
  expo: {
    ExpoFetchModule: { NativeRequest, NativeResponse },
    ExpoNetwork: {
      getIpAddressAsync: async () => '192.168.0.7',
      getNetworkStateAsync: async () => ({ type: 'WIFI', isConnected: true, isInternetReachable: true }),
      isAirplaneModeEnabledAsync: async () => false,
    },
  },
};
