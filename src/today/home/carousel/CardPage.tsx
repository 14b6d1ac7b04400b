import { memo, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { CardFor, type CardProps } from '../../cards/cardFor';

interface Props extends CardProps {
  top: number;
  height: number;
}

/** One card on its page. A card that can't be drawn takes no other down. */
export const CardPage = memo(function CardPage({ top, height, ...card }: Props) {
  return (
    <View style={[styles.page, { top, height }]} aria-hidden={!card.active}>
      <ErrorBoundary of={card.card}>
        <Suspense fallback={null}>
          <CardFor {...card} />
        </Suspense>
      </ErrorBoundary>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { position: 'absolute', left: 0, right: 0, justifyContent: 'center', overflow: 'hidden' },
});
