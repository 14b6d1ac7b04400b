import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { usePressGuard } from '@/core/pressGuard';
import { idOf } from '@/core/refs';
import type { Club, ClubEvent } from '@/core/types';
import { withNoun } from '@/core/withNoun';
import { isComing, rsvp } from '@/features/groups/eventActions';
import { useStores } from '@/features/stores/StoreContext';
import { createReturnCheck } from '@/nav/navigationRef';
import { screens } from '@/nav/screens';
import { ownership } from '@/session/ownership';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  event: ClubEvent;
  club: Club;
  isFullScreen: boolean;
  isLive: boolean;
  startingSoon: boolean;
  onClubEventUpdate?: (event: ClubEvent) => void;
  toggleModal?: () => void;
}

/** How long the tray takes to close. */
const CLOSE_MS = 200;

export const Attendance = observer(function Attendance(props: Props) {
  const { event, club, isFullScreen, isLive, startingSoon, onClubEventUpdate, toggleModal } = props;
  const { call, current, people } = useStores().liveEventStore;
  const { Colors, TextStyles } = useTheme().Theme;
  const isOwn = ownership.isOwner(idOf(event.owner));
  const isInterested = isComing(event);

  const join = usePressGuard(() => {
    const isDue = createReturnCheck();
    toggleModal?.();
    const open = () => screens.gotoClubEventDetail({ clubEvent: { ...event }, club, onClubEventUpdate }, isDue);
    setTimeout(open, CLOSE_MS);
  }, 2000);
  const toggleInterest = usePressGuard(() =>
    rsvp(event, club, isFullScreen ? 'Event Detail View' : 'Event Detail Tray', onClubEventUpdate),
  );
  const words = [TextStyles.regular, TextStyles.semiBold];
  const dark = [styles.pill, { backgroundColor: Colors.BLACK, borderColor: Colors.BLACK }];

  if (isFullScreen && isLive && call.isOnCallWithEvent(event)) {
    return (
      <Text style={[TextStyles.regular, TextStyles.italic, { color: Colors.BLACK_50 }]}>
        {withNoun(people.totalCount || 1, 'attendee')}
      </Text>
    );
  }
  if (isLive) {
    return (
      <TouchableButton style={dark} onPress={() => join()}>
        <Text style={[words, { color: Colors.WHITE }]}>{current.isIn(event._id) ? 'Back to event' : 'Join Event'}</Text>
      </TouchableButton>
    );
  }
  if (startingSoon && (isInterested || isOwn)) {
    return (
      <View role="status" style={[styles.pill, { borderColor: Colors.BLACK_20 }]}>
        <Text style={words}>Starting Soon</Text>
      </View>
    );
  }
  if (isOwn) return null;
  return (
    <TouchableButton
      aria-pressed={isInterested}
      style={isInterested ? dark : [styles.pill, { borderColor: Colors.BLACK }]}
      onPress={() => toggleInterest()}
    >
      <Text style={[words, isInterested && { color: Colors.WHITE }]}>Interested</Text>
    </TouchableButton>
  );
});

const styles = StyleSheet.create({
  pill: {
    width: 128,
    height: 44,
    borderWidth: 1,
    borderRadius: 32,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
