import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { FeedService } from '@/api/FeedService';
import { Constants } from '@/core/Constants';
import { identity } from '@/core/items/identity';
import { usePressGuard } from '@/core/pressGuard';
import type { List, Item } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { globalRootStore } from '@/features/stores/RootStore';
import { screens } from '@/nav/screens';
import { itemRecords } from '@/records/items/records';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ChevronLeftIcon } from '@/ui/icons/Chevrons';
import { PagedList } from '@/ui/kit/PagedList';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchSquare } from '@/ui/kit/touchArea';
import { useTheme } from '@/ui/theme/useTheme';
import { isInList } from '../../isInList';
import { listNotices } from './listNotices';
import { ListRow } from './ListRow';
import type { SheetRequest } from './sheetRequest';

interface Props {
  request: SheetRequest;
  onBack(): void;
  onClose(): void;
}

/** Adds an item to a list. Resolves to true if this changed anything. */
function addToList(item: Item, list: List) {
  const { itemStore, listStore } = globalRootStore;
  const isThere = !!list.isSystemList || isInList(item, list);
  if (isThere && itemRecords.hasItem(item)) return Promise.resolve(false);
  return new Promise<boolean>((resolve) => {
    const done = (error: unknown, own?: Item | null) => resolve(!error && !!own);
    // The list has the item, but the user has no record of it yet.
    if (isThere) itemStore.addItemForUserIfNeeded(identity.newToUser(item), done);
    else listStore.addItemToList(item, list, done);
  });
}

/** Returns the category whose lists can contain the item. Movies and shows share one. */
const shelfOf = (category?: string) => (category === 'Shows' || category === 'Movies' ? 'Screenplay' : category);

export function ListPicker({ request, onBack, onClose }: Props) {
  const item = request.item!;
  const category = item.categories?.[0];
  const { Colors, TextStyles } = useTheme().Theme;
  const [chosen, setChosen] = useState<string>();

  const feed = usePagedFeed<List>({
    keyOf: ({ _id }) => _id,
    load: (cursor, done) =>
      FeedService.getListsFeed(session.userId, cursor, shelfOf(category), (failure, page) =>
        done(failure, page && { rows: page.lists ?? [], next: page.next }),
      ),
  });

  const choose = usePressGuard(async (list: List) => {
    setChosen(list._id);
    if (await addToList(item, list)) listNotices.added(request, list);
    onClose();
  });

  const makeList = () => {
    screens.gotoCreateList(category ?? 'Misc', { items: [{ ...item }], origin: request.origin });
    onClose();
  };

  return (
    <View style={styles.fill}>
      <TouchableButton aria-label="Back" style={styles.back} onPress={onBack}>
        <ChevronLeftIcon fill={Colors.BLACK} />
      </TouchableButton>
      <PagedList
        feed={feed}
        row={(list) => <ListRow list={list} isBusy={chosen === list._id} onPress={() => choose(list)} />}
        label="Your lists"
        empty={null}
        placeholder={96}
        fixed
        contentContainerStyle={styles.list}
        header={
          <TouchableButton aria-label="Create a new list" style={styles.create} onPress={makeList}>
            <View style={[styles.frame, { borderColor: Colors['8E8E93'] }]}>
              <Image source={ZephrinImages.AddNewIcon} alt="" tintColor={Colors.PRIMARY_BLUE} style={styles.plus} />
            </View>
            <Text allowFontScaling={false} style={[TextStyles.h5_5, { color: Colors.PRIMARY_BLUE }]}>
              Create a new list
            </Text>
          </TouchableButton>
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  back: { ...touchSquare, marginLeft: 8 },
  list: { paddingHorizontal: Constants.PAGE_SIDE, paddingBottom: 30 },
  create: { flexDirection: 'row', alignItems: 'center', gap: 16, marginBottom: 16 },
  frame: {
    width: 80,
    height: 80,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  plus: { width: 40, height: 40 },
});
