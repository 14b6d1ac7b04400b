import type { IncomingMessage, ServerResponse } from 'node:http';
import { gzip } from 'node:zlib';
import findMyWay from 'find-my-way';
import { sharedRoutes } from '@/api/routes/sharedRoutes';
import { isOfDeletedUser, userOf } from '../accounts/sessions';
import { senderOf } from '../accounts/Tries';
import { MAX_ID_LENGTH } from '../data/shapes';
import { visibleTo } from '../records/visible';
import { openFamilies, signedInFamilies } from '../routes';
import type { LoggedRequest, Service } from '../Service';
import { bearer } from './bearer';
import { parseJson, readBody } from './body';
import type { Call, Routes } from './Call';
import { originOf, withHost } from './ownAddress';
import { CODES, Problem } from './Problem';

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';
/** A handler for any endpoint. Declare handlers with `family`, which checks their types for the specific endpoint. */
type Handler = (call: Call) => object | Promise<object>;
interface Found {
  handle: Handler;
  open: boolean;
}

const pathOf = (key: string) => sharedRoutes[key as keyof typeof sharedRoutes].replace(/\?.*$/, '');

export const answeredPaths = () =>
  [...openFamilies, ...signedInFamilies].flatMap((family) =>
    Object.keys(family).map((name) => pathOf(name.split(' ')[1] ?? '')),
  );

function buildTable() {
  const table = findMyWay({
    caseSensitive: false,
    ignoreTrailingSlash: true,
    ignoreDuplicateSlashes: true,
    maxParamLength: 2000,
  });
  const add = (families: Routes[], open: boolean) => {
    for (const [name, handle] of families.flatMap((family) => Object.entries(family as Record<string, Handler>))) {
      const [method, key] = name.split(' ') as [Method, string];
      table.on(method, pathOf(key), () => {}, { handle, open } satisfies Found);
    }
  };
  add(openFamilies, true);
  add(signedInFamilies, false);
  return table;
}

let table: ReturnType<typeof buildTable> | undefined;

/** Whether a parameter can't be an id: it is too long, or a name that every object has, such as "constructor". */
const isNoName = (param: string) => param.length > MAX_ID_LENGTH || param in Object.prototype;

const NOT_BUILT: Found = {
  open: true,
  handle: () => {
    throw new Problem('not built yet');
  },
};

/** Paths that suspended users can still request, so that they can start the app and appeal. */
const SUSPENDED_MAY = /^\/api\/(content\/appeal|beats|config|feature|streamingconfig|users\/[\da-f]{24}$)/i;

function checkUser(call: Call, open: boolean, method: string, path: string) {
  // Open routes ignore an invalid token, so that it can't prevent a new sign-in.
  if (!open && !call.user) {
    if (call.token && isOfDeletedUser(call.service.world, call.token))
      throw new Problem('This account was deleted.', CODES.removed, 401);
    if (call.token) throw new Problem('Your session has ended. Please sign in again.', CODES.denied, 401);
    throw new Problem('Please sign in first.', CODES.generic, 401);
  }
  if (call.user?.suspended && !open && !(SUSPENDED_MAY.test(path) && method !== 'DELETE')) {
    throw new Problem('Your account is suspended.', CODES.suspended);
  }
}

const MIN_COMPRESSED_LENGTH = 10_000;

export function send(response: ServerResponse, status: number, answer: object, origin = '') {
  // Some GET requests change data, so their responses must not be cached.
  const headers = { 'content-type': 'application/json; charset=utf-8', 'cache-control': 'no-store' };
  const text = withHost(JSON.stringify(answer), origin);
  if (text.length < MIN_COMPRESSED_LENGTH || !/\bgzip\b/.test(String(response.req.headers['accept-encoding']))) {
    response.writeHead(status, headers).end(text);
    return;
  }
  gzip(text, (_, packed) => response.writeHead(status, { ...headers, 'content-encoding': 'gzip' }).end(packed));
}

/** Handles a request and returns the response's status and body. Adds the user and the request's body to the log. */
async function answerOf(
  service: Service,
  request: IncomingMessage,
  url: URL,
  logged: LoggedRequest,
): Promise<[number, object]> {
  const { query } = logged;
  const method = request.method as Method;
  try {
    table ??= buildTable();
    const raw = await readBody(request);
    const body = parseJson(raw, request.headers['content-type'], originOf(request));
    logged.body = body;
    const found = table.find(method, url.pathname);
    const { handle, open } = (found?.store as Found | undefined) ?? NOT_BUILT;
    const token = bearer(request);
    const user = userOf(service.world, token);
    logged.userId = user?._id;
    const params = Object.fromEntries(Object.entries(found?.params ?? {}).map(([name, value]) => [name, value ?? '']));
    if (Object.values(params).some(isNoName)) throw new Problem('This does not exist.');
    const visible = visibleTo(service.world, user);
    const { headers } = request;
    const sender = senderOf(request);
    const call: Call = { service, params, query, body, raw, headers, sender, token, user, visible };
    checkUser(call, open, method, url.pathname);
    const id = request.headers['idempotency-key'];
    const work = () => service.storage.orUndo(() => handle(call));
    const { changeCount } = service.storage;
    let answer: object;
    try {
      answer = await (id ? service.repeats.once(user?._id, String(id), work) : work());
    } finally {
      // Save even after an error, because failed attempts to enter a code are counted. A request that only reads
      // doesn't wait for other users' changes.
      if (id || method !== 'GET' || service.storage.changeCount !== changeCount) await service.storage.saved();
    }
    return [200, answer];
  } catch (problem) {
    if (problem instanceof Problem)
      return [problem.status, { error: { code: problem.code, message: problem.message } }];
    // Respond with status 200. After most other statuses, the app would immediately retry the write, which may be half
    // done. Closed connections aren't worth logging.
    if ((problem as { code?: string }).code !== 'ECONNRESET') console.error(`${method} ${url.pathname}`, problem);
    return [200, { error: { code: CODES.generic, message: 'Something went wrong. Please try again later.' } }];
  }
}

export async function answerApi(service: Service, request: IncomingMessage, response: ServerResponse, url: URL) {
  response.setHeader('writes-once', 'true'); // lets the app retry writes whose response was lost
  const id = request.headers['idempotency-key'];
  const isDone = () => !!id && service.repeats.has(String(id));
  const fault = service.faults.take(request.method ?? '', url.pathname, isDone);
  if (fault && !fault.after && (await service.faults.isEnd(fault, response))) return;
  const logged = service.log({
    method: request.method ?? '',
    path: url.pathname,
    query: Object.fromEntries(url.searchParams),
    body: null,
    time: new Date().toISOString(),
  });
  const isRefused = fault?.status || fault?.code;
  const [status, answer] = isRefused && !fault.after ? [200, {}] : await answerOf(service, request, url, logged);
  if (fault?.after && (await service.faults.isEnd(fault, response))) return;
  if (isRefused) {
    const error = { code: fault.code ?? CODES.generic, message: fault.message ?? 'Planned by a test' };
    send(response, fault.status ?? 200, { error });
  } else if (fault?.spoil) response.end(fault.spoil(withHost(JSON.stringify(answer), originOf(request))));
  else send(response, status, answer, originOf(request));
}
