import * as Notifications from 'expo-notifications';
import * as TaskManager from 'expo-task-manager';
import { AppState } from 'react-native';
import { push } from './push';
import type { PushNote } from './pushNote';

const notes: PushNote[] = [];
const define = jest.spyOn(TaskManager, 'defineTask').mockImplementation(() => {});
push.configure({ onNotification: async (note) => void notes.push(note) });

/** Delivers a notification. The background task always receives it, the listener only in the foreground. */
async function arrive(state: 'active' | 'background', words: { title: string } | null) {
  notes.length = 0;
  AppState.currentState = state;
  const data = { bgPayload: '{}' };
  if (state === 'active') {
    const [heard] = jest.mocked(Notifications.addNotificationReceivedListener).mock.calls[0]!;
    const request = { identifier: '1', content: { ...words, data }, trigger: { type: 'push' } };
    heard({ date: 0, request } as unknown as Notifications.Notification);
  }
  const task = define.mock.calls[0]![1] as (body: object) => Promise<unknown>;
  await task({ data: { notification: words, data } });
  return notes.map(({ title, foreground, data: given }) => [title, foreground, given?.bgPayload]);
}

test.each([
  ['active', null],
  ['active', { title: 'Ben' }],
  ['background', null],
  ['background', { title: 'Ben' }],
] as const)('handles a notification only once (app state: %s, text: %p)', async (state, words) => {
  expect(await arrive(state, words)).toEqual([[words?.title, state === 'active', '{}']]);
});

test('reports the tap that starts the app only once', async () => {
  notes.length = 0;
  const [tapped] = jest.mocked(Notifications.addNotificationResponseReceivedListener).mock.calls[0]!;
  const answer = (identifier: string) =>
    ({
      notification: { request: { identifier, content: {}, trigger: { type: 'push' } } },
    }) as Notifications.NotificationResponse;
  jest.mocked(Notifications.getLastNotificationResponse).mockReturnValueOnce(answer('first'));
  tapped(answer('first'));
  expect(await push.getLaunchNotification()).toMatchObject({ userInteraction: true, contentAvailable: false });
  tapped(answer('first'));
  expect(notes).toEqual([]);
  tapped(answer('second'));
  expect(notes).toHaveLength(1);
});
