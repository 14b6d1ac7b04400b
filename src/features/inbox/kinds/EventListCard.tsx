import { Image, StyleSheet, Text, View } from 'react-native';
import type { Club, List } from '@/core/types';
import { eventListNoun } from '@/features/live/components/eventListNoun';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { singularOf } from './words';

const LOOKS: Record<string, [icon: keyof typeof ZephrinImages, things: string]> = {
  Books: ['EventListIconBooks', 'Books'],
  Screenplay: ['EventListIconMovie', 'Shows'],
  Podcasts: ['EventListIconPodcast', 'Podcasts'],
};

interface Props {
  list: List;
  club?: Club | null;
  onOpen(): void;
}

/** A list that was created from the items of an event. */
export function EventListCard({ list, club, onOpen }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [icon, usual] = LOOKS[club?.category ?? ''] ?? ['EventListIcon', 'Items'];
  const things = eventListNoun(usual, list.items);
  const count = list.itemsCount ?? list.items?.length ?? 0;
  return (
    <TouchableButton style={styles.card} onPress={onOpen}>
      <Image source={ZephrinImages[icon]} alt="" style={styles.icon} />
      <View style={styles.words}>
        <Text numberOfLines={2} style={[TextStyles.regular, TextStyles.semiBold, { color: Colors.BLACK }]}>
          {list.title}
        </Text>
        <Text style={[TextStyles.small, { color: Colors.BLACK_50 }]}>
          {`${count} ${count === 1 ? singularOf(things) : things}`}
        </Text>
      </View>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 16, flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 38, height: 38 },
  words: { flex: 1, gap: 2 },
});
