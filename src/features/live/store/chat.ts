import { runInAction } from 'mobx';
import { ChatService } from '@/api/ChatService';
import type { ChatThread, ThreadMessage } from '@/api/routes/liveEvents';
import type { LiveEventStore } from '../LiveEventStore';
import { ProfanityUtil } from '../room/chat/ProfanityUtil';
import { TABS, type Tab } from '../rtc/ClubEventConstants';

/** A full room says more in an evening than anybody reads or a phone can hold. */
const MOST_KEPT = 1000;

/** What is said in the room, and shared there. */
export const chat = {
  /** The thread as the service has it; what came meanwhile and isn't in it stays. */
  take(store: LiveEventStore, thread: Pick<ChatThread, '_id' | 'messages'>) {
    const old = [...thread.messages].reverse();
    const known = new Set(old.map(({ _id }) => _id));
    const isSame = store.chatInfo.threadId === thread._id || !store.chatInfo.threadId;
    const newer = isSame ? store.chatInfo.messages.filter(({ _id }) => !known.has(_id)) : [];
    store.chatInfo = { threadId: thread._id, messages: [...newer, ...old] };
  },

  onNewMessage(store: LiveEventStore, message?: ThreadMessage) {
    const { clubEvent, chatInfo } = store;
    if (!message || !clubEvent || chatInfo.messages.some(({ _id }) => _id === message._id)) return;
    const item = message.liveChatItem;
    runInAction(() => {
      if (item?._id && !store.liveChatItems.some(({ _id }) => _id === item._id)) {
        store.showPip = store.activeTab === TABS.CHAT;
        store.updateClubEventData({ liveChatItems: [...(clubEvent.liveChatItems ?? []), item] });
        if (store.showPip) store.newAttachmentIds = [...store.newAttachmentIds, item._id];
      }
      store.chatInfo = { ...chatInfo, messages: [message, ...chatInfo.messages.slice(0, MOST_KEPT - 1)] };
    });
  },

  /** The mark on the tab goes as it is opened; what is new there stays marked until the user is back in the chat. */
  setActiveTab(store: LiveEventStore, tab: Tab) {
    if (tab === TABS.ATTACHMENTS) store.showPip = false;
    else store.newAttachmentIds = [];
    store.activeTab = tab;
  },

  /** Gives the service's reply, or nothing when the message wasn't taken. It shows once it comes back over the hub. */
  async sendChatMessage(store: LiveEventStore, text: string, itemInfoId?: string) {
    const { cleanText } = await ProfanityUtil.replaceProfaneWords(text);
    try {
      return await ChatService.postMessageV2(store.chatInfo.threadId, cleanText, itemInfoId);
    } catch {
      return undefined;
    }
  },
};
