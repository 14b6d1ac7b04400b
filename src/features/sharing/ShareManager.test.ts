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

test("always offers what needs no app, with the system's share sheet last", () => {
  expect(names(ShareManager.availableSharingOptions)).toEqual([
    'Facebook',
    'SMS',
    'Pinterest',
    'WhatsApp',
    'More Share Options',
  ]);
});

test.each<[string, Parameters<typeof ShareManager.getPrimaryShareOption>[0], picks: string[], string]>([
  ['a title goes by text', { item: {} }, ['WhatsApp'], 'SMS'],
  ['an invitation is copied', { club }, ['WhatsApp'], 'Copy link to clipboard'],
  ['so is what was just posted', { item: {}, club, postedItem: true }, [], 'Copy link to clipboard'],
  ['a list goes where most went', { list }, ['SMS', 'WhatsApp', 'WhatsApp'], 'WhatsApp'],
  ['the first of two equals wins', { list }, ['WhatsApp', 'SMS'], 'WhatsApp'],
  ['only the favorite is looked for', { list }, ['Twitter', 'Twitter', 'WhatsApp'], 'Facebook'],
])('%s', (_rule, shared, picks, expected) => {
  picks.forEach((name) => ShareManager.logPreferredSocial(name));
  const primaryOption = ShareManager.getPrimaryShareOption(shared);
  expect(primaryOption?.name).toBe(expected);
  const others = names(ShareManager.getSecondaryShareOptions({ ...shared, primaryOption }));
  expect([others.includes(expected), others.at(-1)]).toEqual([false, 'More Share Options']);
});

test("offers no network that can't share an invitation", () => {
  const primaryOption = ShareManager.getPrimaryShareOption({ club });
  expect(names(ShareManager.getSecondaryShareOptions({ club, primaryOption }))).toEqual([
    'Facebook',
    'SMS',
    'WhatsApp',
    'More Share Options',
  ]);
});
