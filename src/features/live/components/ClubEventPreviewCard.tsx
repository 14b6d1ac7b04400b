import { observer } from 'mobx-react-lite';
import { useState, type ReactNode } from 'react';
import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import { calendarTime, startTimeText } from '@/core/calendarTime';
import type { Item } from '@/core/types';
import { useRerenderAt } from '@/core/useRerenderAt';
import { withNoun } from '@/core/withNoun';
import { BuyNowBooksButton } from '@/features/items/components/buy/BuyNowBooksButton';
import { useStores } from '@/features/stores/StoreContext';
import { Gradient } from '@/platform/Gradient';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { wholePicture } from '@/ui/theme/wholePicture';
import { testForEventJoin } from '../store/doors';

interface Props {
  /** Kind of cover: the category's picture, a person or an item. */
  type?: 'default' | 'profile' | 'iteminfo' | string;
  /** Where the card is displayed. Determines its text. */
  presentationStyle: 'preview' | 'tray' | 'band' | 'event';
  eventId?: string;
  title?: string;
  category?: string;
  date?: string | Date;
  endDate?: string | Date;
  image?: ImageSourcePropType | { uri?: unknown };
  /** A book that the event is about. The card has a button to buy it. */
  attachment?: Item;
  height?: number;
  openEventDetails?: () => void;
}

const TINTS: Record<string, string> = {
  Screenplay: '#FF7670',
  'TV & Movies': '#FF7670',
  Books: '#FE4BB6',
  Podcasts: '#0090AE',
};

/** Darkens the picture, so that the text stays readable. */
const SHADE = ['rgba(0, 0, 0, 0.85)', 'rgba(0, 0, 0, 0.75)', 'rgba(0, 0, 0, 0.1)'] as const;
const LEFT = { x: 0.2, y: 0 };
const RIGHT = { x: 1, y: 0 };

/** Uses the same colors in every theme, because its background is always dark. */
export function ClubEventPreviewCard(props: Props) {
  const { type, presentationStyle, category = '', image, height } = props;
  const [size, setSize] = useState({ width: 0, height: 0 });
  const tint = TINTS[category];
  const veil = tint ? <View style={[StyleSheet.absoluteFill, styles.veil, { backgroundColor: tint }]} /> : null;
  const picture = (style: object) => <ZephrinImage source={image} alt="" resizeMode="cover" style={style} />;
  const words = <EventWords {...props} />;
  const isEvent = presentationStyle === 'event';

  const covers: Record<string, () => ReactNode> = {
    default: () => (
      <>
        {picture(styles.picture)}
        {presentationStyle === 'tray' ? null : (
          <Gradient colors={SHADE} start={LEFT} end={RIGHT} style={StyleSheet.absoluteFill} />
        )}
        <View style={styles.wide}>{words}</View>
      </>
    ),
    profile: () => {
      const side = size.height * 1.2;
      const place = { width: side, height: side, top: size.height * 0.25, right: -size.width * 0.35 };
      return (
        <>
          <View style={[styles.behind, place, { borderRadius: side / 2 }]}>{picture(styles.picture)}</View>
          {veil}
          <View style={styles.narrow}>{words}</View>
          <View style={[styles.face, { borderRadius: size.width }]}>{picture(styles.picture)}</View>
        </>
      );
    },
    iteminfo: () => (
      <>
        <View style={styles.strip}>
          {picture(styles.picture)}
          {veil}
        </View>
        <View style={styles.middle}>{words}</View>
        <View style={[styles.poster, { aspectRatio: category === 'Podcasts' ? 1 : 2 / 3 }, isEvent && styles.raised]}>
          {picture(styles.picture)}
        </View>
      </>
    ),
  };
  const draw = covers[type ?? ''];
  if (!draw) return null;
  return (
    <View
      style={[styles.card, presentationStyle === 'band' ? styles.filling : isEvent ? { height } : styles.banner]}
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
    >
      {draw()}
    </View>
  );
}

const LONG_TITLE_LENGTH = 40;

