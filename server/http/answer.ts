import type { IncomingMessage, ServerResponse } from 'node:http';
import { answerGame } from '../arcade/answerGame';
import { answerCollector } from '../collector/answerCollector';
import { answerImport } from '../pages/answerImport';
import { pages } from '../pages/pages';
import { sharedHead } from '../pages/sharedHead';
import type { Service } from '../Service';
import { answerApi, send } from './api';
import { answerClip } from './clips';
import { answerControl, type Control } from './control';
import { answerFile } from './files';
import { answerInvitation } from './invitation';
import { isOwnPage, originOf } from './ownAddress';
import { answerPastEvent } from './pastEvent';
import { answerPixel } from './pixel';
import { Problem } from './Problem';
import { serveSite } from './site';

export interface Site {
  service: Service;
  /** Handles requests to the sign-in provider. Resolves to false for all others. */
  identity(request: IncomingMessage, response: ServerResponse): Promise<boolean>;
  site: string;
  control?: Control;
  settings: Record<string, string>;
}

/** Lets pages on another port, such as those served by the bundler, call the service. */
function allowOrigin(request: IncomingMessage, response: ServerResponse) {
  const { origin } = request.headers;
  if (!origin || !isOwnPage(request)) return;
  response.setHeader('access-control-allow-origin', origin);
  response.setHeader('access-control-allow-headers', 'authorization, content-type, extprac, idempotency-key');
  response.setHeader('access-control-expose-headers', 'writes-once');
  response.setHeader('access-control-allow-methods', 'GET, POST, PUT, DELETE');
  response.setHeader('access-control-max-age', '600');
  response.setHeader('vary', 'origin');
}

/** The app adds `webview` when it embeds a game. Other links to games open the app. */
const isGamePage = (path: string, url: URL) => /^\/games\/.+\/play$/.test(path) && url.searchParams.has('webview');

export async function answer(
  { service, identity, site, control, settings }: Site,
  request: IncomingMessage,
  response: ServerResponse,
) {
  allowOrigin(request, response);
  try {
    const url = new URL(request.url?.replace(/^\/+/, '/') ?? '/', service.url);
    const path = decodeURIComponent(url.pathname);
    if (request.method === 'OPTIONS') response.writeHead(204).end();
    else if (/^\/api(\/|$)/i.test(path) && !isOwnPage(request))
      send(response, 403, { error: { message: 'Only the app can ask this.' } });
    else if (/^\/api(\/|$)/i.test(path)) await answerApi(service, request, response, url);
    else if (control && path.startsWith('/__test/')) await answerControl(control, service, request, response, path);
    else if (control && path.startsWith('/collector/'))
      await answerCollector(control.collector, service, request, response, path);
    else if (/^\/(pictures|files|headshots)\//.test(path)) await answerFile(service, request, response, path);
    else if (path === '/games/turn' || isGamePage(path, url)) await answerGame(service, request, response, path);
    else if (path === '/goodreads-import') await answerImport(service, request, response, url);
    else if (path.startsWith('/pixels/')) answerPixel(service, response, path);
    else if (path.startsWith('/clips/')) answerClip(request, response, path);
    else if (path.startsWith('/groupinvites/'))
      answerInvitation(service, response, path, url.searchParams.has('fromApp'));
    else if (path.startsWith('/events/') && url.searchParams.has('fromApp')) answerPastEvent(service, response, path);
    else if (pages[path]) response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' }).end(pages[path]);
    else if (!(await identity(request, response)))
      serveSite(
        site,
        { WEB_HOST: originOf(request), ...settings },
        request,
        response,
        path,
        sharedHead(service, path, originOf(request)),
      );
  } catch (error) {
    const isProblem = error instanceof Problem;
    if (!isProblem && !(error instanceof URIError)) console.error(request.method, request.url, error);
    if (!response.headersSent) response.writeHead(400, { 'content-type': 'text/plain' });
    response.end(isProblem ? error.message : 'This request could not be answered.');
  }
}
