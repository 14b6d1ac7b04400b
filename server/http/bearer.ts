import type { IncomingMessage } from 'node:http';

/** Returns the token in the request's header. */
export const bearer = ({ headers }: IncomingMessage) => /^Bearer (.+)$/i.exec(headers.authorization ?? '')?.[1] ?? null;
