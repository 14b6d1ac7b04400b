import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { BuyBooksTracking } from '@/analytics/events/BuyBooksTracking';
import { Constants } from '@/core/Constants';
import type { FullItem } from '@/core/FullItem';
import { useStable } from '@/core/useStable';
import { shell } from '@/platform/shell';
import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { withBottomTray } from '@/ui/kit/tray/withBottomTray';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';
import { PaidLinks } from './BuyBlock';
import { WhereToBuyBooksList } from './WhereToBuyBooksList';

function Content({ route, handleLayout }: TrayContentProps<'WhereToBuyBooksModal'>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { thirdPartyData = {}, item = thirdPartyData, origin, extraTrackingProps } = route.params ?? {};
  const { image, title, whereToBuy } = thirdPartyData as FullItem;

  const tell = useStable((report: (typeof BuyBooksTracking)['didShowBuyModal']) =>
    report(origin, item, extraTrackingProps),
  );
  useEffect(() => {
    tell(BuyBooksTracking.didShowBuyModal);
    // Only tracks the event. The tray itself handles Back.
    return shell.onBack(() => {
      tell(BuyBooksTracking.didDismissBuyModal);
      return false;
    });
  }, [tell]);

  return (
    <View style={styles.page} onLayout={handleLayout}>
      <View style={styles.head}>
        <View style={[styles.cover, { backgroundColor: Colors.BLACK_08 }]}>
          {image ? <ZephrinImage source={{ uri: image }} alt="" style={styles.picture} /> : null}
        </View>
        <Text role="heading" aria-level={1} style={[TextStyles.h5, styles.title]}>
          Where to buy <Text style={TextStyles.semiBold}>{title}</Text>
        </Text>
      </View>
      <WhereToBuyBooksList {...{ thirdPartyData, item, origin, extraTrackingProps }} />
      {whereToBuy?.length ? <PaidLinks /> : null}
    </View>
  );
}

export const WhereToBuyBooksModal = withBottomTray<'WhereToBuyBooksModal'>(Content);
export default WhereToBuyBooksModal;

const styles = StyleSheet.create({
  page: { paddingHorizontal: Constants.PAGE_SIDE },
  head: { flexDirection: 'row', alignItems: 'center', gap: 16, marginVertical: 20 },
  cover: { width: 80, height: 120, borderRadius: 4, overflow: 'hidden' },
  picture: { width: '100%', height: '100%', resizeMode: 'cover' },
  title: { flex: 1, lineHeight: 22 },
});
