import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { feedEvents } from '@/analytics/events/feeds';
import { ItemService } from '@/api/ItemService';
import { CategoryHelper } from '@/core/CategoryHelper';
import { Constants } from '@/core/Constants';
import { identity } from '@/core/items/identity';
import { messageOf } from '@/core/messageOf';
import { nameOf } from '@/core/nameOf';
import { wholeFeed } from '@/core/PagedFeed';
import type { Failure, Item, User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { screens } from '@/nav/screens';
import { dialogs } from '@/platform/dialogs';
import { windowEdges } from '@/platform/WindowEdges';
import { LoaderAnimation } from '@/ui/art/LoaderAnimation';
import { PlusIcon } from '@/ui/icons/PlusIcon';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { LargeItemViewStars } from '../components/views/LargeItemViewStars';

interface Bundle {
  title?: string;
  items: Item[];
  owner?: User;
}

const categoryOf = ({ items }: Bundle) => CategoryHelper.format(items[0]?.categories);

async function load(shareKey: string): Promise<Bundle> {
  const bundle = await ItemService.getBundleFromShareKey(shareKey);
  if (!bundle?.items?.length) throw new Error('An empty bundle');
  return bundle;
}

/** A collection of items that a link points to. It can be saved as a list. */
export function SharedBundle({ navigation, route }: ScreenProps<'SharedBundle'>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [bundle, setBundle] = useState<Bundle>();

  const show = useStable((loaded: Bundle) => {
    setBundle(loaded);
    const owner = nameOf(loaded.owner, '');
    navigation.setOptions(NavigationHeaders.defaultHeader(owner ? `${owner}'s List` : 'List'));
    const places = { origin: 'Deeplink', previousOrigin: 'Deeplink' };
    const about = { title: loaded.title, category: categoryOf(loaded), bundle: loaded.items };
    feedEvents.viewedBundledItemsView({ ...about, ...places });
  });
  const fail = useStable((error: Failure) =>
    dialogs.alert(
      'Oops!',
      messageOf(error, 'There was an error getting this list. Please try again later.'),
      [{ text: 'OK', onPress: () => closeSelf({ navigation, route }) }],
      { cancelable: false },
    ),
  );
  const shareKey = route.params?.shareKey ?? '';
  useEffect(() => {
    let isOpen = true;
    load(shareKey).then(
      (loaded) => isOpen && show(loaded),
      (error: Failure) => isOpen && fail(error),
    );
    return () => void (isOpen = false);
  }, [shareKey, show, fail]);

  if (!bundle) {
    return (
      <View role="status" aria-label="Loading" style={[styles.loading, { backgroundColor: Colors.WHITE }]}>
        <LoaderAnimation />
      </View>
    );
  }

  const { items, title } = bundle;
  const save = () => screens.gotoCreateList(categoryOf(bundle) ?? 'Misc', { title, items, origin: 'Bundled Items' });
  return (
    <View style={[styles.fill, { backgroundColor: Colors.WHITE }]}>
      <PagedList
        feed={wholeFeed(items, identity.getItemKey)}
        row={(item) => (
          <View style={[styles.row, { borderColor: Colors.BLACK_15 }]}>
            <LargeItemViewStars item={item} origin="Bundled Items" style={styles.item} />
          </View>
        )}
        label="Items"
        empty={null}
        placeholder={200}
        fixed
        contentContainerStyle={styles.page}
        header={
          <View style={styles.head}>
            <Text role="heading" style={[TextStyles.h2, TextStyles.bold, styles.title]}>
              {title}
            </Text>
            <Text style={[TextStyles.regular, { color: Colors.BLACK_65 }]}>
              {`${items.length} item${items.length === 1 ? '' : 's'}`}
            </Text>
          </View>
        }
      />
      <TouchableButton style={[styles.save, { backgroundColor: Colors.PRIMARY_BLUE }]} onPress={save}>
        <PlusIcon size={24} fill={DefaultColors.WHITE} />
        <Text style={[TextStyles.h5, TextStyles.semiBold, { color: DefaultColors.WHITE }]}>Save as list</Text>
      </TouchableButton>
    </View>
  );
}
SharedBundle.navigationOptions = NavigationHeaders.defaultHeader();

export default SharedBundle;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  page: { ...Columns.reading, paddingHorizontal: Constants.PAGE_SIDE, paddingBottom: 128 },
  head: { paddingVertical: 20, gap: 6 },
  title: { lineHeight: 28 },
  row: { borderTopWidth: StyleSheet.hairlineWidth },
  item: { paddingTop: 20, paddingBottom: 20 },
  save: {
    position: 'absolute',
    bottom: 32 + windowEdges.bottom,
    alignSelf: 'center',
    height: 50,
    borderRadius: 25,
    paddingHorizontal: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    boxShadow: [{ offsetX: 0, offsetY: 4, blurRadius: 12, color: 'rgba(0, 0, 0, 0.25)' }],
  },
});
