import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native';
import { suggestions } from '@/core/asks/suggestions';
import { Constants } from '@/core/Constants';
import type { Ask } from '@/core/types';
import { AskWords } from '@/features/asks/components/AskWords';
import { NumSuggestions } from '@/features/asks/components/NumSuggestions';
import { shownAsk } from '@/features/asks/components/shownAsk';
import { TopPosters } from '@/features/asks/components/TopPosters';
import { navigate, push } from '@/nav/navigationRef';
import { Gradient } from '@/platform/Gradient';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { byWhom } from '@/ui/kit/name/displayName';
import { TextLink } from '@/ui/kit/text/TextLink';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { CreateAskBandCard } from './CreateAskBandCard';

export type AskBandEntry = Ask | { type: 'create_ask'; categories?: string[] };

interface Props {
  data: AskBandEntry;
  origin?: string;
  showGenres?: boolean;
  suggestionsStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

const { WIDTH, HEIGHT } = Constants.DISCOVER_CARD_DIMENSIONS.ASK_LARGE;
const MAX_LENGTH = 88;

export const AskBandCard = ({ data, ...props }: Props) =>
  'type' in data && data.type === 'create_ask' ? (
    <CreateAskBandCard categories={data.categories} origin={props.origin} style={props.style} />
  ) : (
    <AskOnCard ask={data as Ask} {...props} />
  );

const AskOnCard = observer(function AskOnCard({ ask: copy, ...props }: Omit<Props, 'data'> & { ask: Ask }) {
  const { origin, showGenres, suggestionsStyle, style } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const shown = shownAsk(copy);
  const { ask, owner, club, text } = shown;
  const [gradient] = useState(() => DefaultColors.getAskGradientFromId(ask._id));
  const small = [TextStyles.unlucky, styles.white];

  return (
    <View role="article" aria-label={byWhom('Ask', owner)} style={[styles.card, { borderColor: Colors.C7C7CC }, style]}>
      <TouchableButton
        role="link"
        aria-label={text}
        style={StyleSheet.absoluteFill}
        onPress={() => push('AskDetail', { ask: { ...ask }, origin, headerBackgroundGradient: gradient })}
      >
        <Gradient colors={gradient} start={{ x: 0, y: 0 }} end={{ x: 1.1, y: 1.1 }} style={styles.ground} />
      </TouchableButton>
      <View pointerEvents="box-none" style={styles.upper}>
        <View pointerEvents="box-none" style={styles.asker}>
          <Avatar user={owner} size={32} enableDefaultOnPress />
          <BadgedName
            user={owner}
            inlined
            enableDefaultOnPress
            limitLines={1}
            style={styles.name}
            textStyle={[small, TextStyles.semiBold]}
            getAppendedText={() =>
              club?.name ? (
                <Text style={small}>
                  {' in '}
                  <TextLink
                    style={[small, TextStyles.semiBold]}
                    onPress={() => navigate('ClubDetail', { club: { ...club } })}
                  >
                    {club.name}
                  </TextLink>
                </Text>
              ) : null
            }
          />
        </View>
        <View pointerEvents="none" style={styles.question}>
          {/* Hidden from screen readers, because the link behind this text already has it as its label. */}
          <View aria-hidden>
            <AskWords size={18} lines={3} maxLength={MAX_LENGTH}>
              {text}
            </AskWords>
          </View>
          {showGenres ? <Genres ask={ask} /> : null}
        </View>
        <View pointerEvents="none" style={styles.lower}>
          <TopPosters shown={shown} style={[styles.posters, suggestionsStyle]} />
        </View>
      </View>
      <View pointerEvents="none" style={[styles.count, { backgroundColor: Colors.ITEM_BACKGROUND }]}>
        <NumSuggestions shown={shown} />
      </View>
    </View>
  );
});

const CHIP_HEIGHT = 26;
const MAX_GENRES = 3;

/** Shows at most `MAX_GENRES` genres, and fewer if they don't fit on one line. */
function Genres({ ask }: { ask: Ask }) {
  const { TextStyles } = useTheme().Theme;
  const [count, setCount] = useState(MAX_GENRES);
  const genres = suggestions.getGenresFromAskIntent(ask).slice(0, count);
  const fit = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.height > CHIP_HEIGHT && genres.length > 1) setCount(genres.length - 1);
  };
  if (!genres.length) return null;
  return (
    <View style={styles.genres} onLayout={fit}>
      {genres.map((genre) => (
        <View key={genre} style={styles.genre}>
          <Text allowFontScaling={false} numberOfLines={1} style={[TextStyles.small, styles.white]}>
            {genre}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { width: WIDTH, height: HEIGHT, borderRadius: 10, borderWidth: 0.5, overflow: 'hidden' },
  ground: { flex: 1, marginBottom: 48 },
  upper: { flex: 1, paddingTop: 24, paddingHorizontal: 16 },
  asker: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  white: { color: DefaultColors.WHITE },
  question: { flexGrow: 1, paddingTop: 24, paddingBottom: 8 },
  // Below a long question with genres, the posters have less room.
  lower: { flexShrink: 1 },
  posters: { height: 70, marginLeft: -6 },
  count: { height: 48, paddingHorizontal: 16, alignItems: 'flex-end', justifyContent: 'center' },
  genres: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 10 },
  genre: {
    height: CHIP_HEIGHT,
    maxWidth: '100%',
    paddingHorizontal: 10,
    borderRadius: CHIP_HEIGHT / 2,
    borderWidth: 0.5,
    borderColor: DefaultColors.WHITE,
    backgroundColor: 'rgba(255, 255, 255, 0.2)',
    justifyContent: 'center',
  },
});
