import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { CheckIcon } from '@/ui/icons/CheckIcon';
import { ChoiceSheet } from '@/ui/kit/modals/ChoiceSheet';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { SheetLayer } from './SheetLayer';
import { sortLabel } from './sortLabel';

const DIRECTIONS = [
  ['asc', 'Ascending'],
  ['desc', 'Descending'],
] as const;

export const SavesSorting = observer(function SavesSorting(screen: ScreenProps<'SavesSorting'>) {
  const { category = '', itemState } = screen.route.params ?? {};
  const { savesFilterStore: store } = useStores();
  const { Colors } = useTheme().Theme;
  const [option, setOption] = useState(store.activeSort);
  const [direction, setDirection] = useState(store.sortDirection);
  const close = () => closeSelf(screen);
  return (
    <SheetLayer label="Sort by" onClose={close}>
      <ChoiceSheet
        title="Sort by"
        onClose={close}
        action="Done"
        onAct={() => {
          store.confirmSortOptions(option, direction);
          close();
        }}
      >
        <View role="radiogroup" aria-label="Sort by">
          {store.getSortOptionsForCategory(category, itemState).map((one, at) => (
            <View key={one.sortByField}>
              {at > 0 ? <Separator /> : null}
              <Choice
                text={sortLabel(one, category, itemState)}
                isOn={one.sortByField === option.sortByField}
                onPress={() => setOption(one)}
              />
            </View>
          ))}
        </View>
        <View style={[styles.bar, { backgroundColor: Colors.EEEEEE }]} />
        <View role="radiogroup" aria-label="Direction">
          {DIRECTIONS.map(([id, title]) => (
            <Choice key={id} text={title} isOn={id === direction} onPress={() => setDirection(id)} />
          ))}
        </View>
      </ChoiceSheet>
    </SheetLayer>
  );
});

export default Object.assign(SavesSorting, { navigationOptions: { headerShown: false } });

function Choice({ text, isOn, onPress }: { text: string; isOn: boolean; onPress(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton
      role="radio"
      aria-checked={isOn}
      style={[styles.choice, isOn && { backgroundColor: Colors.GOOD_READS }]}
      onPress={onPress}
    >
      <Text style={[TextStyles.h5, isOn && TextStyles.semiBold]}>{text}</Text>
      {isOn ? <CheckIcon size={12} fill={Colors.PERSIMMON} /> : null}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  choice: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: Constants.PAGE_SIDE,
  },
  bar: { height: 8 },
});
