import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { itemEvents } from '@/analytics/events/items';
import type { Ask, Suggestion } from '@/core/types';
import { AddButton } from '@/features/items/components/add/AddButton';
import { hasVoted } from '@/records/knownPeople';

export interface Voting {
  ask: Ask;
  suggestion: Suggestion;
  origin?: string;
  /** Called with the server's version of the suggestion after a vote. */
  suggestionDidUpdate?(suggestion: Suggestion): void;
}

export function VoteButton({ style, ...props }: Voting & { style?: StyleProp<ViewStyle> }) {
  const { ask, suggestion, origin, suggestionDidUpdate } = props;
  if (!suggestion.itemInfo) return null;
  return (
    <AddButton
      ask={ask}
      suggestion={suggestion}
      item={suggestion.itemInfo}
      isUpvote
      showCount
      style={[styles.round, style]}
      onSuggest={(error, changed) => {
        if (error || !changed) return;
        suggestionDidUpdate?.(changed);
        if (hasVoted(changed)) itemEvents.suggestedItem({ suggestion: changed, origin, isUpvote: true });
      }}
    />
  );
}

const styles = StyleSheet.create({ round: { width: 40, height: 40, borderRadius: 20, marginRight: 0 } });
