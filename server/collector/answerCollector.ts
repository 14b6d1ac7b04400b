import type { IncomingMessage, ServerResponse } from 'node:http';
import { send } from '../http/api';
import { readBody } from '../http/body';
import type { Service } from '../Service';
import type { Collector } from './Collector';

/** Takes what the app tells under "/collector/CHANNEL". A test can make it refuse or hang like any other route. */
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
  // Nobody reads the answer: a body would keep the browser's line to the service busy.
  return response.writeHead(204).end();
}
