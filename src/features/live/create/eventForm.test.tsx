import { act, render } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import type { Item, User } from '@/core/types';
import type { ClubsState } from '@/features/groups/ClubsState';
import { useStores } from '@/features/stores/StoreContext';
import { StoreProvider } from '@/features/stores/StoreProvider';
import * as navigationRef from '@/nav/navigationRef';
import type { RouteParams, ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { resetRecords } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { useEventForm } from './useEventForm';

const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
const push = jest.spyOn(navigationRef, 'push').mockImplementation(() => {});
const iris: User = { _id: 'iris', firstName: 'Iris' };
const book = (itemInfoId?: string): Item => ({ title: 'Dune', thirdPartyId: 7, categories: ['Books'], itemInfoId });
const tomorrow = new Date(Date.now() + 86_400_000);

function openForm(params: RouteParams['CreateClubEvent'] = {}) {
  const route = { key: 'k', name: 'CreateClubEventModal', params: { club: { _id: 'c' }, category: 'Book', ...params } };
  const props = { navigation: {}, route } as unknown as ScreenProps<'CreateClubEventModal'>;
  const held = {} as { current: { form: ReturnType<typeof useEventForm>; clubs: ClubsState } };
  const Page = observer(function Page() {
    held.current = { form: useEventForm(props), clubs: useStores().clubsState };
    return null;
  });
  render(<Page />, { wrapper: StoreProvider });
  return held;
}
const choose = async (items: Item[], held: ReturnType<typeof openForm>) => {
  held.current.form.attachItems();
  const { onItemSelectionFinished } = push.mock.lastCall![1] as RouteParams['ItemSelection'];
  await act(async () => {
    onItemSelectionFinished!(items);
    await settled();
  });
};
const sentOn = () => (push.mock.lastCall![1] as RouteParams['ClubEventPreview']).eventData;

beforeEach(() => {
  jest.clearAllMocks();
  resetRecords();
  session.begin('token');
  session.setUser({ _id: 'ann' });
});

test("requires a title, leaves out the previous event's speakers, and sets the end to three hours after the start", () => {
  const held = openForm({ club: { _id: 'other' } });
  act(() => held.current.clubs.handleFeaturedSpeakers(iris));
  const next = openForm();
  expect(next.current.form.speakers).toEqual([]);
  const can = (name: string) => {
    act(() => next.current.form.setName(name));
    return next.current.form.canContinue;
  };
  expect([next.current.form.canContinue, can('  '), can('a'), can('')]).toEqual([false, false, true, false]);

  act(() => next.current.form.setName('Late'));
  act(() => next.current.form.setDate(new Date(2040, 2, 5, 22, 30)));
  next.current.form.openPreview();
  expect(sentOn()).toMatchObject({ name: 'Late', club: 'c', endTime: new Date(2040, 2, 6, 1, 30), attachments: [] });
  expect(sentOn()).not.toHaveProperty('_id');

  push.mockClear();
  act(() => next.current.form.setDate(new Date(2020, 1, 1)));
  next.current.form.openPreview();
  act(() => next.current.form.setDate(new Date(Date.now() - 3_600_000)));
  next.current.form.openPreview();
  expect([push.mock.calls.length, alert.mock.calls.length]).toEqual([0, 2]);
});

test('restores an unfinished event with its items, speakers and date, but not a date that has passed', async () => {
  const held = openForm();
  act(() => held.current.form.setDate(tomorrow));
  act(() => held.current.clubs.handleFeaturedSpeakers(iris));
  await choose([book('known')], held);
  act(() => held.current.form.setName('Tea'));
  const { form } = openForm().current;
  expect(form).toMatchObject({ name: 'Tea', date: tomorrow, speakers: [iris], attachments: [{ data: book('known') }] });
  act(() => held.current.form.setDate(new Date(2020, 1, 1)));
  expect(openForm().current.form.date.getFullYear()).toBeGreaterThan(2020);
});

test('stores selected items that are not on the server yet, and removes those that it rejects', async () => {
  const held = openForm();
  act(() => held.current.form.setName('Dune'));
  const asked = fakeServer({ item: { ...book('new'), _id: 'i' } }, { error: { code: 1000, message: 'No.' } });
  await choose([book('known'), book(), { ...book(), title: 'Emma', thirdPartyId: 8 }], held);
  expect(asked).toHaveLength(2);
  expect(alert.mock.calls[0]![1]).toContain('Emma');
  held.current.form.openPreview();
  expect(sentOn()).toMatchObject({ attachments: ['known', 'new'], attachmentType: 'iteminfo' });
});

test('fills in the fields of an edited event, and can continue once something has changed', () => {
  const event = { _id: 'e', name: 'Tea', startTime: tomorrow.toISOString(), featuredSpeakers: [iris] };
  const held = openForm({ clubEvent: event });
  expect([held.current.form.speakers.map(({ _id }) => _id), held.current.form.canContinue]).toEqual([['iris'], false]);
  act(() => held.current.clubs.handleFeaturedSpeakers(iris));
  expect(held.current.form.canContinue).toBe(true);

  const stored = { ...book(), id: 'info' };
  const other = openForm({ clubEvent: { ...event, attachments: [stored] } });
  expect(other.current.form.canContinue).toBe(true); // even without changes, because the next page offers covers
  other.current.form.openPreview();
  expect(sentOn()).toMatchObject({ _id: 'e', startTime: tomorrow, attachments: ['info'], featuredSpeakers: ['iris'] });
});

test('tells which fields of an event the user has edited, even if its record is updated in the meantime', () => {
  const event = { _id: 'e', name: 'Tea', startTime: tomorrow.toISOString(), attachments: [{ ...book(), id: 'info' }] };
  const held = openForm({ clubEvent: event });
  Object.assign(event, { name: 'Tea at eight', startTime: new Date(tomorrow.getTime() + 3_600_000).toISOString() });
  act(() => held.current.form.setDescription('Bring a chair.'));
  const changes = () => {
    held.current.form.openPreview();
    return (push.mock.lastCall![1] as RouteParams['ClubEventPreview']).changes;
  };
  expect(changes()).toEqual({ description: 'Bring a chair.' });
  act(() => held.current.form.detach(0));
  act(() => held.current.form.setDate(new Date(2040, 2, 5, 22)));
  expect(changes()).toEqual({
    description: 'Bring a chair.',
    attachments: [],
    startTime: new Date(2040, 2, 5, 22),
    endTime: new Date(2040, 2, 6, 1),
  });
});
