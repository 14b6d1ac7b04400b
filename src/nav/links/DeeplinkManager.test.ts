import { ItemService } from '@/api/ItemService';
import { Constants } from '@/core/Constants';
import { deliverLink } from '@/platform/linkListeners';
import { links } from '@/platform/links';
import { phase } from '@/session/phase';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { isLinkPending, openLink } from '../openLink';
import { appLinks } from './appLinks';
import { DeeplinkManager } from './DeeplinkManager';

const open = jest.spyOn(links, 'open').mockResolvedValue(true);
const opened = () => open.mock.calls.map(([link]) => link.split('://')[1]);

jest.useFakeTimers();
beforeEach(() => {
  DeeplinkManager.reset();
  open.mockClear();
  processState.sessionStarted = false;
  phase.enter('loading');
});

test('holds the first link until the session begins, and ignores later ones until sign-out', () => {
  DeeplinkManager.setInitialDeeplink('saves');
  DeeplinkManager.setInitialDeeplink('inbox');
  expect(opened()).toEqual([]);
  DeeplinkManager.launchInitialDeeplink();
  expect([opened(), DeeplinkManager.wasAppLaunchedFromDeeplink()]).toEqual([['saves'], true]);
  DeeplinkManager.reset();
  processState.sessionStarted = true;
  DeeplinkManager.setInitialDeeplink('inbox');
  expect(opened()).toEqual(['saves', 'inbox']);
});

test('prefers a link that was opened while the app was loading', () => {
  DeeplinkManager.setInitialDeeplink('saves');
  openLink(appLinks.asAppLink('inbox'));
  DeeplinkManager.launchInitialDeeplink();
  expect(opened()).toEqual([]);
});

test('never opens links to other sites at startup', () => {
  for (const link of ['https://elsewhere.example/item/books/1', 'elsewhere.com'])
    DeeplinkManager.setInitialDeeplink(link);
  DeeplinkManager.launchInitialDeeplink();
  expect([open.mock.calls, DeeplinkManager.wasAppLaunchedFromDeeplink()]).toEqual([[], false]);
});

test("doesn't open a campaign's test link", () => {
  DeeplinkManager.setInitialDeeplink('today?afmock=1');
  expect(DeeplinkManager.wasAppLaunchedFromDeeplink()).toBe(false);
  expect(processState.appsflyerAttributionMock).toEqual({
    media_source: 'arcadeappdownload',
    campaign: 'arcadeappdownload',
  });
});

test('waits until the user has signed in before saving the item that a web link refers to', async () => {
  const find = jest.spyOn(ItemService, 'getItemByThirdPartyId').mockImplementation(() => {});
  await DeeplinkManager.setup(() => {});
  deliverLink(`${Constants.KORVANTA_SITE}/addtomysaves/books/1`);
  expect(find).not.toHaveBeenCalled();
  session.begin('token');
  session.setUser({ _id: 'ann' });
  DeeplinkManager.openPending();
  expect(find).toHaveBeenCalledTimes(1);
});

test('keeps a link that opens between the server ending the session and the sign-out', async () => {
  await DeeplinkManager.setup(() => {});
  DeeplinkManager.keepRecentLink();
  deliverLink(appLinks.asAppLink('friends'));
  DeeplinkManager.reset();
  expect(isLinkPending()).toBe(true);
});

test("opens the link of a new window, but doesn't reopen an old one", async () => {
  const initial = jest.spyOn(links, 'getInitialURL').mockResolvedValue(appLinks.asAppLink('saves'));
  await DeeplinkManager.setup(() => {});
  await DeeplinkManager.followNewWindow();
  expect(isLinkPending()).toBe(false);
  initial.mockResolvedValue(appLinks.asAppLink('inbox'));
  await DeeplinkManager.followNewWindow();
  expect(isLinkPending()).toBe(true);
});
