import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { Animated, Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from '@/nav/params';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { dragArea } from '@/platform/dragArea';
import { ChevronDownIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchSquare } from '@/ui/kit/touchArea';
import { SheetMotion } from '@/ui/kit/tray/SheetMotion';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import type { Room } from '../useRoom';
import { LiveEventActionRow } from './LiveEventActionRow';
import { TooChattyBox, type ChattyInput } from './TooChattyBox';

const HEADER_HEIGHT = 70;
const COLLAPSED_RATIO = 0.3;
/**
 * The sheet expands when the text field is focused, and collapses on blur. Both are delayed, because a tap next to the
 * field may blur it for only a moment.
 */
const FOCUS_DELAY_MS = 200;

export const ChatSheet = observer(function ChatSheet({ route, room }: ScreenProps<'LiveEventDetail'> & { room: Room }) {
  const { isChatOpen, setChatOpen } = room;
  const { Colors } = useTheme().Theme;
  const window = useWindowDimensions();
  const [height, setHeight] = useState(window.height);
  const { bottom } = useSafeAreaInsets();
  const covered = useKeyboardHeight() || bottom;
  const points = [
    Math.max(height * COLLAPSED_RATIO, HEADER_HEIGHT + 130) + bottom,
    height - Constants.STATUS_BAR_HEIGHT,
  ];
  const [space, setSpace] = useState(points[0]!);
  const scrolls = useStable((from: number) => from > height - space + HEADER_HEIGHT);
  const onRest = useStable((at: number) => {
    if (isChatOpen === (at === 1)) return;
    setChatOpen(at === 1);
    if (at === 0) Keyboard.dismiss();
  });
  const [motion] = useState(() => new SheetMotion(points, { onRoom: setSpace, onRest, scrolls }));
  const input = useRef<ChattyInput>(null);

  // First, because `resize` reports where the sheet rests.
  useEffect(() => motion.snapTo(isChatOpen ? 1 : 0), [motion, isChatOpen]);
  useEffect(() => motion.resize(points));

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const soon = (act: () => void) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(act, FOCUS_DELAY_MS);
  };
  const toggle = () => {
    ignoreSecondTap();
    setChatOpen(!isChatOpen);
    if (isChatOpen) Keyboard.dismiss();
    else soon(() => input.current?.focus());
  };

  return (
    <View style={[styles.screen, dragArea.frame]} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      <Animated.View
        {...motion.pan.panHandlers}
        style={[
          styles.sheet,
          dragArea.style,
          {
            // Taller than the screen, so that no gap appears below the sheet when it is dragged past its highest
            // position.
            height: height * 2,
            top: height,
            backgroundColor: Colors.WHITE,
            transform: [{ translateY: Animated.multiply(motion.height, -1) }],
          },
        ]}
      >
        <View style={[styles.header, { borderBottomColor: Colors.ITEM_OUTLINE }]}>
          <LiveEventActionRow route={route} />
          <TouchableButton
            aria-label={isChatOpen ? 'Make the chat smaller' : 'Make the chat larger'}
            aria-expanded={isChatOpen}
            style={[styles.chevron, !isChatOpen && styles.up]}
            onPress={toggle}
          >
            <ChevronDownIcon color={Colors.BLACK} />
          </TouchableButton>
        </View>
        <View style={{ height: space - HEADER_HEIGHT - covered }}>
          <TooChattyBox ref={input} onChatBoxFocus={(focused) => soon(() => setChatOpen(focused))} />
        </View>
      </Animated.View>
    </View>
  );
});

const styles = StyleSheet.create({
  // In front of the navigation bar, so that the expanded sheet covers it.
  screen: { ...StyleSheet.absoluteFill, zIndex: 1, pointerEvents: 'box-none' },
  sheet: {
    ...Columns.reading,
    position: 'absolute',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
  },
  header: { height: HEADER_HEIGHT, flexDirection: 'row', alignItems: 'center', paddingLeft: 16, borderBottomWidth: 1 },
  up: { transform: [{ rotate: '180deg' }] },
  chevron: touchSquare,
});
