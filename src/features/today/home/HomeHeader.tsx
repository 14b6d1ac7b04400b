import { observer } from 'mobx-react-lite';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { Gradient } from '@/platform/Gradient';
import { Reachable } from '@/platform/Reachable';
import { ChevronDownIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { HeaderRow } from './HeaderRow';
import { TodayTabs } from './TodayTabs';

interface Props {
  /** 1 shows the whole header, 0 only the tabs. */
  visibility: Animated.Value;
  hidden: boolean;
}

const HIDDEN_SHIFT = 40;
/** How much further the tabs move up than the rest of the header. */
const TABS_SHIFT = 8;

export const HomeHeader = observer(function HomeHeader({ visibility, hidden }: Props) {
  const { activeCategoriesDisplay } = useStores().todayStore;
  const { TextStyles } = useTheme().Theme;
  const { top } = useSafeAreaInsets();
  const up = (by: number) => [{ translateY: visibility.interpolate({ inputRange: [0, 1], outputRange: [-by, 0] }) }];
  const text = [TextStyles.small, styles.text];

  return (
    <Animated.View style={[styles.header, { paddingTop: top + 8, transform: up(HIDDEN_SHIFT) }]}>
      <Gradient
        colors={[DefaultColors.PITCH_BLACK_80, DefaultColors.PITCH_BLACK_0]}
        style={[StyleSheet.absoluteFill, styles.shade]}
      />
      <Animated.View aria-hidden={hidden} style={{ opacity: visibility, pointerEvents: hidden ? 'none' : 'auto' }}>
        <Reachable covered={hidden}>
          <HeaderRow />
        </Reachable>
      </Animated.View>
      <Animated.View style={[styles.tabs, { transform: up(TABS_SHIFT) }]}>
        <TodayTabs />
      </Animated.View>
      <Animated.View
        aria-hidden={hidden}
        style={[styles.line, { opacity: visibility, pointerEvents: hidden ? 'none' : 'auto' }]}
      >
        <TouchableButton
          disabled={hidden}
          hitSlop={{ bottom: 11 }}
          style={styles.filter}
          onPress={() => push('TodayCategorySelector')}
        >
          <Text numberOfLines={1} style={text}>
            Showing: <Text style={[text, TextStyles.weightBold]}>{activeCategoriesDisplay}</Text>
          </Text>
          <View style={styles.chevron}>
            <ChevronDownIcon color={DefaultColors.WHITE} />
          </View>
        </TouchableButton>
      </Animated.View>
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1, pointerEvents: 'box-none' },
  shade: { pointerEvents: 'none' },
  tabs: { marginTop: 16, pointerEvents: 'box-none' },
  line: { flexDirection: 'row', paddingHorizontal: 16 },
  filter: { flexShrink: 1, height: 33, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12 },
  text: { color: DefaultColors.WHITE },
  chevron: { marginLeft: 2 },
});
