import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { ArcadeIcon } from '@/features/arcade/ArcadeIcon';
import { ActionButton } from '@/features/newPost/ActionButton';
import { navigate, push } from '@/nav/navigationRef';
import { session } from '@/session/session';
import { SearchIcon } from '@/ui/icons/SearchIcon';
import { Avatar } from '@/ui/kit/Avatar';
import { InboxBell } from '@/ui/kit/InboxBell';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchSquare } from '@/ui/kit/touchArea';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

/** Analytics names of the main tabs that have a `ProductRow` at the top. */
export type TabOrigin = 'Asks Tab' | 'Community' | 'Friends Feed' | 'My Stuff';

const TITLES: Partial<Record<TabOrigin, string>> = { 'Asks Tab': 'Asks', 'Friends Feed': 'Friends' };

/** Label and action of the search button, for the tabs that have one. */
const SEARCHES: Partial<Record<TabOrigin, { label: string; open(): void }>> = {
  'Friends Feed': {
    label: 'Search people',
    open: () => navigate('Find', { defaultCategory: 'People', enableCategoryBar: false }),
  },
  'My Stuff': { label: 'Search My Stuff', open: () => navigate('SavesItemSearch') },
};

/** The top row of a main tab. */
export const ProductRow = observer(function ProductRow({ origin }: { origin: TabOrigin }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const search = SEARCHES[origin];
  return (
    <View style={styles.row}>
      <Avatar user={session.user} size={32} onPress={() => push('ProfileDetail')} />
      <Text role="heading" numberOfLines={1} style={[TextStyles.h1_5, TextStyles.semiBold, styles.title]}>
        {TITLES[origin] ?? origin}
      </Text>
      {origin === 'Asks Tab' ? <ActionButton origin={origin} /> : null}
      {search ? (
        <TouchableButton aria-label={search.label} style={styles.icon} onPress={search.open}>
          <SearchIcon size={24} fill={Colors.BLACK} />
        </TouchableButton>
      ) : null}
      <ArcadeIcon origin={origin} style={styles.icon} />
      <InboxBell color={Colors.BLACK} />
    </View>
  );
});

const styles = StyleSheet.create({
  // Same maximum width as the lists below.
  row: {
    ...Columns.grid,
    height: 44,
    marginTop: 12,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 15,
    paddingRight: 6,
  },
  title: { flex: 1, marginLeft: 12 },
  icon: touchSquare,
});
