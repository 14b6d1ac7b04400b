import { useEffect, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { ClubsService } from '@/api/ClubsService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { type Page, withRows } from '@/core/PagedFeed';
import { recordOf } from '@/core/refs';
import { TextHelper } from '@/core/TextHelper';
import type { ClubEvent, Done } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useRerenderAt } from '@/core/useRerenderAt';
import { useStable } from '@/core/useStable';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { navigate } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { useReturn } from '@/nav/useReturn';
import { recent } from '@/records/recent';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ChevronDownIcon } from '@/ui/icons/Chevrons';
import { MoreButton } from '@/ui/kit/MoreButton';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { useHidden } from '../components/useHidden';
import { dateOf, dayOf, isLive, isOver, startText, type Day } from './eventDays';
import { pageStyles } from './pageStyles';

const CHOICES = ['All', 'TV & Movies', 'Books', 'Podcasts'];
const DAYS: Day[] = ['today', 'tomorrow', 'upcoming'];
const ROW = 139;

const keyOf = ({ _id }: ClubEvent) => _id;
const serverCategory = (choice: string) => ({ All: '', 'TV & Movies': 'Screenplay' })[choice] ?? choice;

export function ListOfEvents({ navigation }: ScreenProps<'ListOfEvents'>) {
  const [choice, setChoice] = useState('All');
  const load = (_: unknown, done: Done<Page<ClubEvent, string>>) =>
    ClubsService.getAllEvents(serverCategory(choice), (error, found) => {
      const events = (found ?? []).filter((event) => event && dayOf(event));
      const inOrder = [...events].sort((one, other) => DAYS.indexOf(dayOf(one)!) - DAYS.indexOf(dayOf(other)!));
      done(error, { rows: inOrder });
    });
  const feed = usePagedFeed<ClubEvent>({ load, keyOf, recent: recent.of(`events ${choice}`) }, choice);
  useHidden(feed.change, (record) => ({ record }), feed.refresh);
  useReturn(navigation, feed.renew); // after midnight, tomorrow's events move to the "Today" section
  useRerenderAt(...feed.rows.map(({ endTime }) => endTime));
  const rows = feed.rows.filter((event) => !isOver(event));

  const refresh = useStable(() => feed.refresh());
  useEffect(() => {
    void OnboardingManager.checkNotificationPermissionForEventsInAppMessageStatus();
    const subscription = EventEmitterManager.addListener(null, Constants.DISCOVER_BANDS.EVENTS, refresh);
    return () => subscription.remove();
  }, [refresh]);

  const choose = () =>
    overlays.showActionSheet(
      { title: 'Sort events by:', options: [...CHOICES, 'Cancel'], cancelButtonIndex: CHOICES.length },
      (index) => setChoice((before) => CHOICES[index] ?? before),
    );
  const first = rows[0] ? dayOf(rows[0]) : 'today';
  const heading = (day: string) => (
    <DayHeading day={day as Day} filter={day === first ? { choice, choose } : undefined} />
  );
  return (
    <PagedList
      feed={withRows(feed, rows)}
      row={renderEvent}
      label="Events"
      header={rows.length ? null : heading('today')}
      empty={<NoEvents onShowAll={choice === 'All' ? undefined : () => setChoice('All')} />}
      placeholder={ROW}
      gap={8}
      sections={{ of: (event) => dayOf(event) ?? 'upcoming', heading }}
      contentContainerStyle={pageStyles.content}
    />
  );
}
ListOfEvents.navigationOptions = () => NavigationHeaders.shadowHeader('All Live Events');

export default ListOfEvents;

const renderEvent = (event: ClubEvent) => <EventRow event={event} />;

function DayHeading({ day, filter }: { day: Day; filter?: { choice: string; choose(): void } }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.heading}>
      <Text role="heading" aria-level={2} style={[TextStyles.defaultWithSize(22), TextStyles.bold]}>
        {TextHelper.autoCapitalize(day)}
      </Text>
      {day === 'upcoming' ? null : <Text style={[TextStyles.regular, TextStyles.semiBold]}>{` | ${dateOf(day)}`}</Text>}
      {filter ? (
        <TouchableButton
          aria-label={`Show events: ${filter.choice}`}
          hitSlop={10}
          style={styles.filter}
          onPress={filter.choose}
        >
          <Text style={[TextStyles.regular, TextStyles.semiBold]}>{filter.choice}</Text>
          <ChevronDownIcon size={24} color={Colors.BLACK} />
        </TouchableButton>
      ) : null}
    </View>
  );
}

