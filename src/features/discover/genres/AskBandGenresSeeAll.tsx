import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { askEvents } from '@/analytics/events/asks';
import { Constants } from '@/core/Constants';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { AskGenreChip } from '../components/bands/AskGenreChip';
import { openGenreAsks } from '../components/bands/openGenreAsks';

export function AskBandGenresSeeAll({ route }: ScreenProps<'AskBandGenresSeeAll'>) {
  const { Colors, Layout } = useTheme().Theme;
  const {
    genres = [],
    categories = [],
    color = Colors.PRIME_TANGERINE,
    bandKey = '',
    origin = 'UNKNOWN',
  } = route.params ?? {};
  const tellSeen = useStable(() => void askEvents.visitedAskGenresSeeAll({ categories, genres, origin }));
  useEffect(tellSeen, [tellSeen]);

  return (
    <ScrollView style={Layout.background} contentContainerStyle={styles.page}>
      {genres.length ? null : <Notice text="There are no genres to choose from here." />}
      {genres.map((genre) => (
        <AskGenreChip
          key={genre}
          {...{ genre, color }}
          onPress={() => openGenreAsks({ genre, categories, bandKey, origin })}
        />
      ))}
    </ScrollView>
  );
}
AskBandGenresSeeAll.navigationOptions = () => NavigationHeaders.defaultHeader('Genres');

export default AskBandGenresSeeAll;

const styles = StyleSheet.create({
  page: {
    ...Columns.reading,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 8,
    paddingTop: 10,
    paddingHorizontal: Constants.PAGE_SIDE,
    paddingBottom: 48,
  },
});
