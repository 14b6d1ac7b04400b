import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { TrayExtras } from '@/features/comments/components/tray/TrayExtras';
import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { withBottomTray } from '@/ui/kit/tray/withBottomTray';
import { useItemDetails } from '../useItemDetails';
import { TrayHeader } from './actions/TrayHeader';
import { Sections } from './page/Sections';
import { useOwnItem } from './useOwnItem';
import { useVisitReport } from './useVisitReport';

/** Renders immediately with the data of the card that opened the tray, and adds details as responses arrive. */
const Content = observer(function Content({ route, tray, handleLayout }: TrayContentProps<'ItemDetailTray'>) {
  const details = useItemDetails(route.params, true);
  const { item, category, origin } = details;
  const own = useOwnItem(item);
  useVisitReport(details, route.params);
  return (
    <View onLayout={handleLayout}>
      <TrayHeader
        item={item}
        card={route.params?.item ?? item}
        own={own}
        category={category}
        origin={origin}
        closeTray={tray.close}
      />
      <Sections details={details} own={own} isEmbedded />
    </View>
  );
});

/** An item's page in a tray, without the large picture at the top. */
export const ItemDetailTray = withBottomTray<'ItemDetailTray'>(Content, TrayExtras);
export default ItemDetailTray;
