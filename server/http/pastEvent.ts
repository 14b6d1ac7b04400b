import type { ServerResponse } from 'node:http';
import { backToApp } from '../pages/pages';
import type { Service } from '../Service';

/**
 * Answers "/events/EVENT" for the phone app, which opens past events in the browser. Returns to the event's group in the
 * app, because the user may not be signed in here.
 */
export function answerPastEvent({ world }: Pick<Service, 'world'>, response: ServerResponse, path: string) {
  const event = world.events.get(path.split('/')[2] ?? '');
  // For unknown events, the app shows an error.
  response
    .writeHead(200, { 'cache-control': 'no-store', 'content-type': 'text/html; charset=utf-8' })
    .end(backToApp(`korvanta://club/all/${event?.club ?? 'unknown'}`));
}
