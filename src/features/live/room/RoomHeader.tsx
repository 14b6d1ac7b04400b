import { observer } from 'mobx-react-lite';
import { Animated, Image, StyleSheet, Text, View, type LayoutChangeEvent } from 'react-native';
import { Constants } from '@/core/Constants';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { WalkthroughAnchor } from '@/platform/WalkthroughAnchor';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { ClubEventPreviewCard } from '../components/ClubEventPreviewCard';
import { eventPicture } from '../components/eventPicture';
import { TABS, type Tab } from '../rtc/ClubEventConstants';
import { ConnectionLine } from './ConnectionLine';

/** Height of the navigation bar, in points. */
export const BAR = 44;
/** Height of the tabs below the event's card, in points. */
export const TAB_ROW = 38;
const MIN_HEIGHT = 160;

interface Props {
  scrollY: Animated.Value;
  height: number;
  onHeight(height: number): void;
}

/** The event's card and the tabs. Scrolls with the list until only the tabs are visible. */
export const RoomHeader = observer(function RoomHeader({ scrollY, height, onHeight }: Props) {
  const { current, chat } = useStores().liveEventStore;
  const { clubEvent, club, attachments } = current;
  const rest = Constants.STATUS_BAR_HEIGHT + BAR + TAB_ROW;
  const way = Math.max(1, height - rest);
  const measure = ({ nativeEvent }: LayoutChangeEvent) =>
    onHeight(Math.max(MIN_HEIGHT, Math.ceil(nativeEvent.layout.height)));
  const change = (tab: Tab) => {
    if (tab === TABS.ATTACHMENTS) scrollY.setValue(0);
    chat.setActiveTab(tab);
  };
  const translateY = scrollY.interpolate({ inputRange: [0, way], outputRange: [0, -way], extrapolate: 'clamp' });
  const scale = scrollY.interpolate({ inputRange: [-140, 0], outputRange: [1.2, 1], extrapolate: 'clamp' });
  const opacity = scrollY.interpolate({ inputRange: [0, height / 3], outputRange: [1, 0], extrapolate: 'clamp' });
  if (!clubEvent) return null;
  const category = club?.category;
  return (
    <Animated.View style={[styles.header, { transform: [{ translateY }, { scale }] }]} onLayout={measure}>
      <Animated.View style={{ opacity }}>
        <ConnectionLine />
        <ClubEventPreviewCard
          presentationStyle="event"
          height={132}
          title={clubEvent.name}
          type={clubEvent.cardType ?? 'default'}
          image={eventPicture({ ...clubEvent, cardType: clubEvent.cardType ?? 'default' }, category)}
          category={category}
          attachment={attachments.find(({ categories }) => categories?.[0] === 'Books')}
          openEventDetails={() =>
            push('EventDetailScreen', {
              event: { ...clubEvent },
              club: club && { ...club },
              isLive: current.isEventLive,
              isFullScreen: true,
            })
          }
        />
      </Animated.View>
      <Tabs onChange={change} />
    </Animated.View>
  );
});

const Tabs = observer(function Tabs({ onChange }: { onChange(tab: Tab): void }) {
  const { current, chat } = useStores().liveEventStore;
  const { TextStyles } = useTheme().Theme;
  const count = current.attachments.length + current.liveChatItems.length;
  const tab = (name: Tab, label: string, isNew: boolean) => {
    const isActive = chat.activeTab === name;
    const color = name === TABS.CHAT ? DefaultColors.EVENT_GREEN : DefaultColors.WHITE;
    return (
      <TouchableButton role="tab" aria-selected={isActive} style={styles.tab} onPress={() => onChange(name)}>
        <View style={styles.label}>
          {name === TABS.CHAT ? <Image source={ZephrinImages.LiveIndicator} alt="" style={styles.live} /> : null}
          <Text style={[TextStyles.regular, TextStyles.semiBold, { color: color }]}>{label}</Text>
          {isNew ? <View role="img" aria-label="New" style={styles.pip} /> : null}
        </View>
        <View style={[styles.line, isActive && styles.lineShown]} />
      </TouchableButton>
    );
  };
  return (
    <View role="tablist" style={styles.tabs}>
      {tab(TABS.CHAT, 'Live Chat', false)}
      <WalkthroughAnchor id="community.event.attachments" style={styles.half}>
        {tab(TABS.ATTACHMENTS, `${count} Attachment${count === 1 ? '' : 's'}`, chat.showPip)}
      </WalkthroughAnchor>
    </View>
  );
});

const { BLACK, WHITE_50 } = DefaultColors;

const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    zIndex: 1,
    top: 0,
    left: 0,
    right: 0,
    paddingTop: Constants.STATUS_BAR_HEIGHT + BAR,
    overflow: 'hidden',
    backgroundColor: BLACK,
    pointerEvents: 'box-none',
  },
  tabs: { flexDirection: 'row', height: TAB_ROW, marginTop: 10 },
  half: { flex: 1 },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'space-between' },
  label: { flexDirection: 'row', alignItems: 'center', gap: 6, flexGrow: 1 },
  live: { width: 20, height: 20 },
  pip: { width: 8, height: 8, borderRadius: 4, backgroundColor: DefaultColors.FF5164 },
  line: { height: 4, width: '85%' },
  lineShown: { backgroundColor: WHITE_50 },
});