const EventWords = observer(function EventWords(props: Props) {
  const { presentationStyle, eventId, title = '', category = '', date, endDate, attachment, openEventDetails } = props;
  const { current, people } = useStores().liveEventStore;
  const { TextStyles } = useTheme().Theme;
  const color = { color: DefaultColors.colorForCategory(category) };
  const { semiBold, regular } = TextStyles;
  useRerenderAt(date, endDate);

  if (presentationStyle === 'preview') {
    return (
      <View style={styles.words}>
        <Text style={[semiBold, styles.white, styles.live, { backgroundColor: color.color }]}>Live Event</Text>
        <Text numberOfLines={2} style={[semiBold, styles.white, styles.title]}>
          {title}
        </Text>
        <Text style={[semiBold, styles.small, color]}>{calendarTime(date)}</Text>
      </View>
    );
  }
  if (presentationStyle === 'band') {
    const isLive = testForEventJoin(date, endDate);
    const verb = new Date(date ?? NaN).getTime() > Date.now() ? 'Starts' : 'Started';
    const offer = current.isIn(eventId) ? 'Back to event' : isLive ? 'Join' : 'See Details';
    return (
      <View style={styles.words}>
        {isLive ? (
          <View style={styles.row}>
            <Image source={ZephrinImages.LiveIndicator} alt="" style={styles.signal} />
            {/* Don't limit this to one line: next to a poster, the time wraps onto a second line. */}
            <Text style={[semiBold, styles.small, styles.start, { color: DefaultColors.EVENT_GREEN }]}>
              Live
              <Text style={[regular, styles.small, styles.white, styles.italic]}>
                {` ${verb} @ ${startTimeText(date).replace(' ', '\u00A0')}`}
              </Text>
            </Text>
          </View>
        ) : (
          <Text style={[semiBold, styles.small, color]}>{calendarTime(date)}</Text>
        )}
        <Text numberOfLines={2} style={[regular, styles.white]}>
          {title}
        </Text>
        <View style={styles.pill}>
          <Text style={[regular, styles.small, styles.white]}>{offer}</Text>
        </View>
      </View>
    );
  }
  if (presentationStyle !== 'event') return null;
  const isLong = title.length > LONG_TITLE_LENGTH;
  const isBook = (attachment?.categories?.[0] ?? category) === 'Books';
  const book = isBook && attachment?.thirdPartyId ? attachment : null;
  return (
    <View style={[styles.words, styles.tall, { paddingTop: isLong ? 10 : 20 }]}>
      <Text numberOfLines={isLong ? 3 : 2} style={[semiBold, styles.white]}>
        {title}
      </Text>
      {book ? (
        <BuyNowBooksButton origin="Event Preview" item={book} mode="light" thirdPartyId={book.thirdPartyId} />
      ) : null}
      <View style={[styles.row, styles.foot]}>
        <Text style={[regular, styles.white, styles.italic, styles.tiny]}>
          {withNoun(people.totalCount || 1, 'attendee')}
        </Text>
        <TouchableButton hitSlop={8} style={styles.row} onPress={openEventDetails}>
          <Text style={[TextStyles.weightMedium, styles.white, styles.tiny]}>Event Details</Text>
          <Image source={ZephrinImages.CaretRight} alt="" tintColor={DefaultColors.WHITE} style={styles.caret} />
        </TouchableButton>
      </View>
    </View>
  );
});

const { BLACK, WHITE } = DefaultColors;

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', backgroundColor: BLACK, overflow: 'hidden' },
  filling: { flex: 1 },
  banner: { width: '100%', aspectRatio: 1.91 },
  picture: wholePicture,
  veil: { opacity: 0.6 },
  wide: { width: '70%' },
  narrow: { width: '60%' },
  middle: { width: '65%' },
  behind: { position: 'absolute', overflow: 'hidden' },
  face: { width: '35%', aspectRatio: 1, overflow: 'hidden' },
  strip: { position: 'absolute', top: 0, bottom: 0, right: 0, width: '30%' },
  poster: { width: '30%', overflow: 'hidden', zIndex: 1 },
  raised: { marginTop: -20, marginBottom: -5 },
  words: { paddingHorizontal: 16, gap: 8 },
  tall: { height: '100%' },
  white: { color: WHITE },
  live: { alignSelf: 'flex-start', width: 100, paddingVertical: 2, textAlign: 'center', fontSize: 14 },
  title: { fontSize: 18, lineHeight: 22 },
  small: { fontSize: 14 },
  tiny: { fontSize: 13 },
  italic: { fontStyle: 'italic' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  foot: { marginTop: 'auto', paddingBottom: 8, justifyContent: 'space-between' },
  signal: { width: 20, height: 20 },
  start: { flexShrink: 1 },
  caret: { width: 26, height: 26 },
  pill: {
    alignSelf: 'flex-start',
    paddingHorizontal: 16,
    paddingVertical: 4,
    borderWidth: 2,
    borderRadius: 20,
    borderColor: WHITE,
  },
});
