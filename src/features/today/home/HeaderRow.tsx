import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { ArcadeIcon } from '@/features/arcade/ArcadeIcon';
import { useStores } from '@/features/stores/StoreContext';
import { navigate, push } from '@/nav/navigationRef';
import { session } from '@/session/session';
import { SearchIcon } from '@/ui/icons/SearchIcon';
import { Avatar } from '@/ui/kit/Avatar';
import { InboxBell } from '@/ui/kit/InboxBell';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchSquare } from '@/ui/kit/touchArea';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

const { WHITE_20, WHITE_60, WHITE_80 } = DefaultColors;

export const HeaderRow = observer(function HeaderRow() {
  const { todayOrigin: origin, activeCategoriesDisplay: category } = useStores().todayStore;
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.row}>
      <Avatar user={session.user} size={36} onPress={() => push('ProfileDetail')} />
      <View style={styles.middle}>
        <TouchableButton
          role="link"
          hitSlop={{ top: 4, bottom: 4 }}
          style={styles.search}
          onPress={() => navigate('NewFind', { origin, category })}
        >
          <SearchIcon size={20} fill={WHITE_80} />
          <Text numberOfLines={1} style={[TextStyles.regular, styles.mood]}>
            {"What's your mood?"}
          </Text>
        </TouchableButton>
      </View>
      <ArcadeIcon theme="dark" origin={origin} style={styles.icon} />
      <InboxBell color={WHITE_60} />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { height: 40, flexDirection: 'row', alignItems: 'center', paddingLeft: 16, paddingRight: 6 },
  middle: { flex: 1, marginLeft: 8, alignItems: 'center' },
  // The search field is at most as wide as the cards below it.
  search: {
    width: '100%',
    maxWidth: 600,
    height: 36,
    paddingLeft: 10,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 18,
    backgroundColor: WHITE_20,
  },
  mood: { flexShrink: 1, color: WHITE_80 },
  // Taller than the row, so that it is easier to press.
  icon: touchSquare,
});
