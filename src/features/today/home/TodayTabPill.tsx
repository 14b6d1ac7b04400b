import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import type { TodayTab } from '@/core/cardTypes';
import { useStores } from '@/features/stores/StoreContext';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

const { WHITE, WHITE_60, WHITE_80, BLACK } = DefaultColors;

interface Props extends Pick<TodayTab, 'id' | 'title' | 'removable'> {
  onWidth(id: string, width: number): void;
}

/**
 * Takes the tab's id and title as props instead of the whole tab, which contains its cards. Otherwise, new cards would
 * re-render the pill.
 */
export const TodayTabPill = observer(function TodayTabPill({ id, title, removable, onWidth }: Props) {
  const { todayStore } = useStores();
  const { TextStyles } = useTheme().Theme;
  const active = todayStore.isTabActive(id);
  return (
    <View
      style={[styles.pill, active && styles.active]}
      onLayout={({ nativeEvent }) => onWidth(id, nativeEvent.layout.width)}
    >
      <TouchableButton aria-pressed={active} style={styles.touch} onPress={() => todayStore.setActiveTab(id, true)}>
        <Text numberOfLines={1} style={[TextStyles.regular, TextStyles.semiBold, { color: active ? WHITE : WHITE_80 }]}>
          {title}
        </Text>
      </TouchableButton>
      {removable ? (
        <TouchableButton
          aria-label={`Close ${title}`}
          style={[styles.touch, styles.close]}
          onPress={() =>
            todayStore.removeDrillDownTab(id, { filter: title, origin: `${todayStore.todayOrigin} | Banner` })
          }
        >
          <CancelIcon />
        </TouchableButton>
      ) : null}
    </View>
  );
});

const CancelIcon = () => (
  <Svg width={16} height={16} viewBox="0 0 16 16">
    <Circle cx={8} cy={8} r={7} fill={WHITE} />
    <Path d="M5.5 5.5l5 5m0-5l-5 5" stroke={BLACK} strokeWidth={1.5} strokeLinecap="round" />
  </Svg>
);

const styles = StyleSheet.create({
  pill: {
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  active: { borderColor: WHITE_60 },
  touch: {
    height: 44,
    marginTop: -12,
    paddingTop: 12,
    paddingHorizontal: 12,
    marginHorizontal: -12,
    justifyContent: 'center',
    // Draws the focus ring inside, because the strip would clip an outer one.
    borderRadius: 22,
    outlineOffset: -2,
  },
  close: { paddingLeft: 6, marginLeft: -6 },
});
