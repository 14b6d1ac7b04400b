import type { IncomingMessage } from 'node:http';

/** The token that a request brings in its header. */
export const bearer = ({ headers }: IncomingMessage) => /^Bearer (.+)$/i.exec(headers.authorization ?? '')?.[1] ?? null;
