import { assign } from '../data/assign';
import type { MessageRecord } from '../data/types';
import { type Call, me } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { loadedMessages, messageView, notify } from '../records/messages';

function own(call: Call): MessageRecord {
  const message = call.visible.messages.get(call.params.messageId);
  if (!message) throw new Problem('This message does not exist.');
  return message;
}

const mute = (muted: boolean) => (call: Call) => ({
  message: messageView(call.visible, assign(own(call), { muted })),
});

/**
 * Marks as read the messages that the user has loaded. Older ones, and those that have arrived since the user opened
 * the inbox, stay unread.
 */
function clearNotifications(call: Call) {
  const user = me(call);
  const { newest, oldest } = loadedMessages.get(user) ?? { newest: '9999', oldest: '9999' };
  const unread = call.visible.messagesByReader.get(user._id, (message) => message.unread);
  const isNew = ({ lastUpdateDate }: MessageRecord) => lastUpdateDate > newest;
  user.notificationCounter = unread.filter(isNew).length;
  for (const message of unread) if (!isNew(message) && message.lastUpdateDate >= oldest) message.unread = false;
  return { success: true };
}

export const inbox = family({
  'GET clearNotificationsPath': clearNotifications,
  'GET clearMessageCounterPath'(call) {
    me(call).messageCounter = 0;
    return { success: true };
  },
  'POST mutePath': mute(true),
  'POST unmutePath': mute(false),
  'POST sayThanksPath': (call) => {
    const { world } = call.service;
    const message = own(call);
    const suggestion = world.suggestions.get(String(message.about).split('/')[1] ?? '');
    if (!message.acted && suggestion) {
      const about = { ask: `ask/${suggestion.parentAsk}`, suggestion: `item/${suggestion.item}` } as const;
      notify(world, { from: me(call)._id, to: message.sourceUser, action: 'misc.SAY_THANKS', about });
    }
    message.acted = true;
    return { message: messageView(call.visible, message) };
  },
});
