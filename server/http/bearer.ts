import type { IncomingMessage } from 'node:http';

export const bearer = ({ headers }: IncomingMessage) => /^Bearer (.+)$/i.exec(headers.authorization ?? '')?.[1] ?? null;
