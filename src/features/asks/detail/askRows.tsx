import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ComposeEvent } from '@/core/events';
import type { Ask, Suggestion as SuggestionRecord } from '@/core/types';
import { CardCommentSection } from '@/features/comments/components/CardCommentSection';
import { push } from '@/nav/navigationRef';
import { AdvertisementManager } from '@/ui/adverts/AdvertisementManager';
import { AdViews } from '@/ui/adverts/AdViews';
import { Columns } from '@/ui/theme/columns';
import { Suggestion } from '../components/Suggestion';
import { SuggestionCommentCard } from '../components/SuggestionCommentCard';
import { ASK_COMMENTS } from '../store/commentedSuggestions';

interface Around {
  composeEventName: ComposeEvent;
  origin: string;
  /** Id of the comment that the user has opened from a link or notification. */
  showCommentId?: string;
}

/**
 * Returns the row renderers of an ask's two lists. They are stable, so that a vote on a suggestion re-renders only its
 * row.
 */
export function useAskRows(ask: Ask, { composeEventName, origin, showCommentId }: Around) {
  return useMemo(
    () => ({
      suggestion: (suggestion: SuggestionRecord & { type?: string }) => (
        <View style={styles.row}>
          {suggestion.type === 'pixelAdView' ? (
            <AdViews.PixelAdView
              adUnitID={AdvertisementManager.getPixelAdIdFor('COMMUNITY_ASK_DETAIL_FEED', ask.categories?.[0])}
            />
          ) : (
            <Suggestion {...{ ask, suggestion, composeEventName, origin }} />
          )}
        </View>
      ),
      commented: (row: { _id: string }) => (
        <View style={styles.row}>
          {row._id === ASK_COMMENTS._id ? (
            <View style={styles.own}>
              <CardCommentSection
                item={ask}
                type="ask"
                {...{ composeEventName, origin, showCommentId }}
                onPress={() => push('Comments', { ask: { ...ask }, origin })}
              />
            </View>
          ) : (
            <SuggestionCommentCard suggestion={row} {...{ ask, composeEventName, origin, showCommentId }} />
          )}
        </View>
      ),
    }),
    [ask, composeEventName, origin, showCommentId],
  );
}

const styles = StyleSheet.create({
  row: Columns.reading,
  own: { padding: 16 },
});
