import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { identity } from '@/core/items/identity';
import { usePressGuard } from '@/core/pressGuard';
import { itemSharing } from '@/features/sharing/itemSharing';
import { listSharing } from '@/features/sharing/listSharing';
import { useStores } from '@/features/stores/StoreContext';
import { itemRecords } from '@/records/items/records';
import { traits } from '@/records/lists/traits';
import { lists } from '@/records/tables';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Glyph } from '@/ui/icons/Glyph';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { listNotices } from './listNotices';
import type { SheetRequest } from './sheetRequest';

const ROW_HEIGHT = 70;

interface Props {
  request: SheetRequest;
  onClose(): void;
  onChooseList(): void;
}

const isInOwnList = ({ item, list }: SheetRequest) =>
  !!list && traits.isOwn(list) && !!list.items?.some((other) => identity.isSameItem(other, item));

/** Whether the sheet is for one of the user's own lists, which have no Save button. */
const isOwnList = ({ item, list }: SheetRequest) => !item && !!list && traits.isOwn(list);

export const heightOfRows = (request: SheetRequest) =>
  (isOwnList(request) ? 1 : 2) * ROW_HEIGHT + 2 * Constants.PADDING;

export const ActionRows = observer(function ActionRows({ request, onClose, onChooseList }: Props) {
  const { item, origin, extraProps } = request;
  const { listStore } = useStores();
  const { Colors } = useTheme().Theme;
  const list = lists.of(request.list);
  const saved = listStore.isSaved(list);

  const remove = usePressGuard(() => {
    listStore.removeItemFromList(itemRecords.getItem(item)!, list!, (error) => {
      if (!error) listNotices.removed(request, list!);
    });
    onClose();
  });

  // Don't return the promise: the button would ignore presses until the server has responded, and the user may want to
  // undo this sooner.
  const save = usePressGuard(() => void listStore.toggleSave(list!, !saved, 'Item ActionSheet'));

  const share = () => {
    if (item?._id || item?.thirdPartyId)
      itemSharing.showItemSharePreviewTray({ item: itemRecords.getItem(item)!, origin, extraProps });
    else if (list?._id) void listSharing.shareListRichActionSheet({ list, origin: 'Item Action Sheet' });
    onClose();
  };

  const icon = (name: keyof typeof ZephrinImages, side: number, tint = Colors.BLACK) => (
    <Image source={ZephrinImages[name]} alt="" tintColor={tint} style={{ width: side, height: side }} />
  );

  return (
    <View style={styles.rows}>
      {item ? (
        isInOwnList(request) ? (
          <Row title="Remove from list" icon={<Glyph name="trash" size={30} color={Colors.BLACK} />} onPress={remove} />
        ) : (
          <Row
            title="Add to a list"
            icon={<Glyph name="plus" size={30} color={Colors.BLACK} />}
            onPress={onChooseList}
          />
        )
      ) : isOwnList(request) ? null : (
        <Row
          title={saved ? 'Saved' : 'Save'}
          icon={saved ? icon('BookmarkActiveIcon', 48, Colors.KV_ORANGE) : icon('BookmarkInactiveIcon', 48)}
          onPress={save}
        />
      )}
      <Row title="Share" icon={icon('ShareIcon', 40)} onPress={share} />
    </View>
  );
});

function Row({ title, icon, onPress }: { title: string; icon: ReactNode; onPress(): void }) {
  const { TextStyles } = useTheme().Theme;
  return (
    <TouchableButton aria-label={title} style={styles.row} onPress={onPress}>
      <View style={styles.icon}>{icon}</View>
      <Text numberOfLines={1} style={[TextStyles.h4, TextStyles.semiBold, styles.title]}>
        {title}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  rows: { paddingVertical: Constants.PADDING },
  row: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', paddingRight: 16 },
  icon: { width: 66, alignItems: 'center' },
  title: { flex: 1, lineHeight: 24 },
});
