import { assign } from '../data/assign';
import { newId } from '../data/ids';
import { chatRecord, type ThreadRecord } from '../data/liveTypes';
import { some } from '../data/shapes';
import { type Call, type Fields, me, self, type CallToAny } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { checked, idOf, ids, needed, record, text } from '../http/read';
import { checkAdmission, findEvent, roomOf } from '../records/events';
import { chatView, findThread, makeThread, threadView } from '../records/threads';
import { isBlocked } from '../records/visible';

const MAX_TEXT_LENGTH = 2000;
/** Maximum number of earlier messages shown to users who enter a live event. */
const MAX_EARLIER_MESSAGES = 200;
const SENT = some(chatRecord.entries, ['text', 'images', 'appAttachment', 'appAttachmentType']);
const answer = (call: Call, thread: ThreadRecord) => ({ thread: threadView(call.service.world, thread) });
const found = (call: Call, id = call.params.threadId) => findThread(call.visible, id ?? '');

function owned(call: Call) {
  const thread = found(call);
  if (thread.owner !== me(call)._id) throw new Problem('Only the person who started this conversation can do this.');
  return thread;
}

const members = (call: Call, thread: ThreadRecord, change: (ids: string[]) => string[]) =>
  answer(call, assign(thread, { members: change(thread.members) }));

/** Whether a person can be added to a thread: neither they nor the user has blocked the other. */
const isReachable = (call: Call) => (id: string) => {
  const user = call.visible.users.get(id);
  return !!user && !isBlocked(user, me(call));
};

/** Pushes a message to everyone who may read it, including its author. */
function announce(call: Call, thread: ThreadRecord, message: ReturnType<typeof chatView>) {
  const { service } = call;
  const event = service.world.events.get(thread.belongsTo ?? '');
  if (event) {
    const present = service.hub.present(roomOf(event));
    const readers = present.filter((id) => !isBlocked(service.world.users.get(id) ?? null, me(call)));
    // The hub can batch messages only if they go to the whole room.
    const to = readers.length < present.length ? readers : undefined;
    service.hub.push(roomOf(event), 'newMessage', { message }, to);
  } else service.chat.push(thread.members, 'message.new', { message });
}

function write(call: Call, thread: ThreadRecord, sent: Fields) {
  const { world } = call.service;
  const { text: words = '', images = [], ...attached } = checked(sent, SENT);
  const liveChatItem = idOf(sent.liveChatItem);
  const hasItem = Boolean(liveChatItem && call.visible.titleIn(liveChatItem));
  if (!words.trim() && !hasItem && images.length === 0 && !attached.appAttachment)
    throw new Problem('The message is empty.');
  const message = world.chats.add({
    _id: newId(),
    chatThread: thread._id,
    author: me(call)._id,
    text: words.trim(),
    images,
    ...attached,
    ...(hasItem && { liveChatItem }),
    createDate: new Date().toISOString(),
  });
  thread.lastUpdateDate = message.createDate;
  const event = world.events.get(thread.belongsTo ?? '');
  if (event && hasItem && !event.liveChatItems.includes(liveChatItem))
    event.liveChatItems = [...event.liveChatItems, liveChatItem];
  const view = chatView(call.service.world, message);
  announce(call, thread, view);
  return { message: view };
}

function ownMessage(call: Call) {
  const message = call.visible.chats.get(call.params.messageId);
  if (message?.author !== me(call)._id) throw new Problem('This message is not yours.');
  return message;
}

function joinByEvent(call: Call) {
  const { world } = call.service;
  const event = findEvent(call.visible, call.params.belongsToId ?? '');
  // The app sends this request at the same time as the one to join the event, so the user may not have joined yet.
  checkAdmission(world, event, me(call));
  const known = world.threadsByEvent.get(event._id)[0];
  const about = { belongsTo: event._id, belongsToType: 'clubevent', subject: event.name };
  const { thread } = answer(call, known ?? makeThread(world, event.owner, about));
  const messages = thread.messages.filter(
    ({ author }) => !isBlocked(world.users.get(author?._id ?? '') ?? null, me(call)),
  );
  return { thread: { ...thread, messages: messages.slice(-MAX_EARLIER_MESSAGES) } };
}

function begin(call: CallToAny<'POST createChatThreadV2Path' | 'POST createChatThreadPath'>) {
  const { world } = call.service;
  const sent = record(call.body.thread);
  const belongsTo = text(sent.belongsTo);
  const event = belongsTo && findEvent(call.visible, belongsTo);
  if (event && event.owner !== me(call)._id)
    throw new Problem('Only its owner can begin the conversation of an event.');
  const about = event ? { belongsTo, belongsToType: text(sent.belongsToType) } : {};
  return answer(
    call,
    makeThread(world, me(call)._id, {
      members: ids(sent.members).filter(isReachable(call)),
      subject: text(sent.subject),
      ...about,
    }),
  );
}

export const chats = family({
  'POST createChatThreadV2Path': begin,
  'POST createChatThreadPath': begin,
  'PUT joinChatThreadPath': joinByEvent,
  'POST chatThreadMessagesPath': (call) => write(call, found(call), record(call.body.message)),
  'POST sendChatMessagePath': (call) => {
    const sent = record(call.body.message);
    return write(call, found(call, text(sent.threadId)), sent);
  },
  'GET chatThreadsPath': (call) => {
    const { _id } = self(call);
    const own = call.visible.threadsByMember.get(_id).filter((thread) => !thread.belongsTo);
    const newest = own.sort((a, b) => b.lastUpdateDate.localeCompare(a.lastUpdateDate));
    return { threads: newest.map((thread) => threadView(call.service.world, thread)) };
  },
  'GET chatThreadPath': (call) => answer(call, found(call)),
  'PUT leaveChatThreadPath': (call) => members(call, found(call), (all) => all.filter((id) => id !== me(call)._id)),
  'PUT addChatMembersPath': (call) => {
    const added = ids(call.body.members).filter(isReachable(call));
    return members(call, found(call), (all) => [...new Set([...all, ...added])]);
  },
  'PUT chatSubjectPath': (call) =>
    answer(call, assign(found(call), { subject: needed(call.body.subject, 'The subject', 200) })),
  'DELETE archiveChatThreadPath': (call) => {
    const thread = owned(call);
    call.service.world.threads.delete(thread._id);
    return answer(call, thread);
  },
  'PUT chatMessagePath': (call) => {
    const words = needed(record(call.body.message).text, 'The message', MAX_TEXT_LENGTH);
    return { message: chatView(call.service.world, assign(ownMessage(call), { text: words })) };
  },
  'DELETE chatMessagePath': (call) => {
    const message = ownMessage(call);
    call.service.world.chats.delete(message._id);
    return { message: chatView(call.service.world, message) };
  },
});
