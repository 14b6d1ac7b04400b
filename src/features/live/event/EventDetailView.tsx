import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { ClubsService } from '@/api/ClubsService';
import { calendarTime } from '@/core/calendarTime';
import { Constants } from '@/core/Constants';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { codeOf, messageOf } from '@/core/messageOf';
import { getFullName } from '@/core/personNames';
import { recordOf } from '@/core/refs';
import type { Club, ClubEvent, Item, User } from '@/core/types';
import { BuyNowBooksButton } from '@/features/items/components/buy/BuyNowBooksButton';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { createScreenCheck, push } from '@/nav/navigationRef';
import type { RouteParams } from '@/nav/params';
import { useRetryOnReturn } from '@/nav/useReturn';
import { dialogs } from '@/platform/dialogs';
import { personOf } from '@/records/knownPeople';
import { clubs, events } from '@/records/tables';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { ParsedHyperlinkText } from '@/ui/kit/text/ParsedHyperlinkText';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { ClubEventPreviewCard } from '../components/ClubEventPreviewCard';
import { eventPicture } from '../components/eventPicture';
import { GONE } from '../store/requests';
import { Attendance } from './Attendance';
import { EventActions } from './EventActions';
import { useReadiness } from './useReadiness';

interface EventDetailProps {
  viewParams?: RouteParams['EventDetailTray'];
  /** Closes the tray that contains the event. */
  toggleModal?: () => void;
  /** Reopens the tray when the user returns from a linked page. */
  resumeModal?: () => void;
  scroll?: TrayContentProps['tray']['scroll'];
}

export const EventDetailView = observer(function EventDetailView({ viewParams, ...tray }: EventDetailProps) {
  const event = events.of(viewParams?.event);
  const club = clubs.of(viewParams?.club ?? recordOf(event?.club));
  // The host may have changed the time or canceled the event while the user was away.
  useRetryOnReturn(() => {
    const upsert = events.deferUpsert();
    const isSameScreen = createScreenCheck();
    if (!event) return;
    ClubsService.getEventDetail(event._id, (error, found) => {
      if (found) return void upsert(found);
      if (codeOf(error) !== GONE || !tray.toggleModal || !isSameScreen()) return;
      tray.toggleModal();
      dialogs.alert(messageOf(error, 'This event was canceled.'), undefined, [{ text: 'OK' }]);
    });
  });
  return event && club ? <Detail {...viewParams} {...tray} event={event} club={club} /> : null;
});

type Props = Omit<EventDetailProps, 'viewParams'> &
  Omit<RouteParams['EventDetailTray'], 'event' | 'club'> & { event: ClubEvent; club: Club };

