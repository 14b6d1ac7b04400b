import type { IncomingMessage, ServerResponse } from 'node:http';
import { send } from '../http/api';
import { readBody } from '../http/body';
import type { Service } from '../Service';
import type { Collector } from './Collector';

/** Receives events under "/collector/CHANNEL". Tests can make it fail or hang like any other route. */
export async function answerCollector(
  collector: Collector,
  { faults }: Pick<Service, 'faults'>,
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
) {
  const fault = faults.take(request.method ?? '', path);
  if (fault?.hang) return;
  if (fault?.delay) await new Promise((resolve) => setTimeout(resolve, fault.delay));
  if (fault?.status) return send(response, fault.status, { error: { message: 'Planned by a test' } });
  const body = JSON.parse((await readBody(request)).toString('utf8') || '{}') as { events?: unknown } | null;
  collector.take(path.split('/')[2] ?? '', body?.events);
  // Send no body: the app never reads it, and an unread body would keep the connection busy.
  return response.writeHead(204).end();
}
