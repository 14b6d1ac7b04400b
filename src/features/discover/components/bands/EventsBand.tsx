import { StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { recordOf } from '@/core/refs';
import type { ClubEvent } from '@/core/types';
import { ClubEventPreviewCard } from '@/features/live/components/ClubEventPreviewCard';
import { eventPicture } from '@/features/live/components/eventPicture';
import { push } from '@/nav/navigationRef';
import { ChevronRightIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { BandPlaceholder } from './BandPlaceholder';
import { BaseBand, type BandProps } from './BaseBand';

const { WIDTH, HEIGHT } = Constants.DISCOVER_CARD_DIMENSIONS.EVENTS;
const LINK_HEIGHT = 20;
const showAll = () => push('ListOfEvents');

export const EventsBand = (props: BandProps) => (
  <BaseBand<ClubEvent>
    {...props}
    isEmbedded={false}
    BandItem={EventsBandCard}
    bandItemWidth={WIDTH}
    itemMargin={20}
    title="Upcoming Group Events"
    BandPlaceholder={<BandPlaceholder itemWidth={WIDTH} itemHeight={HEIGHT} extraHeight={LINK_HEIGHT} />}
    keyExtractor={({ _id, cardType }) => `${_id}${cardType}`}
    renderBandEndItem={() => <AllEvents />}
    renderBandFooterItem={() => <SeeAllEvents />}
    singleComponentFullWidth
  />
);

interface CardProps {
  data: ClubEvent;
  origin?: string;
  style?: StyleProp<ViewStyle>;
}

export function EventsBandCard({ data: event, origin, style }: CardProps) {
  const { Colors } = useTheme().Theme;
  const { _id, name, cardType, startTime, endTime } = event;
  const category = recordOf(event.club)?.category;
  return (
    <TouchableButton
      role="link"
      aria-label={`Event: ${name ?? ''}`}
      activeOpacity={1}
      style={[styles.card, { borderColor: Colors.BLACK_15 }, style]}
      onPress={() => push('ClubDetail', { eventId: _id, origin })}
    >
      <ClubEventPreviewCard
        presentationStyle="band"
        eventId={_id}
        type={cardType}
        category={category}
        title={name}
        date={startTime}
        endDate={endTime}
        image={eventPicture(event, category)}
      />
    </TouchableButton>
  );
}

function AllEvents() {
  const { Colors, TextStyles } = useTheme().Theme;
  const text = [TextStyles.h4, TextStyles.bold];
  return (
    <TouchableButton aria-label="All Events" style={styles.all} onPress={showAll}>
      <Text style={text}>All</Text>
      <Text style={text}>
        Events <ChevronRightIcon size={14} fill={Colors.BLACK} />
      </Text>
    </TouchableButton>
  );
}

function SeeAllEvents() {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton role="link" hitSlop={12} style={styles.link} onPress={showAll}>
      <Text style={[TextStyles.defaultWithSize(16), { color: Colors.PRIMARY_BLUE }]}>See all events</Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  card: { width: WIDTH, height: HEIGHT, borderWidth: 0.5, borderRadius: 10, overflow: 'hidden' },
  all: { height: HEIGHT, paddingHorizontal: 12, justifyContent: 'center' },
  link: { alignSelf: 'flex-start', marginHorizontal: Constants.PAGE_SIDE },
});
