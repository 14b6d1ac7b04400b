import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { idOf } from '@/core/refs';
import type { Ask } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { ownership } from '@/session/ownership';
import { PlusIcon } from '@/ui/icons/PlusIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

export const TrayAskButtons = observer(function TrayAskButtons({ ask: copy }: { ask: Ask }) {
  const { askStore } = useStores();
  const ask = askStore.getStoredAskById(copy._id) ?? copy;
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const owner = idOf(ask.owner);
  const text = [TextStyles.h5, TextStyles.semiBold];
  return (
    <View style={[styles.band, { backgroundColor: Colors.WHITE, paddingBottom: bottom }]}>
      {askStore.canSuggest(ask) ? (
        <TouchableButton
          style={[styles.pill, { backgroundColor: Colors.BLACK }]}
          onPress={() => askStore.openAddSuggestion(ask, 'Ask Detail')}
        >
          <PlusIcon size={18} fill={Colors.WHITE} />
          <Text style={[text, { color: Colors.WHITE }]}>{ownership.isOwner(owner) ? ' Add' : ' Suggest'}</Text>
        </TouchableButton>
      ) : null}
      <TouchableButton
        style={[styles.pill, { borderWidth: 1, borderColor: Colors.BLACK }]}
        onPress={() => push('AskDetail', { ask: { ...ask } })}
      >
        <Text style={text}>See all details</Text>
      </TouchableButton>
    </View>
  );
});

const styles = StyleSheet.create({
  band: {
    ...Columns.reading,
    position: 'absolute',
    bottom: 0,
    minHeight: 84,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    paddingHorizontal: Constants.PAGE_SIDE,
  },
  pill: {
    width: 160,
    flexShrink: 1,
    height: 44,
    borderRadius: 22,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
