import { Linking, Platform } from 'react-native';
import { AskService } from '@/api/AskService';
import { GroupService } from '@/api/GroupService';
import { ListService } from '@/api/ListService';
import type { RichShare } from '@/api/routes/elf';
import { dialogs } from '@/platform/dialogs';
import { files } from '@/platform/files';
import { links } from '@/platform/links';
import { otherApps } from '@/platform/otherApps';
import { permissions } from '@/platform/permissions';
import { socialShare } from '@/platform/socialShare';
import { session } from '@/session/session';
import type { ShareRequest } from './request';
import { routines } from './routines';

const open = jest.spyOn(otherApps, 'open');
const page = jest.spyOn(links, 'open');
const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});

const me = { _id: 'me', handle: 'ann' };
const item = { thirdPartyId: 9, categories: ['Movies'] };
const list = { _id: 'l1', title: 'Ten & more', categories: ['Screenplay'], owner: { _id: 'ben' } };
const ask = { _id: 'a1', askText: 'What?', categories: ['Screenplay'], owner: { _id: 'ben', firstName: 'Ben' } };
const club = { _id: 'c1', shareName: 'readers' };

beforeEach(() => {
  session.setUser(me);
  open.mockReset().mockResolvedValue(true);
  page.mockReset().mockResolvedValue(true);
  alert.mockClear();
  jest.spyOn(GroupService, 'getClubShareAsset').mockImplementation(() => {});
  const draw = ({ callback }: { callback?: (reply: { richShare: RichShare }) => void }) =>
    callback?.({ richShare: {} as RichShare });
  jest.spyOn(ListService, 'getListShareAsset').mockImplementation(draw);
  jest.spyOn(AskService, 'getAskShareAsset').mockImplementation(draw);
});

test.each<[kind: string, ShareRequest, message: RegExp]>([
  ['list', { list }, /^http\S+\/list\/Ten--more-l1$/],
  ['item', { item }, /^http\S+\/Movies\/9$/],
  ['item with a review', { item, shareWithComment: true }, /^http\S+\/Movies\/9\/me$/],
  ['ask', { ask }, /^Hi! .+\?\nhttp\S+\/ask\/What-a1$/],
  ['ended ask', { ask: { ...ask, open: false } }, /^Check out this conversation!\nhttp\S+\/ask\/What-a1$/],
  ['group', { club }, /^👋 .+\nhttp\S+\/groupinvites\/readers\/byuser\/ann$/],
  ['link', { text: { shareUrl: 'https://korvanta.example/x' } }, /^https:\/\/korvanta.example\/x$/],
])('composes the text message for a shared %s on iOS and Android', async (_kind, request, message) => {
  const callback = jest.fn();
  for (const [os, start] of [
    ['ios', 'sms:?&body='],
    ['android', 'sms:?body='],
  ] as const) {
    const platform = jest.replaceProperty(Platform, 'OS', os);
    await routines.shareToSMS({ ...request, callback });
    const address = open.mock.calls.at(-1)![0];
    expect([address.startsWith(start), decodeURIComponent(address.slice(start.length))]).toEqual([
      true,
      expect.stringMatching(message),
    ]);
    platform.restore();
  }
  expect(callback.mock.calls).toEqual([
    [null, true],
    [null, true],
  ]);
});

test.each([
  [{ list }, 'Hi! I found a great list of TV & Movies for you on Korvanta.'],
  [{ list: { ...list, owner: me } }, 'Hi! Check out this list of TV & Movies I created on Korvanta.'],
  [{ ask }, 'Hi! My Korvanta friend Ben is looking for a TV Show or Movie recommendation. Can you help?'],
  [{ ask: { ...ask, owner: me, poll: true } }, "Hi! I'm polling for a TV Show or Movie recommendation. Can you help?"],
  [{ ask: { ...ask, open: false } }, 'Check out this conversation!'],
  [{ club }, null],
])('passes the link and the text to Facebook’s share page (%#)', async (request, quote) => {
  await routines.shareToFacebook(request);
  const { searchParams } = new URL(page.mock.calls[0]![0]);
  expect([searchParams.get('quote'), searchParams.get('u')]).toEqual([quote, expect.stringMatching(/^http/)]);
});

test('shows an alert for a missing app, an unsupported kind and a missing picture', async () => {
  open.mockResolvedValue(false);
  const callback = jest.fn();
  await routines.shareToTwitter({ item, callback });
  await routines.shareToInstagramStories({ club, callback });
  await routines.shareToInstagram({ list, callback });
  expect(callback.mock.calls).toEqual(Array(3).fill([expect.anything(), null]));
  expect(alert).toHaveBeenCalledTimes(3);
});

test('opens nothing and shows no alert once the user has left', async () => {
  const callback = jest.fn();
  const browse = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  jest
    .spyOn(ListService, 'getListShareAsset')
    .mockImplementation(({ callback: draw }) => draw?.({ richShare: { vertical: 'a.png' } as RichShare }));
  await routines.shareWhatsApp({ list, callback, isWanted: () => false });
  await routines.shareToPinterest({ list, callback, isWanted: () => false });
  expect([open, browse, alert].flatMap(({ mock }) => mock.calls as unknown[])).toEqual([]);
  expect(callback).toHaveBeenCalledTimes(2);
});

test('keeps the picture until a minute after the share sheet has closed', async () => {
  jest.useFakeTimers();
  jest.spyOn(permissions, 'check').mockResolvedValue('granted');
  jest.spyOn(files, 'download').mockResolvedValue();
  const remove = jest.spyOn(files, 'remove').mockResolvedValue();
  const sheet = jest
    .spyOn(socialShare, 'picture')
    .mockImplementation(() => new Promise((close) => setTimeout(close, 10 * 60_000, true)));
  jest
    .spyOn(ListService, 'getListShareAsset')
    .mockImplementation(({ callback }) => callback?.({ richShare: { square: 'a.png' } as RichShare }));
  const shared = routines.shareToInstagram({ list });
  await jest.advanceTimersByTimeAsync(10 * 60_000);
  expect(await shared).toBe(true);
  expect(remove).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(remove).toHaveBeenCalledWith(sheet.mock.calls[0]![0]);
  jest.useRealTimers();
});
