import { askEvents } from '@/analytics/events/asks';
import { itemEvents } from '@/analytics/events/items';
import { listEvents } from '@/analytics/events/lists';
import { FileService } from '@/api/FileService';
import { ListService } from '@/api/ListService';
import { UserService } from '@/api/UserService';
import { shareDiscussion } from '@/features/items/components/menus/shareDiscussion';
import { AskHelper } from '@/index/AskHelper';
import { ItemHelper } from '@/index/ItemHelper';
import { ListHelper } from '@/index/ListHelper';
import * as navigation from '@/nav/navigationRef';
import type { RouteParams } from '@/nav/params';
import { capture } from '@/platform/capture';
import { dialogs } from '@/platform/dialogs';
import { uploadCard } from './cardPicture';
import { systemSheet } from './systemSheet';

const item = { thirdPartyId: '1', categories: ['Books'] };
const list = { _id: 'l', title: 'Ten', categories: ['Books'] };
const club = { _id: 'g', name: 'Porch Readers', isPrivate: true };
const ask = { _id: 'a', askText: 'What?', categories: ['Books'] };

const settled = () => new Promise((resolve) => setTimeout(resolve, 0));

test.each([
  ['item', itemEvents, 'sharedItem', (): void => ItemHelper.showShareSheet({ item }), 2],
  ['list', listEvents, 'sharedList', (): void => ListHelper.shareListActionSheet(list), 2],
  ['ask', askEvents, 'sharedAsk', (): void => AskHelper.shareAskActionSheet(ask), 1],
  [
    'item that is reported already',
    itemEvents,
    'sharedItem',
    (): void => systemSheet.item({ item, isReported: true }),
    0,
  ],
] as const)(
  'reports a share to analytics unless that has already happened, and shows an alert if the share sheet fails (%s)',
  async (_name, table, event, share, times) => {
    const sheet = jest.spyOn(dialogs, 'share');
    const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
    const report = jest.spyOn(table as unknown as Record<string, () => void>, event).mockImplementation(() => {});
    sheet.mockResolvedValueOnce(false).mockResolvedValueOnce(true).mockRejectedValueOnce(new Error('No sheet'));
    for (let count = 0; count < 3; count++) {
      share();
      await settled();
    }
    expect(report).toHaveBeenCalledTimes(times);
    expect(alert).toHaveBeenCalledTimes(1);
    alert.mockClear();
    report.mockClear();
  },
);

test('sends a list to the selected followers once the picker has closed, and can retry', () => {
  const push = jest.spyOn(navigation, 'push').mockImplementation(() => {});
  const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  jest.spyOn(UserService, 'getFollowers').mockImplementation((_id, done) => done(null, [{ _id: 'ben' }]));
  const send = jest.spyOn(ListService, 'sendToFollowers').mockImplementation((_id, _ids, done) => done('Not now.'));
  ListHelper.sendListToFollowers('l', 'Lists');
  const { onSelected, onClosed } = push.mock.calls[0]![1] as RouteParams['AddPeople'];
  onSelected!([{ _id: 'ben' }]);
  onSelected!([{ _id: 'ben' }, { _id: 'dora' }]);
  expect(send).not.toHaveBeenCalled();
  onClosed!();
  const buttons = alert.mock.calls.at(-1)![2]!;
  buttons.find(({ text }) => text === 'Try again')!.onPress!();
  expect(send.mock.calls.map(([, ids]) => ids)).toEqual([
    ['ben', 'dora'],
    ['ben', 'dora'],
  ]);
});

test.each([
  ['a private list', () => ListHelper.shareListRichActionSheet({ list: { ...list, isPrivate: true } }), undefined],
  ['a list in a private group', () => ListHelper.shareListRichActionSheet({ list: { ...list, club } }), { club }],
  [
    'a list in a deleted group',
    () => ListHelper.shareListRichActionSheet({ list: { ...list, club: { ...club, archived: true } } }),
    undefined,
  ],
  ['a discussion in a private group', () => shareDiscussion({ discussion: { _id: 'd', club } }), { club }],
])('sends no link to %s, which others can’t open', async (_name, share, invitation) => {
  const push = jest
    .spyOn(navigation, 'push')
    .mockClear()
    .mockImplementation(() => {});
  const alert = jest
    .spyOn(dialogs, 'alert')
    .mockClear()
    .mockImplementation(() => {});
  const sheet = jest.spyOn(dialogs, 'share').mockClear();
  await share();
  expect(push.mock.calls).toEqual(invitation ? [['CoreActionShareTray', expect.objectContaining(invitation)]] : []);
  expect(alert).toHaveBeenCalledTimes(invitation ? 0 : 1);
  expect(sheet).not.toHaveBeenCalled();
});

test('shares without a picture if its upload takes too long', async () => {
  jest.spyOn(capture, 'png').mockResolvedValue('file:///card.png');
  jest.spyOn(FileService, 'saveImageWithPromise').mockReturnValue(new Promise(() => {}));
  jest.useFakeTimers();
  const upload = uploadCard(null, 'default.jpg', 'item/Books/1');
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await upload).toBeNull();
  jest.useRealTimers();
});