const Detail = observer(function Detail(props: Props) {
  const { event, club, isFullScreen = false, onClubEventUpdate, toggleModal, resumeModal, scroll } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const { isLive, startingSoon, hasEnded } = useReadiness(event);
  const { name, description, attachments = [], cardType = 'default' } = event;
  const { category = '' } = club;
  const accent = { color: DefaultColors.colorForCategory(category) };
  const hasBegun = Date.parse(event.startTime ?? '') <= Date.now();
  const when = hasEnded ? 'Event has ended' : calendarTime(event.startTime);

  const openProfile = ({ _id: userId }: User) => {
    toggleModal?.();
    push('ProfileDetail', toggleModal ? { userId, defaultBack: false, onNext: resumeModal } : { userId });
  };
  const openItem = (item: Item) => {
    toggleModal?.();
    push('ItemDetail', { item: { ...item }, onBack: resumeModal, origin: 'Event Detail' });
  };
  const openSpeakers = (users: User[]) => {
    toggleModal?.();
    push('FeaturedSpeakerList', { users, onBack: resumeModal });
  };
  const owner = personOf(event.owner);
  const speakers = (event.featuredSpeakers ?? []).flatMap((speaker) => personOf(speaker) ?? []);

  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <View style={isFullScreen ? styles.strip : styles.banner}>
        <View style={isFullScreen ? styles.cover : styles.raised}>
          <ClubEventPreviewCard
            presentationStyle="tray"
            title={name}
            type={cardType}
            category={category}
            image={eventPicture({ ...event, cardType }, category)}
          />
        </View>
        {isFullScreen ? null : <View style={styles.handle} />}
      </View>
      <ScrollView
        showsVerticalScrollIndicator={false}
        {...scroll}
        style={styles.fill}
        contentContainerStyle={styles.body}
      >
        {isLive ? (
          <View style={styles.line}>
            <Image source={ZephrinImages.LiveIndicator} alt="" style={styles.signal} />
            <Text style={[TextStyles.regular, TextStyles.semiBold, accent]}>
              <Text style={{ color: DefaultColors.EVENT_GREEN }}>Live</Text>
              <Text style={TextStyles.italic}>{hasBegun ? ' started ' : ' starts '}</Text>
              {when}
            </Text>
          </View>
        ) : (
          <Text style={[TextStyles.regular, TextStyles.semiBold, accent]}>{when}</Text>
        )}
        <Text role="heading" style={[TextStyles.h1_5, TextStyles.semiBold, styles.title]}>
          {name}
        </Text>
        <Fact label="Event By:">
          {owner ? (
            <>
              <Avatar user={owner} size={24} onPress={() => openProfile(owner)} />
              <Text style={[TextStyles.regular, TextStyles.semiBold, styles.name]}>{getFullName(owner)}</Text>
            </>
          ) : null}
        </Fact>
        {speakers.length ? (
          <Fact label="Featuring:">
            {speakers.slice(0, 2).map((speaker) => (
              <Avatar key={speaker._id} user={speaker} size={24} onPress={() => openProfile(speaker)} />
            ))}
            {speakers.length > 1 ? (
              <TouchableButton
                aria-label={`All ${speakers.length} featured speakers`}
                hitSlop={12}
                onPress={() => openSpeakers(speakers)}
              >
                <Text style={[TextStyles.regular, { color: Colors.BLACK_50 }]}>
                  {speakers.length > 2 ? `+ ${speakers.length - 2}` : '>'}
                </Text>
              </TouchableButton>
            ) : (
              <Text style={[TextStyles.regular, TextStyles.semiBold, styles.name]}>{getFullName(speakers[0]!)}</Text>
            )}
          </Fact>
        ) : null}
        <Fact label="Where:">
          <Text style={[TextStyles.regular, TextStyles.semiBold, styles.name]}>{club.name}</Text>
        </Fact>
        <Attendance {...{ event, club, isFullScreen, isLive, startingSoon, onClubEventUpdate, toggleModal }} />
        {description || attachments.length ? (
          <View style={[styles.rule, { backgroundColor: Colors.BLACK_20 }]} />
        ) : (
          <View style={styles.gap} />
        )}
        {description ? (
          <>
            <Heading text="Description" />
            <ParsedHyperlinkText style={[TextStyles.regular, styles.text]}>{description}</ParsedHyperlinkText>
          </>
        ) : null}
        {attachments.length ? <Heading text="Attachments" /> : null}
        {attachments.map((item, at) => (
          <ErrorBoundary key={item?._id ?? at} of={item}>
            <AttachedItem item={item} category={item.categories?.[0] ?? category} onPress={() => openItem(item)} />
          </ErrorBoundary>
        ))}
      </ScrollView>
      <EventActions event={event} inTray={!isFullScreen} />
    </View>
  );
});

function Fact({ label, children }: { label: string; children: ReactNode }) {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.line}>
      <Text style={TextStyles.regular}>{label}</Text>
      {children}
    </View>
  );
}

function Heading({ text }: { text: string }) {
  const { TextStyles } = useTheme().Theme;
  return (
    <Text role="heading" aria-level={2} style={[TextStyles.h5, TextStyles.semiBold]}>
      {text}
    </Text>
  );
}

function AttachedItem({ item, category, onPress }: { item: Item; category: string; onPress(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.item}>
      <TouchableButton role="link" aria-label={item.title} style={styles.itemLink} onPress={onPress}>
        <View style={styles.picture}>
          <ItemDisplayImage item={item} hideEars style={styles.filled} />
        </View>
        <View style={styles.words}>
          <Text numberOfLines={2} style={[TextStyles.h5, TextStyles.semiBold]}>
            {item.title}
          </Text>
          <Text style={[TextStyles.regular, { color: Colors.BLACK_50 }]}>
            {isScreenplayCategory(category) ? 'TV & Movies' : category}
          </Text>
        </View>
      </TouchableButton>
      {category === 'Books' && item.thirdPartyId ? (
        <BuyNowBooksButton item={item} thirdPartyId={item.thirdPartyId} origin="Event Detail" mode="dark" />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  // On short screens, the picture shrinks to make room for the text.
  fill: { flex: 1, minHeight: 160 },
  strip: { height: 120, flexShrink: 1, justifyContent: 'center', overflow: 'hidden' },
  banner: { maxHeight: 200, flexShrink: 1, overflow: 'hidden' },
  cover: Columns.reading,
  raised: { marginTop: -40 },
  handle: {
    position: 'absolute',
    top: 10,
    alignSelf: 'center',
    width: 86,
    height: 4,
    borderRadius: 2,
    backgroundColor: DefaultColors.C4C4C4_60,
  },
  body: { ...Columns.reading, padding: Constants.PAGE_SIDE, gap: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  signal: { width: 20, height: 20 },
  title: { lineHeight: 30 },
  name: { flexShrink: 1 },
  rule: { height: 1, marginVertical: 4 },
  gap: { height: 20 },
  text: { lineHeight: 20 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  itemLink: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
  picture: { width: 80, height: 80, borderRadius: 8, overflow: 'hidden' },
  filled: { resizeMode: 'cover' },
  words: { flex: 1, gap: 4 },
});
