import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { feedEvents } from '@/analytics/events/feeds';
import { Constants } from '@/core/Constants';
import { recordOf } from '@/core/refs';
import type { Ask, Suggestion } from '@/core/types';
import { useStable } from '@/core/useStable';
import { AskWords } from '@/features/asks/components/AskWords';
import { Gradient } from '@/platform/Gradient';
import { ClubContextView } from '@/ui/kit/ClubContextView';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { BundleRow } from './BundleRow';

interface Props {
  items: { source?: Suggestion }[];
  origin?: string;
  /** Called when the ask is pressed. Give the ask's page the same gradient, so that it matches the card. */
  onPress?(ask: Ask, gradient: readonly string[]): void;
}

const MAX_LENGTH = 118;
const randomGradient = () => {
  const all = DefaultColors.ASK_GRADIENTS;
  return all[Math.floor(Math.random() * all.length)]!;
};

export function BundledSuggestionCard({ items, origin, onPress }: Props) {
  const [gradient] = useState(randomGradient);
  const reportView = useStable(() => void feedEvents.viewedBundledSuggestionCard({ bundle: items, origin }));
  useEffect(reportView, [reportView]);
  const { suggestedBy, parentAsk } = items[0]?.source ?? {};
  const ask = recordOf(parentAsk);
  const place = recordOf(ask?.club)?.isPrivate ? 'in a conversation' : 'for an ask';
  return (
    <View style={styles.card}>
      <View style={styles.header}>
        <ClubContextView user={suggestedBy} actionText={` suggested items ${place}`} avatarSize={40} />
      </View>
      {ask?.askText ? (
        <TouchableButton role="link" aria-label={ask.askText} onPress={() => onPress?.(ask, gradient)}>
          <Gradient colors={gradient} start={{ x: 0, y: 0 }} end={{ x: 1.1, y: 1.1 }} style={styles.ask}>
            <AskWords size={20} lines={4} maxLength={MAX_LENGTH}>
              {ask.askText}
            </AskWords>
          </Gradient>
        </TouchableButton>
      ) : null}
      <BundleRow items={items.flatMap(({ source }) => source?.itemInfo ?? [])} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 16, paddingBottom: 24, gap: 12 },
  header: { paddingHorizontal: Constants.FEED_SIDE },
  ask: { paddingHorizontal: 28, paddingVertical: 24 },
});
