import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { askEvents } from '@/analytics/events/asks';
import { setSublocation } from '@/analytics/groups/originProps';
import { Constants } from '@/core/Constants';
import { wholeFeed } from '@/core/PagedFeed';
import type { Ask } from '@/core/types';
import { AskBandCard } from '@/features/discover/components/bands/AskBandCard';
import { useStores } from '@/features/stores/StoreContext';
import { PagedList } from '@/ui/kit/PagedList';
import { useTheme } from '@/ui/theme/useTheme';

const { WIDTH } = Constants.DISCOVER_CARD_DIMENSIONS.ASK_LARGE;
const MAX_CARDS = 50;
const keyOf = ({ _id }: Ask) => _id;

export const MyAsks = observer(function MyAsks({ category, origin }: { category: string; origin: string }) {
  const { askStore } = useStores();
  const isWide = useWindowDimensions().width >= Constants.READING_WIDTH;
  const { TextStyles } = useTheme().Theme;
  const asks = askStore.getMyAsksForCategory(category).slice(0, MAX_CARDS);
  const title = `My ${category} Asks`;
  const from = setSublocation(origin, 'My Asks Band');
  const [first] = asks;
  if (!first) return null;
  return (
    <View style={styles.band}>
      <Text role="heading" aria-level={2} style={[TextStyles.h1_5, TextStyles.semiBold, styles.title]}>
        {title}
      </Text>
      {asks.length === 1 ? (
        <View style={styles.row}>
          <AskBandCard data={first} origin={from} style={[styles.alone, isWide && styles.narrow]} />
        </View>
      ) : (
        <PagedList
          horizontal
          feed={wholeFeed(asks, keyOf)}
          row={(ask) => <AskBandCard data={ask} origin={from} />}
          label={title}
          empty=""
          placeholder={WIDTH}
          gap={12}
          contentContainerStyle={styles.row}
          onSeen={(ask, isInView) => {
            if (isInView) askEvents.viewedAskCard({ ask, origin: `${from} | ${title}`, Category: category });
          }}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  band: { marginTop: 28 },
  title: { marginHorizontal: Constants.PAGE_SIDE, marginBottom: 12 },
  row: { paddingHorizontal: Constants.PAGE_SIDE },
  // Matches the width of the cards in the list below.
  alone: { width: '100%', height: 'auto', aspectRatio: 1 },
  narrow: { width: 310 },
});
