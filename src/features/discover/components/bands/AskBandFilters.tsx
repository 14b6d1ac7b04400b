import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { askEvents } from '@/analytics/events/asks';
import { AskService } from '@/api/AskService';
import { Constants } from '@/core/Constants';
import { useNewestOnly } from '@/core/newestOnly';
import { useStable } from '@/core/useStable';
import { push } from '@/nav/navigationRef';
import { useRetryOnReturn } from '@/nav/useReturn';
import { checks } from '@/session/checks';
import { CloseXIcon } from '@/ui/icons/CloseXIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { interests } from '@/ui/theme/interests';
import { useTheme } from '@/ui/theme/useTheme';
import { AskGenreChip, CHIP_HEIGHT } from './AskGenreChip';
import { openGenreAsks } from './openGenreAsks';
import { sortGenres } from './sortGenres';

interface Props {
  /** The categories of a tab, such as "Shows" and "Movies". */
  categories: string[];
  bandKey?: string;
  origin?: string;
  /** Shows all genres, instead of only the first ones and a "See all" button. */
  showAll?: boolean;
  /** Reloads the genres when it changes. */
  refreshCount?: number;
  activeGenre?: string;
  /** Called instead of opening the genre's asks. */
  onGenrePress?(genre: string): void;
  onClearGenre?(): void;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
}

const MAX_GENRES = 8;

export function AskBandFilters(props: Props) {
  const { categories, bandKey, origin, showAll, refreshCount, activeGenre, onGenrePress, onClearGenre } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const [genres, setGenres] = useState<string[] | null>(null);
  const color = interests()[checks.getProperCategory(categories[0] ?? '')] ?? Colors.PRIME_TANGERINE;

  const newest = useNewestOnly();
  const [hasFailed, setFailed] = useState(false);

  const load = useStable(() => {
    AskService.getAvailableAskGenres(
      categories,
      newest((error, found) => {
        setFailed(!!error);
        const named = (!error && found) || [];
        setGenres((known) => (error && known) || sortGenres(named, categories));
        askEvents.loadedGenreAskFilters({ categories, genres: named, origin });
      }),
    );
  });
  useEffect(load, [load, refreshCount]);
  useRetryOnReturn(hasFailed ? load : undefined);

  const choose = (genre: string) => {
    // Pressing the active genre also clears it, because the clear button may have been scrolled out of view.
    if (genre === activeGenre && onClearGenre) return onClearGenre();
    if (!onGenrePress) return openGenreAsks({ genre, categories, bandKey, origin, hideHeader: true });
    askEvents.selectedAskGenreFilter({ categories, genre, origin });
    onGenrePress(genre);
  };
  // Reserve the space, so that the cards below don't move when the genres load.
  if (!genres) return <View style={[styles.row, styles.waiting, props.style]} />;
  // Keep the active genre when its last ask has ended, so that the user can clear it.
  const shown = activeGenre && !genres.includes(activeGenre) ? [activeGenre, ...genres] : genres;
  if (!shown.length) return null;
  return (
    <ScrollView
      horizontal
      role="group"
      aria-label="Genres"
      showsHorizontalScrollIndicator={false}
      style={[styles.row, props.style]}
      contentContainerStyle={[styles.content, props.contentContainerStyle]}
    >
      {onClearGenre && activeGenre ? (
        <TouchableButton aria-label="All genres" hitSlop={8} style={styles.clear} onPress={onClearGenre}>
          <CloseXIcon size={14} fill={Colors.BLACK_60} />
        </TouchableButton>
      ) : null}
      {shown.slice(0, showAll ? undefined : MAX_GENRES).map((genre) => (
        <AskGenreChip
          key={genre}
          {...{ genre, color }}
          isActive={genre === activeGenre}
          onPress={() => choose(genre)}
        />
      ))}
      {showAll || genres.length <= MAX_GENRES ? null : (
        <TouchableButton
          hitSlop={8}
          style={styles.all}
          onPress={() => push('AskBandGenresSeeAll', { genres, categories, color, bandKey, origin })}
        >
          <Text style={[TextStyles.unlucky, { color }]}>See all</Text>
        </TouchableButton>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 0, marginTop: 10 },
  waiting: { height: CHIP_HEIGHT },
  content: { paddingHorizontal: Constants.PAGE_SIDE, gap: 4, alignItems: 'center' },
  clear: { width: 28, height: 28, alignItems: 'center', justifyContent: 'center' },
  all: { height: 28, paddingHorizontal: 12, justifyContent: 'center' },
});