function EventRow({ event }: { event: ClubEvent }) {
  const { Colors, TextStyles } = useTheme().Theme;
  useRerenderAt(event.startTime);
  const day = dayOf(event) ?? 'upcoming';
  const category = recordOf(event.club)?.category ?? '';
  const open = () => navigate('ClubDetail', { eventId: event._id });
  return (
    <View
      role="article"
      aria-label={`Event: ${event.name ?? ''}`}
      style={[styles.row, { borderColor: Colors.BLACK_15, backgroundColor: Colors.ITEM_BACKGROUND }]}
    >
      <View style={styles.words}>
        {isLive(event) ? (
          <View style={styles.live}>
            <Image source={ZephrinImages.LiveIndicator} alt="" style={styles.dot} />
            <Text style={[TextStyles.regular, TextStyles.semiBold, { color: Colors.EVENT_GREEN }]}>Live</Text>
          </View>
        ) : (
          <Text style={[TextStyles.regular, TextStyles.bold, { color: DefaultColors.colorForCategory(category) }]}>
            {startText(event, day)}
          </Text>
        )}
        <Text numberOfLines={2} style={[TextStyles.defaultWithSize(16), TextStyles.semiBold]}>
          {event.name}
        </Text>
        <TouchableButton hitSlop={8} style={[styles.pill, { borderColor: Colors.BLACK }]} onPress={open}>
          <Text style={TextStyles.small}>See Details</Text>
        </TouchableButton>
      </View>
      <EventPicture uri={event.eventImageUrl} category={category} />
    </View>
  );
}

function EventPicture({ uri, category }: { uri?: string | null; category: string }) {
  if (uri) return <ZephrinImage source={{ uri }} resizeMode="cover" style={styles.picture} />;
  const { CardPlaceholderBooks, CardPlaceholderPodcasts, CardPlaceholderScreenplay } = ZephrinImages;
  const { ClubsBooksIcon, ClubsPodcastsIcon, ClubsScreenplayIcon } = ZephrinImages;
  const [ground, icon] = {
    Books: [CardPlaceholderBooks, ClubsBooksIcon],
    Podcasts: [CardPlaceholderPodcasts, ClubsPodcastsIcon],
  }[category] ?? [CardPlaceholderScreenplay, ClubsScreenplayIcon];
  return (
    <View style={styles.picture}>
      <Image source={ground} alt="" style={styles.ground} />
      <Image source={icon} alt="" style={styles.icon} />
    </View>
  );
}

/** `onShowAll` removes the filter, which may hide events of other categories. */
function NoEvents({ onShowAll }: { onShowAll?: () => void }) {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.none}>
      <Image source={ZephrinImages.EventDetailEmpty} alt="" style={styles.nonePicture} />
      <Text style={[TextStyles.defaultWithSize(16), styles.noneText]}>There are currently no upcoming events.</Text>
      {onShowAll ? (
        <View style={styles.all}>
          <MoreButton text="Show all categories" onPress={onShowAll} />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { minHeight: 40, flexDirection: 'row', alignItems: 'center', marginTop: 8 },
  filter: { marginLeft: 'auto', flexDirection: 'row', alignItems: 'center' },
  row: { height: ROW, flexDirection: 'row', borderWidth: 1, borderRadius: 6, overflow: 'hidden' },
  words: { flex: 1, padding: 16, justifyContent: 'space-between' },
  live: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 14, height: 14, resizeMode: 'contain' },
  pill: {
    alignSelf: 'flex-start',
    width: 100,
    height: 30,
    borderWidth: 1,
    borderRadius: 32,
    alignItems: 'center',
    justifyContent: 'center',
  },
  picture: {
    width: 112,
    margin: 10,
    borderRadius: 4,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', resizeMode: 'cover' },
  icon: { width: 48, height: 48, resizeMode: 'contain' },
  none: { alignItems: 'center', marginTop: 50 },
  nonePicture: { width: 317, maxWidth: '100%', height: 117, resizeMode: 'contain' },
  all: { width: '100%' },
  noneText: { maxWidth: 233, marginVertical: 32, textAlign: 'center' },
});
