import { useState } from 'react';
import { Keyboard } from 'react-native';
import { itemEvents } from '@/analytics/events/items';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { KVLogger } from '@/core/KVLogger';
import { messageOf, NO_REASON } from '@/core/messageOf';
import type { Ask, Failure, Item, Suggestion } from '@/core/types';
import { ignoreSecondTap } from '@/platform/doubleTaps';

export interface Suggesting {
  item: Item;
  ask?: Ask;
  /** Set if the user has already voted for a suggestion of this item. */
  suggestion?: Suggestion | null;
  origin?: string;
  onSuggest?: (suggestion: Suggestion) => void;
  onSuggestError?: (error: Failure) => void;
}

/** Returns whether the user has suggested or voted for the item. Pass `answer` to the request as its callback. */
export function useSuggesting(props: Suggesting, isUpvote: boolean) {
  const { origin = 'Unknown', onSuggest, onSuggestError } = props;
  const [suggestion, setSuggestion] = useState(props.suggestion ?? null);

  function answer(error?: Failure | null, made?: Suggestion | null) {
    if (error || !made) {
      onSuggestError?.(error ?? NO_REASON);
      return KVLogger.errorAlert('Oops!', messageOf(error, 'There was an error adding your suggestion'));
    }
    ignoreSecondTap();
    setSuggestion(made);
    onSuggest?.(made);
    Keyboard.dismiss();
    itemEvents.suggestedItem({ suggestion: made, origin, isUpvote });
    if (!isUpvote) EventEmitterManager.emit(null, Constants.ASK_EVENTS.ASK_SUGGESTION_COMPLETE, made);
  }
  return { isDone: !!suggestion, answer };
}
