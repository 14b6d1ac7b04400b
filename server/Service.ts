import type { Verify } from './accounts/providers';
import type { Tries } from './accounts/Tries';
import type { Storage } from './data/Storage';
import type { Uploads } from './data/Uploads';
import type { World } from './data/World';
import type { Faults } from './http/Faults';
import type { Repeats } from './http/Repeats';
import type { ChatSocket } from './live/ChatSocket';
import type { Hub } from './live/Hub';
import type { FetchPage } from './previews/fetchPage';

export interface Mail {
  to: string;
  subject: string;
  text: string;
  code?: string;
}

export interface LoggedRequest {
  method: string;
  path: string;
  query: Record<string, string>;
  body: unknown;
  userId?: string;
  time: string;
}

export interface Service {
  world: World;
  /** Base URL, such as "http://127.0.0.1:4100". Empty until the service is listening. */
  url: string;
  verify: Verify;
  signInTries: Tries;
  mail(mail: Mail): void;
  log(request: LoggedRequest): LoggedRequest;
  storage: Storage;
  faults: Faults;
  repeats: Repeats;
  uploads: Uploads;
  hub: Hub;
  chat: ChatSocket;
  closeEnded(): void;
  fetchPage: FetchPage;
  /** Access code that clients need for link previews and share pictures. */
  elfSecret: string;
  /** Handles of users who may see how well another user's taste matches their own. */
  scoreViewers: string[];
}
