import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { DOUBLE_TAP_MS, usePressGuard } from '@/core/pressGuard';
import { useStores } from '@/features/stores/StoreContext';
import { createScreenCheck } from '@/nav/navigationRef';
import { screens } from '@/nav/screens';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Glyph } from '@/ui/icons/Glyph';
import { BarButton } from '@/ui/kit/page/BarButton';
import { PageBar } from '@/ui/kit/page/PageBar';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchSquare } from '@/ui/kit/touchArea';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { BAR } from './RoomHeader';
import type { Room } from './useRoom';

const { BLACK, WHITE } = DefaultColors;

export const LiveEventHeaderBar = observer(function LiveEventHeaderBar({ room }: { room: Room }) {
  const { event, club, isIn, leaveScreen } = room;
  const { current, stage } = useStores().liveEventStore;
  const { TextStyles } = useTheme().Theme;
  const openShareOptions = () =>
    screens.gotoClubEventTray(
      { event: event && { ...event }, club: club && { ...club }, isLive: current.isEventLive },
      createScreenCheck(),
    );
  const isHeard = stage.usingSpeakerOutput;
  const toggleSound = usePressGuard(stage.toggleSpeakerOutput, DOUBLE_TAP_MS);
  return (
    <View style={styles.bar}>
      {/* Covers the full width of the window. On wide screens, `RoomHeader` is only as wide as the middle column. */}
      {isIn ? <View style={styles.ground} /> : null}
      <Text role="heading" aria-level={1} style={[TextStyles.h5, TextStyles.bold, styles.title]}>
        Live Event
      </Text>
      <PageBar tint={WHITE} onBack={leaveScreen}>
        {event ? (
          <BarButton label="Share" icon={ZephrinImages.ShareIcon} tint={WHITE} onPress={openShareOptions} />
        ) : null}
        {isIn ? (
          <TouchableButton
            aria-label={isHeard ? 'Turn sound off' : 'Turn sound on'}
            style={styles.sound}
            onPress={() => toggleSound()}
          >
            <Glyph name={isHeard ? 'sound' : 'soundOff'} size={28} color={WHITE} />
          </TouchableButton>
        ) : null}
      </PageBar>
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    zIndex: 1,
    top: Constants.STATUS_BAR_HEIGHT,
    left: 0,
    right: 0,
    pointerEvents: 'box-none',
  },
  ground: {
    position: 'absolute',
    top: -Constants.STATUS_BAR_HEIGHT,
    left: 0,
    right: 0,
    height: Constants.STATUS_BAR_HEIGHT + BAR,
    backgroundColor: BLACK,
    pointerEvents: 'none',
  },
  title: {
    position: 'absolute',
    left: 100,
    right: 100,
    lineHeight: 44,
    textAlign: 'center',
    color: WHITE,
    pointerEvents: 'none',
  },
  sound: touchSquare,
});
