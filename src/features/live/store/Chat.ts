import { makeAutoObservable } from 'mobx';
import { ChatService } from '@/api/ChatService';
import type { ChatThread, ThreadMessage } from '@/api/routes/liveEvents';
import { UserManager } from '@/records/UserManager';
import { ProfanityUtil } from '../room/chat/ProfanityUtil';
import { TABS, type Tab } from '../rtc/ClubEventConstants';
import type { CurrentEvent } from './CurrentEvent';

/** Limits memory use, because a busy event's chat can grow very long. */
const MAX_MESSAGES = 1000;

export class Chat {
  /** `messages` is sorted from newest to oldest. */
  chatInfo: { threadId?: string; messages: ThreadMessage[] } = { messages: [] };
  activeTab: Tab = TABS.CHAT;
  /** Shows a dot on the attachments tab. Set when an item is shared while the chat tab is open. */
  showPip = false;
  newAttachmentIds: string[] = [];

  constructor(private readonly current: CurrentEvent) {
    makeAutoObservable<this, 'current'>(this, { current: false }, { deep: false, autoBind: true });
  }

  reset() {
    this.chatInfo = { messages: [] };
    this.activeTab = TABS.CHAT;
    this.showPip = false;
    this.newAttachmentIds = [];
  }

  get shownMessages() {
    return this.chatInfo.messages.filter(({ author }) => !UserManager.hasBlocked(author?._id ?? ''));
  }

  /** Displays the server's latest messages, plus any newer ones that have already arrived. */
  setThread(thread: Pick<ChatThread, '_id' | 'messages'>) {
    const sent = [...thread.messages].reverse();
    const known = new Set(sent.map(({ _id }) => _id));
    const sentUntil = sent[0]?.createDate ?? '';
    const isNewer = ({ _id, createDate = '' }: ThreadMessage) => !known.has(_id) && createDate >= sentUntil;
    const isSame = this.chatInfo.threadId === thread._id || !this.chatInfo.threadId;
    const newer = isSame ? this.chatInfo.messages.filter(isNewer) : [];
    this.chatInfo = { threadId: thread._id, messages: [...newer, ...sent] };
  }

  addMessage(message?: ThreadMessage) {
    const { messages } = this.chatInfo;
    const { clubEvent } = this.current;
    if (!message || !clubEvent || messages.some(({ _id }) => _id === message._id)) return;
    const item = message.liveChatItem;
    const { liveChatItems = [] } = clubEvent;
    if (item?._id && !liveChatItems.some(({ _id }) => _id === item._id)) {
      this.current.updateClubEventData({ liveChatItems: [...liveChatItems, item] });
      this.showPip = this.activeTab === TABS.CHAT;
      if (this.showPip) this.newAttachmentIds = [...this.newAttachmentIds, item._id];
    }
    this.chatInfo = { ...this.chatInfo, messages: [message, ...messages.slice(0, MAX_MESSAGES - 1)] };
  }

  /** Opens a tab. New items stay marked on the attachments tab until the user returns to the chat. */
  setActiveTab(tab: Tab) {
    if (tab === TABS.ATTACHMENTS) this.showPip = false;
    else this.newAttachmentIds = [];
    this.activeTab = tab;
  }

  /**
   * Resolves to the response, or to undefined on failure. The message is displayed once the server sends it to everyone
   * in the event.
   */
  async sendChatMessage(text: string, itemInfoId?: string) {
    const { cleanText } = await ProfanityUtil.replaceProfaneWords(text);
    try {
      return await ChatService.postMessageV2(this.chatInfo.threadId, cleanText, itemInfoId);
    } catch {
      return undefined;
    }
  }
}
