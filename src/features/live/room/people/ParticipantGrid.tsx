import { observer } from 'mobx-react-lite';
import { Animated, StyleSheet, View, type FlatListProps } from 'react-native';
import { isMember } from '@/core/members';
import { useStores } from '@/features/stores/StoreContext';
import { createScreenCheck } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { screens } from '@/nav/screens';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import type { CurrentEvent } from '../../store/CurrentEvent';
import type { Participant } from '../../store/People';
import { ClubEventParticipant } from './ClubEventParticipant';
import { LoadMore } from './LoadMore';
import { openProfile, reportUser } from './participantMenu';

type Listed = Omit<FlatListProps<Participant[]>, 'data' | 'renderItem'>;

const keyOf = (row: Participant[], index: number) =>
  row[0]?.user ? `${row[0].role}_${row[0].user._id}_${row.length}_${index}` : String(index);

/** The listeners' and speakers' view of the people in the event. Hosts see `HostList`. */
export const ParticipantGrid = observer(function ParticipantGrid(props: Listed) {
  const { people } = useStores().liveEventStore;
  return (
    <Animated.FlatList
      {...(props as object)}
      aria-label="People in the event"
      data={people.showAllParticipants ? people.allParticipantsForMemberChunked : people.participantsForMemberChunked}
      keyExtractor={keyOf}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      renderItem={({ item }) => <MemberParticipantRow row={item} />}
      ListFooterComponent={LoadMore}
    />
  );
});

const MemberParticipantRow = ({ row }: { row: Participant[] }) => (
  <View style={styles.row}>
    {row.map((participant) => (
      <ErrorBoundary key={participant.user?._id} of={participant}>
        <Tile participant={participant} />
      </ErrorBoundary>
    ))}
  </View>
);

/** A separate observer, so that it doesn't re-render when others join or leave. */
const Tile = observer(function Tile({ participant }: { participant: Participant }) {
  const { current } = useStores().liveEventStore;
  const id = participant.user?._id ?? '';
  return (
    <ClubEventParticipant
      participant={participant}
      size={48}
      isFeatured={isMember(current.clubEvent?.featuredSpeakers, id)}
      style={styles.tile}
      onPress={() => showMemberOptions(current, id)}
    />
  );
});

function showMemberOptions(current: CurrentEvent, userId: string) {
  /** Reopens the room once the report form has closed, unless the user has left the event or the screen. */
  const comeBack = () => {
    const { clubEvent, club } = current;
    const isSameScreen = createScreenCheck();
    const isDue = () => current.isIn(clubEvent?._id) && isSameScreen();
    if (clubEvent) screens.gotoClubEventDetail({ clubEvent, club: club ?? undefined }, isDue);
  };
  const actions = [() => openProfile(current, userId), () => reportUser(userId, comeBack)];
  overlays.showActionSheet({ options: ['View Profile', 'Report', 'Cancel'], cancelButtonIndex: 2 }, (index) =>
    actions[index]?.(),
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 100 },
  tile: { width: '25%' },
});
