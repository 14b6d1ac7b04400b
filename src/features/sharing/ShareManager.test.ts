import { otherApps } from '@/platform/otherApps';
import { ShareManager } from './ShareManager';

const club = { _id: 'c' };
const list = { _id: 'l' };
const names = (options: { name: string }[]) => options.map(({ name }) => name);

beforeEach(async () => {
  ShareManager.preferredSocial = [];
  jest.spyOn(otherApps, 'canOpen').mockImplementation(async (address) => address.startsWith('whatsapp'));
  await ShareManager.checkForAvailableShareOptions();
});

test("always offers the options that need no other app, with the system's share sheet last", () => {
  expect(names(ShareManager.availableSharingOptions)).toEqual([
    'Facebook',
    'SMS',
    'Pinterest',
    'WhatsApp',
    'More Share Options',
  ]);
});

test.each<[string, Parameters<typeof ShareManager.getPrimaryShareOption>[0], picks: string[], string]>([
  ['suggests a text message for a title', { item: {} }, ['WhatsApp'], 'SMS'],
  ['suggests copying the link of an invitation', { club }, ['WhatsApp'], 'Copy link to clipboard'],
  [
    'suggests copying the link of something that was just posted',
    { item: {}, club, postedItem: true },
    [],
    'Copy link to clipboard',
  ],
  ['suggests the most used option for a list', { list }, ['SMS', 'WhatsApp', 'WhatsApp'], 'WhatsApp'],
  ['prefers the first of two equally used options', { list }, ['WhatsApp', 'SMS'], 'WhatsApp'],
  [
    'suggests the first option if the most used one is not available',
    { list },
    ['Twitter', 'Twitter', 'WhatsApp'],
    'Facebook',
  ],
])('%s', (_rule, shared, picks, expected) => {
  picks.forEach((name) => ShareManager.logPreferredSocial(name));
  const primaryOption = ShareManager.getPrimaryShareOption(shared);
  expect(primaryOption?.name).toBe(expected);
  const others = names(ShareManager.getSecondaryShareOptions({ ...shared, primaryOption }));
  expect([others.includes(expected), others.at(-1)]).toEqual([false, 'More Share Options']);
});

test('offers only options that can share an invitation', () => {
  const primaryOption = ShareManager.getPrimaryShareOption({ club });
  expect(names(ShareManager.getSecondaryShareOptions({ club, primaryOption }))).toEqual([
    'Facebook',
    'SMS',
    'WhatsApp',
    'More Share Options',
  ]);
});
