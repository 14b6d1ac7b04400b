import { useEffect, useRef, useState } from 'react';
import { askEvents } from '@/analytics/events/asks';
import { commentEvents } from '@/analytics/events/comments';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { messageOf } from '@/core/messageOf';
import { usePressGuard } from '@/core/pressGuard';
import type { Ask, Failure } from '@/core/types';
import { useStable } from '@/core/useStable';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import { popToTop, push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { drafts } from '@/session/drafts';

interface Question {
  text: string;
  /** Plural name of the category, such as "Books". */
  kind: string;
  categories: string[];
  mentions: string[];
  veskItUp: boolean;
}

const refuse = (title: string, error: Failure | null, fallback: string) =>
  dialogs.alert(title, messageOf(error, fallback), [{ text: 'OK' }]);

/**
 * Returns whether the draft is being sent. If another page was already sending it when this one opened, closes this
 * page once the question is posted.
 */
function useSending(draft: string, close: () => void) {
  const isSending = useStores().askStore.sending.has(draft);
  const isSentEarlier = useRef(isSending);
  const finish = useStable(close);
  useEffect(() => {
    if (isSending || !isSentEarlier.current) return;
    isSentEarlier.current = false;
    if (!drafts.get(draft)) finish();
  }, [isSending, draft, finish]);
  return isSending;
}

/** Call it in an `observer`, with the key of the page's draft. */
export function usePostAsk(
  props: ScreenProps<'CreateAsk' | 'CreateAskModal' | 'CreateAskSlideUpModal'>,
  draft: string,
) {
  const { navigation, route } = props;
  const { ask, editing, forClub, location = null } = route.params ?? {};
  const { askStore } = useStores();
  const [isPosting, setPosting] = useState(false);
  const isSending = useSending(draft, () => closeSelf({ navigation, route }));

  async function edit({ _id }: Ask, { text, mentions }: Question, onDone: () => void) {
    const { error } = await askStore.editAsk({ askId: _id, askText: text.trim(), mentions });
    if (error) return refuse('Your question could not be changed', error, 'Please try again.');
    onDone();
    route.params?.onAskEdit?.();
    closeSelf({ navigation, route });
  }

  async function create({ text, kind, ...question }: Question) {
    const networkType = 'korvanta';
    const body = { ...question, askText: text.trim(), networkType };
    if (forClub) {
      // The group's page sends the request and reports errors.
      EventEmitterManager.emit(null, Constants.EVENTS.SUBMIT_CLUB_ASK, body);
      return closeSelf({ navigation, route });
    }
    const { error, ask: made } = await askStore.createAsk(body);
    if (!made) return refuse('Problem creating Ask', error, 'Please try again.');
    const { veskItUp } = question;
    askEvents.openedAsk({ ask: made, origin: location, sublocation: kind, QSource: 'OwnQ', networkType, veskItUp });
    commentEvents.parseTextAndTrackTagCreation(made.hashtags, location);
    // Don't interrupt users who have opened another page in the meantime.
    if (!navigation.isFocused()) return closeSelf({ navigation, route });
    popToTop();
    push('AskDetail', { askId: made._id, showShareModal: true, origin: 'Create Ask' });
  }

  const post = usePressGuard(async (question: Question, onDone: () => void) => {
    const isEdit = !!editing && !!ask;
    if (!question.text.trim()) {
      if (!isEdit) return refuse('Problem creating Ask', null, 'Please enter a valid question.');
      const hint = 'Providing details will help you get better recommendations.';
      return dialogs.alert('DETAILS MISSING', hint, [{ text: 'OK' }], { cancelable: false });
    }
    setPosting(true);
    await (isEdit ? edit(ask, question, onDone) : create(question));
    setPosting(false);
  }, 1000);

  return { isPosting: isPosting || isSending, post };
}
