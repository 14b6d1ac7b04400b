import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { Reachable } from '@/platform/Reachable';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { CardFor, type CardProps } from '../../cards/cardFor';

interface Props extends CardProps {
  top: number;
  height: number;
  /**
   * Whether another card is in view. Keyboard focus then skips this card, so that users can leave the feed without
   * tabbing through all cards.
   */
  away: boolean;
}

export const CardPage = memo(function CardPage({ top, height, away, ...card }: Props) {
  return (
    <Reachable isPage covered={away} aria-hidden={!card.active} style={[styles.page, { top, height }]}>
      <ErrorBoundary of={card.card}>
        <CardFor {...card} />
      </ErrorBoundary>
    </Reachable>
  );
});

const styles = StyleSheet.create({
  page: { position: 'absolute', left: 0, right: 0, justifyContent: 'center', overflow: 'hidden' },
});
