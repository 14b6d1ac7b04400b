import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { screens } from '@/nav/screens';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Glyph } from '@/ui/icons/Glyph';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { BarButton } from '@/ui/kit/page/BarButton';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { BAR } from './RoomHeader';
import type { Room } from './useRoom';

const { WHITE } = DefaultColors;

/** The way back, what the event is about, and a switch that silences the whole room. */
export const LiveEventHeaderBar = observer(function LiveEventHeaderBar({ room }: { room: Room }) {
  const { store, event, club, isIn, leaveScreen } = room;
  const { TextStyles } = useTheme().Theme;
  const openShareOptions = () =>
    screens.gotoClubEventTray({ event: event && { ...event }, club: club && { ...club }, isLive: store.isEventLive });
  const isHeard = store.usingSpeakerOutput;
  return (
    <View style={styles.bar}>
      <Text role="heading" aria-level={1} style={[TextStyles.h5, TextStyles.bold, styles.title]}>
        Live Event
      </Text>
      {NavigationHeaders.backIcon(leaveScreen, { tintColor: WHITE })}
      <View style={styles.actions}>
        {event ? (
          <BarButton label="Share" icon={ZephrinImages.ShareIcon} tint={WHITE} onPress={openShareOptions} />
        ) : null}
        {isIn ? (
          <TouchableButton
            aria-label={isHeard ? 'Silence the room' : 'Hear the room'}
            style={styles.sound}
            onPress={store.toggleSpeakerOutput}
          >
            <Glyph name={isHeard ? 'sound' : 'soundOff'} size={28} color={WHITE} />
          </TouchableButton>
        ) : null}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    zIndex: 1,
    top: Constants.STATUS_BAR_HEIGHT,
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    height: BAR,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  title: { position: 'absolute', left: 100, right: 100, textAlign: 'center', color: WHITE, pointerEvents: 'none' },
  actions: { flexDirection: 'row', alignItems: 'center', pointerEvents: 'box-none' },
  sound: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
