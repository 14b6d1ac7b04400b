import type { IncomingMessage, ServerResponse } from 'node:http';
import { TextHelper } from '@/core/TextHelper';
import { userOf } from '../accounts/sessions';
import { loginCodes } from '../accounts/Tickets';
import { catalog } from '../catalog/catalog';
import { readBody } from '../http/body';
import { itemsOf } from '../records/items';
import { newItem } from '../records/newItem';
import { newList } from '../records/newList';
import type { Service } from '../Service';
import { page } from './pages';

const FROM = 'goodreads';
const TITLE = 'Import your books';

/**
 * Simulates an import from an external service: adds up to three books that the user doesn't have, and a list of them.
 */
function importBooks(service: Service, userId: string) {
  const { world } = service;
  const known = new Set(itemsOf(world, userId).map(({ thirdPartyId }) => String(thirdPartyId)));
  const books = catalog.in('Books').filter(({ thirdPartyId }) => !known.has(String(thirdPartyId)));
  const now = new Date().toISOString();
  const items = books.slice(0, 3).map(({ categories, thirdPartyId, thirdPartyProvider }, at) => {
    const marks = at ? { doneIt: true, doneItDate: now } : { bookmarked: true };
    const dates = { actionDate: now, myStuffCreateDate: now, myStuffLastUpdateDate: now };
    const about = { userId, categories, thirdPartyId, thirdPartyProvider, migratedFrom: FROM };
    return world.items.add(newItem({ ...about, ...marks, ...dates }));
  });
  if (items.length) {
    const title = 'From my Goodreads library';
    const list = {
      title,
      owner: userId,
      categories: ['Books'],
      items: items.map(({ _id }) => _id),
      migratedFrom: FROM,
    };
    world.lists.add(newList(list));
  }
  return items.length;
}

export async function answerImport(service: Service, request: IncomingMessage, response: ServerResponse, url: URL) {
  const isSent = request.method === 'POST';
  const sent = isSent ? new URLSearchParams((await readBody(request)).toString('utf8')) : url.searchParams;
  const code = sent.get('code') ?? '';
  const userId = userOf(service.world, loginCodes.find(code) ?? null)?._id;
  const show = (...paragraphs: string[]) =>
    response
      .writeHead(200, { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' })
      .end(page(TITLE, ...paragraphs));

  if (!userId) return show('Please open this page from My Stuff in the app, so that we know whose books these are.');
  if (isSent) {
    const count = importBooks(service, userId);
    await service.storage.saved();
    return show(
      count
        ? `${count === 1 ? '1 book is' : `${count} books are`} in My Stuff now.`
        : 'You have all of these books already.',
      'Go back to the app to see them.',
    );
  }
  const { escapeHtml } = TextHelper;
  return show(
    `The books will be added to the account of <b>${escapeHtml(sent.get('email') || 'the app’s user')}</b>.`,
    'This is the local Korvanta service: in place of a real library it brings three books and a list.',
    `<form method="post"><input type="hidden" name="code" value="${escapeHtml(code)}"><button>Import my library</button></form>`,
  );
}
