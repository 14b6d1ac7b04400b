import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { GenreCounts } from '@/api/routes/users';
import { usePressGuard } from '@/core/pressGuard';
import { TextLink } from '@/ui/kit/text/TextLink';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { percent } from './useDigest';

const MAX_COLLAPSED = 5;

const capitalised = (genre: string) =>
  genre
    .split(' ')
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join(' ');

export function GenrePills({
  genres: genreCounts,
  totalCount,
  onPress,
}: Partial<GenreCounts> & { onPress(genre: string): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [showsAll, setShowsAll] = useState(false);
  const toggle = usePressGuard(() => setShowsAll(!showsAll));
  const genres = genreCounts?.filter((one) => !!one?.genre) ?? [];
  const hiddenCount = genres.length - MAX_COLLAPSED;
  const shown = showsAll ? genres : genres.slice(0, MAX_COLLAPSED);
  return (
    <View style={styles.pills}>
      {shown.map(({ genre, count }) => {
        const name = capitalised(genre);
        const share = totalCount ? percent(count / totalCount) : 0;
        return (
          <TouchableButton
            key={genre}
            hitSlop={{ top: 5, bottom: 5 }}
            style={[styles.pill, { backgroundColor: Colors.BLACK_08 }]}
            onPress={() => onPress(name)}
          >
            <Text allowFontScaling={false} style={TextStyles.regular}>{`${name} ${share}%`}</Text>
          </TouchableButton>
        );
      })}
      {hiddenCount > 0 ? (
        <TextLink
          role="button"
          aria-expanded={showsAll}
          style={[TextStyles.regular, styles.more, { color: Colors.PRIMARY_BLUE }]}
          onPress={() => toggle()}
        >
          {showsAll ? 'Show less' : `+ ${hiddenCount} more`}
        </TextLink>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  pills: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  pill: { height: 34, borderRadius: 17, paddingHorizontal: 14, justifyContent: 'center' },
  more: { paddingVertical: 10, paddingHorizontal: 4 },
});
