import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Collector } from '../collector/Collector';
import type { LoggedRequest, Mail, Service } from '../Service';
import { send } from './api';
import { parseJson, readBody } from './body';
import type { Fault } from './Faults';

export interface Control {
  reset(): Promise<void>;
  requests: LoggedRequest[];
  outbox: Mail[];
  collector: Collector;
}

/** Handles the routes under "/__test", which exist only in test mode. */
export async function answerControl(
  control: Control,
  service: Service,
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
) {
  const body = parseJson(await readBody(request), 'json');
  switch (`${request.method} ${path}`) {
    case 'POST /__test/reset':
      await control.reset();
      return send(response, 200, { done: true });
    case 'GET /__test/requests':
      return send(response, 200, { requests: control.requests });
    case 'GET /__test/outbox':
      return send(response, 200, { outbox: control.outbox });
    case 'GET /__test/events':
      return send(response, 200, { events: control.collector.events });
    case 'POST /__test/fail':
      service.faults.plan(body as unknown as Fault);
      return send(response, 200, { done: true });
    default:
      return send(response, 404, { error: { message: 'There is no such control route.' } });
  }
}
