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

/** What all routes share. */
export interface Service {
  world: World;
  /** The address at which people reach it; pictures are named by it. */
  url: string;
  verify: Verify;
  signInTries: Tries;
  mail(mail: Mail): void;
  log(request: LoggedRequest): LoggedRequest;
  storage: Storage;
  faults: Faults;
  repeats: Repeats;
  uploads: Uploads;
  /** Pushes what happens in asks and live events. */
  hub: Hub;
  chat: ChatSocket;
  /** Closes the sockets of sessions that have ended. */
  closeEnded(): void;
  /** Gets a page of the web for its preview. */
  fetchPage: FetchPage;
  /** The access code of the share pictures and link previews. */
  elfSecret: string;
  /** The handles of those who may see how well two people's tastes match. */
  scoreViewers: string[];
}
