import { observer } from 'mobx-react-lite';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ClubsService } from '@/api/ClubsService';
import { calendarTime } from '@/core/calendarTime';
import { Constants } from '@/core/Constants';
import { usePressGuard } from '@/core/pressGuard';
import { idOf } from '@/core/refs';
import type { Club, ClubEvent } from '@/core/types';
import { useRerenderAt } from '@/core/useRerenderAt';
import { useStable } from '@/core/useStable';
import { useStores } from '@/features/stores/StoreContext';
import { createScreenCheck } from '@/nav/navigationRef';
import { screens } from '@/nav/screens';
import { dialogs } from '@/platform/dialogs';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { events } from '@/records/tables';
import { session } from '@/session/session';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { addToCalendar, isComing, rsvp } from '../eventActions';
import { isLive } from './usePinnedEvent';

interface Props {
  event: ClubEvent;
  club: Club;
  origin: string;
  /** Shows a Join button while the event is live. */
  canJoin?: boolean;
  /** Called once a cancellation has succeeded or failed. */
  onCancelled(): void;
}

export const PinnedEvent = observer(function PinnedEvent({ event, club, origin, canJoin, onCancelled }: Props) {
  const { liveEventStore } = useStores();
  const { TextStyles } = useTheme().Theme;
  const isOwn = idOf(event.owner) === session.userId;
  useRerenderAt(event.startTime);
  const live = isLive(event);
  const comes = isComing(event);
  const onClubEventUpdate = useStable((changed: ClubEvent) => void events.upsert(changed));
  const toggleRsvp = usePressGuard(() => {
    ignoreSecondTap(); // the number of guests appears above the button and moves it
    rsvp(event, club, origin);
  });
  const white = [TextStyles.regular, styles.white];

  const edit = () =>
    screens.gotoCreateClubEvent({
      clubEvent: event,
      category: Constants.SINGULAR_CATEGORY[club.category ?? ''],
      origin,
      club,
      onClubEventUpdate,
    });
  const cancel = () =>
    dialogs.alert(
      'Cancel Event?',
      'Are you sure?',
      [
        { text: 'No', style: 'cancel' },
        {
          text: 'Yes',
          onPress: () =>
            events.change(
              event,
              { show: { archived: true }, send: (done) => ClubsService.cancelEvent(event._id, done) },
              onCancelled,
            ),
        },
      ],
      { cancelable: false },
    );
  const button = (text: string, onPress: () => void) => (
    <TouchableButton hitSlop={8} style={styles.button} onPress={onPress}>
      <Text style={[TextStyles.h5, TextStyles.semiBold, styles.white]}>{text}</Text>
    </TouchableButton>
  );

  return (
    <Pressable
      accessible={false} // Otherwise, screen readers on iPhones couldn't reach the buttons inside.
      role="group"
      aria-label={`Live event: ${event.name}`}
      style={styles.card}
      onPress={() => screens.gotoClubEventTray({ event, club, onClubEventUpdate }, createScreenCheck())}
    >
      <View style={styles.row}>
        <Text numberOfLines={2} style={[white, TextStyles.semiBold, styles.when]}>
          {live ? 'Live Event Now' : 'Live Event'} | {calendarTime(event.startTime)}
        </Text>
        {isOwn && !live ? button('Edit', edit) : null}
      </View>
      <Text numberOfLines={2} style={[TextStyles.h5, TextStyles.semiBold, styles.white]}>
        {event.name}
      </Text>
      {event.rsvpCount ? <Text style={white}>{event.rsvpCount} attending</Text> : null}
      <View style={[styles.row, styles.actions]}>
        {isOwn ? button('Cancel event', cancel) : null}
        {live && canJoin
          ? button(liveEventStore.current.isIn(event._id) ? 'Back to event' : 'Join', () =>
              screens.gotoClubEventDetail({ clubEvent: event, club, onClubEventUpdate }, createScreenCheck()),
            )
          : null}
        {isOwn || (live && canJoin) ? null : (
          <>
            {button('Add To Cal', () => addToCalendar(event))}
            {button(comes ? "✓ RSVP'd" : 'RSVP', () => toggleRsvp())}
          </>
        )}
      </View>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  card: { padding: 12, gap: 4, borderRadius: 12, backgroundColor: 'rgba(0, 0, 0, 0.35)' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  actions: { flexWrap: 'wrap', rowGap: 0 },
  when: { flexShrink: 1, fontSize: 13 },
  white: { color: DefaultColors.WHITE },
  button: { minHeight: 32, justifyContent: 'center' },
});
