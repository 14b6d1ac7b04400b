import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { useRerenderAt } from '@/core/useRerenderAt';
import { useStores } from '@/features/stores/StoreContext';
import { dialogs } from '@/platform/dialogs';
import { Avatar } from '@/ui/kit/Avatar';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { canJoinEvent, closedReason } from '../store/doors';
import { RecordingNotice } from './LoadingCover';

/** Covers the room until a host has joined. If the event is postponed in the meantime, displays its new start time. */
export const WaitingRoom = observer(function WaitingRoom({ top }: { top: number }) {
  const { current, call } = useStores().liveEventStore;
  const { TextStyles } = useTheme().Theme;
  const { clubEvent } = current;
  const owner = clubEvent?.owner;
  useRerenderAt(clubEvent?.startTime, clubEvent?.endTime);
  const leave = () =>
    dialogs.alert(
      'Leave Event?',
      'Are you sure?',
      [
        { text: 'No', style: 'cancel' },
        { text: 'Yes', onPress: () => void call.leaveEvent() },
      ],
      { cancelable: false },
    );
  return (
    <View style={[styles.cover, { top }]}>
      {typeof owner === 'object' ? <Avatar user={owner} size={48} /> : null}
      <Text role="status" style={[TextStyles.h4, TextStyles.semiBold, styles.text]}>
        {!clubEvent || canJoinEvent(clubEvent) ? 'Waiting for host to arrive' : closedReason(clubEvent)}
      </Text>
      <RecordingNotice />
      <TouchableButton hitSlop={12} onPress={leave}>
        <Text style={[TextStyles.h5, { color: DefaultColors.PRIMARY_BLUE }]}>Leave Event?</Text>
      </TouchableButton>
    </View>
  );
});

const styles = StyleSheet.create({
  cover: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    paddingTop: 60,
    paddingHorizontal: Constants.PAGE_SIDE,
    gap: 20,
    backgroundColor: DefaultColors['2C2C2E_95'],
  },
  text: { color: DefaultColors.WHITE, textAlign: 'center' },
});
