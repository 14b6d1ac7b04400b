import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { BuyNowBooksIcon } from '@/features/items/components/buy/BuyNowBooksIcon';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

const WIDTH = 130;

export const AttachmentCard = observer(function AttachmentCard(props: {
  attachment?: Item | string;
  type: 'featured' | 'chat';
}) {
  const { attachment, type } = props;
  const { chat } = useStores().liveEventStore;
  const { TextStyles } = useTheme().Theme;
  if (!attachment || typeof attachment === 'string') return null;
  const [category = ''] = attachment.categories ?? [];
  const scale = (Constants.ITEM_IMAGE_SCALING as Record<string, number>)[category] ?? 1;
  const isNew = type === 'chat' && chat.newAttachmentIds.includes(attachment._id ?? '');
  return (
    <View style={styles.card}>
      <TouchableButton
        aria-label={`${attachment.title ?? 'Title'}, open details`}
        style={[styles.poster, { height: WIDTH * scale }]}
        onPress={() => push('ItemDetail', { item: attachment })}
      >
        <ItemDisplayImage item={attachment} />
      </TouchableButton>
      {isNew ? <Text style={[TextStyles.small, TextStyles.semiBold, styles.new]}>New!</Text> : null}
      {category === 'Books' ? (
        <View style={[styles.buy, { top: WIDTH * scale - 52 }]}>
          <BuyNowBooksIcon item={attachment} thirdPartyId={attachment.thirdPartyId} mode="light" />
        </View>
      ) : null}
      <Text numberOfLines={2} allowFontScaling={false} style={[TextStyles.small, TextStyles.semiBold, styles.title]}>
        {attachment.title}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { width: WIDTH, marginRight: 16 },
  poster: {
    width: WIDTH,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: DefaultColors.BLACK_08,
    backgroundColor: DefaultColors.EEEEEE,
  },
  new: {
    position: 'absolute',
    top: 5,
    right: 5,
    paddingHorizontal: 6,
    lineHeight: 20,
    borderRadius: 10,
    overflow: 'hidden',
    color: DefaultColors.WHITE,
    backgroundColor: DefaultColors.FF5164,
  },
  buy: {
    position: 'absolute',
    right: 12,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: DefaultColors.BLACK_50, // the icon is white, and so are many covers
  },
  title: { color: DefaultColors.WHITE, minHeight: 40, marginTop: 6, lineHeight: 18 },
});
