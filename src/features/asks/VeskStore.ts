import { makeObservable, observable, runInAction } from 'mobx';
import { ItemService } from '@/api/ItemService';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { PagedFeed } from '@/core/PagedFeed';
import type { VeskChat } from '@/core/types';
import type { RootStore } from '@/features/stores/RootStore';
import { linkPreviews } from '@/nav/links/linkPreviews';

const PAGE_SIZE = 20;
const NO_NUMBER = '000-000-0000';
/** With this value instead of a date, the server returns the latest chats. */
const BEFORE_NOW = 'null';
const BUNDLE_URL = /\/bundles\/([^/?#]+)/;

/** Returns a chat's prompt without email headers. */
const promptOf = ({ transport, prompt = '' }: VeskChat) =>
  transport === 'EMAIL' ? (prompt.split('Body: ')[1] ?? prompt) : prompt;

/** The user's chats with Vesk, the built-in assistant. */
export class VeskStore {
  readonly chats = new PagedFeed<VeskChat>({
    keyOf: ({ transactionId }) => transactionId,
    load: (beforeDate, done) => {
      void UserService.getRecentVeskQueries(beforeDate ?? BEFORE_NOW, PAGE_SIZE).then(({ error, ellistrations }) => {
        if (error) return done(error);
        const rows = ellistrations.ellistrations.map((chat) => ({ ...chat, prompt: promptOf(chat) }));
        const { beforeDate: next, haveMore } = ellistrations.next;
        done(null, { rows, next: haveMore ? next : null });
        rows.forEach((chat) => void this.findBundle(chat));
      });
    },
  });
  /** Phone number for sending questions to Vesk by text message. */
  veskPhoneNumber: string = Constants.VESK_PHONE_NUMBER;

  constructor(readonly rootStore: RootStore) {
    makeObservable(this, { veskPhoneNumber: observable });
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
  }

  /** Keeps the current number if the request fails. */
  async fetchVeskPhoneNumber() {
    const number = await UserService.fetchVeskPhoneNumber().catch(() => null);
    if (number && number !== NO_NUMBER) runInAction(() => void (this.veskPhoneNumber = number));
  }

  reset() {
    this.chats.reset();
  }

  private async findBundle({ transactionId, response = '' }: VeskChat) {
    const urls = linkPreviews.getUrls(response) ?? [];
    const keys = new Set(urls.flatMap((url) => BUNDLE_URL.exec(url)?.[1] ?? []));
    for (const key of keys) {
      const parsedBundle = await ItemService.getBundleFromShareKey(key).catch(() => undefined);
      if (!parsedBundle) continue;
      this.chats.change((rows) =>
        rows.map((chat) => (chat.transactionId === transactionId ? { ...chat, parsedBundle } : chat)),
      );
    }
  }
}
