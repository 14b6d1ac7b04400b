import { Device } from '@/core/Device';
import type { PushNote } from '@/platform/pushNote';
import { appLinkOf } from './appLinkOf';
import { ownProps } from './userProps';

type Fields = Record<string, unknown>;

const record = (value: unknown) => (typeof value === 'object' && value !== null ? (value as Fields) : undefined);
const has = (name: string, ...places: (Fields | undefined)[]) => places.some((place) => place?.[name] !== undefined);

/** Returns the part of a notification that contains its text. Each push service stores it in a different field. */
function alertOf(note: Fields, data?: Fields): Fields {
  const aps = record(record(data?.aps)?.alert);
  const others = [data?.alert, note._alert, note.userInfo, data, note._data, note.message];
  return aps ?? others.map(record).find(Boolean) ?? {};
}

const isFromBraze = (note: Fields) => has('ab', record(note.data), record(note._data)) || has('_ab', note);

function sourceOf(note: Fields, alert: Fields, serverSent: boolean) {
  if (alert.isLocal || note.isLocal) return 'Local';
  if (has('lp_occurrence_id', note, record(note.data), record(note._data))) return 'Leanplum';
  if (isFromBraze(note)) return 'Braze';
  return serverSent ? 'Server' : 'Unknown';
}

function wordsOf(note: Fields, alert: Fields, source: string): [title: unknown, body: unknown] {
  const [title, body] = Device.isAndroid() ? [note.title, note.message] : [alert.title, alert.body ?? note.message];
  if (title || body) return [title, body];
  const message = record(alert.message);
  if (source === 'Local') return [message?.title, message?.body];
  if (isFromBraze(note)) return [alert.t ?? note.t ?? note._alert, alert.a ?? note.a];
  return [source === 'Leanplum' ? note._alert : title, body];
}

export function notificationProps(notification: PushNote): Fields {
  try {
    const note = notification as Fields;
    const alert = alertOf(note, record(note.data));
    const serverSent = !!(Device.isAndroid() ? note : alert).isServerSent;
    const source = sourceOf(note, alert, serverSent);
    const [title, body] = wordsOf(note, alert, source);
    return {
      ...ownProps(),
      Title: title,
      Body: body,
      'App Link': appLinkOf(notification),
      'Server Sent': serverSent,
      Source: source,
    };
  } catch (error) {
    return { Error: error };
  }
}
