import { type Options, type RunningService, startService } from './start';

interface Reply {
  error?: { code: number; message: string };
  // oxlint-disable-next-line typescript/no-explicit-any -- tests read responses of any shape
  [field: string]: any;
}

/** Calls the service as the app does: with JSON, and with a token after signing in. */
export class TestClient {
  token = '';
  id = '';

  constructor(readonly service: RunningService) {}

  async call(method: string, path: string, body?: unknown): Promise<Reply> {
    const headers = {
      'content-type': 'application/json',
      ...(this.token && { authorization: `Bearer ${this.token}` }),
    };
    const response = await fetch(this.service.url + path, {
      method,
      headers,
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    return (await response.json()) as Reply;
  }

  get = (path: string) => this.call('GET', path);
  post = (path: string, body: unknown = {}) => this.call('POST', path, body);
  put = (path: string, body: unknown = {}) => this.call('PUT', path, body);

  async signIn(handle: string, password = 'korvanta-test') {
    const reply = await this.post('/api/users/login', { email: `${handle}@korvanta.example`, password });
    this.token = reply.authToken ?? '';
    this.id = reply.user?._id ?? '';
    return reply;
  }
}

const running: RunningService[] = [];

export async function start(options?: Options) {
  const service = await startService(options);
  running.push(service);
  return service;
}

/** Returns a client that is signed in as this user. Starts a new service unless one is given. */
export async function as(handle: string, service?: RunningService) {
  const client = new TestClient(service ?? (await start()));
  await client.signIn(handle);
  return client;
}

export const stopAll = () => Promise.all(running.splice(0).map((service) => service.stop()));
