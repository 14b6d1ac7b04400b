import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { Gradient } from '@/platform/Gradient';
import { useTopGround } from '@/ui/theme/barStyle';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { AttachmentsPane } from './attachments/AttachmentsPane';
import { ChatSheet } from './chat/ChatSheet';
import { ClosedDoor } from './ClosedDoor';
import { LiveEventHeaderBar } from './LiveEventHeaderBar';
import { LoadingCover } from './LoadingCover';
import { MicrophoneBar } from './MicrophoneBar';
import { HostList } from './people/HostList';
import { ParticipantGrid } from './people/ParticipantGrid';
import { BAR, RoomHeader, TAB_ROW } from './RoomHeader';
import { useRoom } from './useRoom';
import { WaitingRoom } from './WaitingRoom';

const { EVENT_CATEGORY_GRADIENT } = DefaultColors;
const NO_CATEGORY = [DefaultColors['4A4A4A'], DefaultColors['6E5163']] as const;

const groundFor = (category?: string) =>
  (EVENT_CATEGORY_GRADIENT as Record<string, readonly [string, string]>)[category || 'Screenplay'] ?? NO_CATEGORY;

export const LiveEventDetail = observer(function LiveEventDetail(props: ScreenProps<'LiveEventDetail'>) {
  const room = useRoom(props);
  useTopGround('dark');
  const { event, club, isIn, isLoading } = room;
  const { current, call, chat } = useStores().liveEventStore;
  const window = useWindowDimensions();
  const [scrollY] = useState(() => new Animated.Value(0));
  const [headerHeight, setHeaderHeight] = useState(160);
  const top = Constants.STATUS_BAR_HEIGHT + BAR;

  const isWaiting = current.isInWaitingRoom && !current.isEventOwner;
  const list = {
    onScroll: Animated.event([{ nativeEvent: { contentOffset: { y: scrollY } } }], { useNativeDriver: false }),
    scrollEventThrottle: 10,
    contentContainerStyle: {
      paddingTop: headerHeight + 24,
      paddingHorizontal: Constants.PAGE_SIDE,
      paddingBottom: window.height * 0.7,
      minHeight: window.height + headerHeight - top - TAB_ROW,
    },
  };
  const pane = () => {
    if (chat.activeTab === 'ATTACHMENTS') return <AttachmentsPane top={headerHeight} />;
    return current.isHost ? <HostList {...list} /> : <ParticipantGrid {...list} />;
  };

  return (
    <Gradient colors={groundFor(club?.category)} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.room}>
      {/* Rendered first, so that it is also first in tab order. */}
      <LiveEventHeaderBar room={room} />
      {isIn ? (
        <View style={styles.column}>
          <RoomHeader scrollY={scrollY} height={headerHeight} onHeight={setHeaderHeight} />
          {pane()}
          {isWaiting && !isLoading && chat.activeTab === 'CHAT' ? <WaitingRoom top={headerHeight} /> : null}
        </View>
      ) : (
        <ClosedDoor event={event} />
      )}
      {isIn && !isLoading && call.isOnStage && chat.activeTab === 'ATTACHMENTS' ? <MicrophoneBar /> : null}
      {isLoading ? <LoadingCover /> : null}
      {isIn && !isLoading && !isWaiting && chat.activeTab === 'CHAT' ? <ChatSheet {...props} room={room} /> : null}
    </Gradient>
  );
});

export default Object.assign(LiveEventDetail, { navigationOptions: { headerShown: false } });

const styles = StyleSheet.create({
  room: { flex: 1, overflow: 'hidden' },
  column: { ...Columns.reading, flex: 1 },
});
