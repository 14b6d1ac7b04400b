import { useState } from 'react';
import { Dimensions, StyleSheet, Text, View } from 'react-native';
import { Device } from '@/core/Device';
import { usePressGuard } from '@/core/pressGuard';
import { useStores } from '@/features/stores/StoreContext';
import { windowEdges } from '@/platform/WindowEdges';
import { CheckIcon } from '@/ui/icons/CheckIcon';
import { PlusIcon } from '@/ui/icons/PlusIcon';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { withBottomTray } from '@/ui/kit/tray/withBottomTray';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

/** In narrower windows, the categories need two lines. */
const ONE_LINE_WIDTH = 375;
const isNarrow = Device.isSmallDevice() || Dimensions.get('window').width < ONE_LINE_WIDTH;
/** The last part keeps "Update" above the navigation buttons of Android, which are taller than an iPhone's edge. */
const HEIGHT = (isNarrow ? 320 : 280) + Math.max(0, windowEdges.bottom - 34);

function Selector({ handleLayout, tray }: TrayContentProps<'TodayCategorySelector'>) {
  const { todayStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const [before] = useState(() => todayStore.categoryFilters.map(({ active }) => active));
  const [chosen, choose] = useState(before);
  const changed = chosen.some((active, at) => active !== before[at]);

  const update = () => {
    const [screenplay = false, books = false, podcasts = false] = chosen;
    todayStore.setCategoryFilters(screenplay, books, podcasts);
    tray.close();
  };

  return (
    <View style={[styles.tray, { height: HEIGHT }]} onLayout={handleLayout}>
      <View style={[styles.head, { borderColor: Colors.ITEM_SEPARATOR }]}>
        <Text role="heading" style={[TextStyles.h5, TextStyles.semiBold]}>
          Showing Categories
        </Text>
      </View>
      <Text style={[TextStyles.regular, styles.text, { color: Colors.BLACK_70 }]}>
        Recommendations and content for selected categories will be shown in the feed
      </Text>
      <View style={styles.pills}>
        {todayStore.categoryFilters.map(({ title }, at) => (
          <Pill
            key={title}
            title={title}
            active={!!chosen[at]}
            onToggle={() => choose(chosen.map((one, index) => (index === at ? !one : one)))}
          />
        ))}
      </View>
      <View style={styles.update}>
        <ModalButton dark text="Update" disabled={!changed} onPress={update} />
      </View>
    </View>
  );
}

function Pill({ title, active, onToggle }: { title: string; active: boolean; onToggle(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const color = active ? DefaultColors.WHITE : Colors.BLACK_60;
  const toggle = usePressGuard(onToggle);
  return (
    <TouchableButton
      role="checkbox"
      aria-checked={active}
      aria-label={title}
      style={[
        styles.pill,
        active
          ? { backgroundColor: Colors.FF7C61, borderColor: Colors.FF7C61 }
          : { backgroundColor: Colors.WHITE, borderColor: Colors.BLACK_20 },
      ]}
      onPress={() => toggle()}
    >
      <Text style={[TextStyles.regular, TextStyles.semiBold, { color }]}>{title}</Text>
      {active ? <CheckIcon size={10} fill={color} /> : <PlusIcon size={16} fill={color} />}
    </TouchableButton>
  );
}

export const TodayCategorySelector = withBottomTray<'TodayCategorySelector'>(
  Object.assign(Selector, { defaultProps: { snapShort: HEIGHT } }),
);
export default TodayCategorySelector;

const styles = StyleSheet.create({
  tray: { paddingHorizontal: 16 },
  head: { height: 36, alignItems: 'center', justifyContent: 'center', borderBottomWidth: 1, marginHorizontal: -16 },
  text: { marginTop: 12, lineHeight: 20, textAlign: 'center' },
  pills: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 6, marginTop: 12 },
  pill: {
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 17,
  },
  update: { marginTop: 16 },
});
