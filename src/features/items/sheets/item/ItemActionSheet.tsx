import { useState } from 'react';
import { Dimensions, StyleSheet } from 'react-native';
import { Constants } from '@/core/Constants';
import { Glyph } from '@/ui/icons/Glyph';
import { SheetFrame } from '@/ui/kit/modals/SheetFrame';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchSquare } from '@/ui/kit/touchArea';
import { useTheme } from '@/ui/theme/useTheme';
import { ActionRows, heightOfRows } from './ActionRows';
import { ListPicker } from './ListPicker';
import { readSheetRequest, type SheetRequest } from './sheetRequest';

/** Height of the sheet while it shows lists, relative to the window. */
const LISTS_HEIGHT = 0.62;

/** The sheet of actions on an item or a list. Mounted once, on top of all screens. */
export function ItemActionSheet() {
  const { Colors } = useTheme().Theme;
  const [page, setPage] = useState<{ of: SheetRequest; showsLists: boolean }>();
  const showsLists = (request: SheetRequest) => (page?.of === request ? page.showsLists : request.startsWithLists);

  return (
    <SheetFrame
      event={Constants.ITEM_EVENTS.SHOW_ACTIONSHEET}
      label="Options"
      read={readSheetRequest}
      heightOf={(request) =>
        showsLists(request) ? Dimensions.get('window').height * LISTS_HEIGHT : heightOfRows(request)
      }
    >
      {(request, close) => {
        const show = (lists: boolean) => () => setPage({ of: request, showsLists: lists });
        return (
          <>
            {showsLists(request) ? (
              <ListPicker request={request} onBack={show(false)} onClose={close} />
            ) : (
              <ActionRows request={request} onChooseList={show(true)} onClose={close} />
            )}
            <TouchableButton aria-label="Close" style={styles.close} onPress={close}>
              <Glyph name="close" size={22} color={Colors.BLACK} />
            </TouchableButton>
          </>
        );
      }}
    </SheetFrame>
  );
}

const styles = StyleSheet.create({
  close: { ...touchSquare, position: 'absolute', top: 0, right: 8 },
});
