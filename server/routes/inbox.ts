import { assign } from '../data/assign';
import type { MessageRecord } from '../data/types';
import { type Call, me } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { messageView, notify } from '../records/messages';

function own(call: Call): MessageRecord {
  const message = call.visible.messages.get(call.params.messageId);
  if (!message) throw new Problem('This message does not exist.');
  return message;
}

const mute = (muted: boolean) => (call: Call) => ({
  message: messageView(call.visible, assign(own(call), { muted })),
});

const clear = (counter: 'notificationCounter' | 'messageCounter') => (call: Call) => {
  me(call)[counter] = 0;
  return { success: true };
};

/** The inbox's counters and what its rows can do. */
export const inbox = family({
  'GET clearNotificationsPath': clear('notificationCounter'),
  'GET clearMessageCounterPath': clear('messageCounter'),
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
