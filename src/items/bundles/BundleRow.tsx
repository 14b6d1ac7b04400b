import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View } from 'react-native';
import { push } from '@/app/nav/navigationRef';
import { checks } from '@/app/global/shortcuts/checks';
import { ownership } from '@/app/session/ownership';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { ItemEvent } from '@/core/models/ItemEvent';
import type { Item, User } from '@/core/types';
import { ItemDisplayImage } from '@/items/pictures/ItemDisplayImage';
import { StarRatingDisplay } from '@/items/ratings/StarRatingDisplay';
import { FeedbackHelper } from '@/items/sheets/menus/FeedbackHelper';
import { itemRecords } from '@/items/store/records';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  item: Item;
  origin: string;
  /** Names who posted it, and offers what can be done about their post. */
  asPost?: boolean;
  hideOverflow?: boolean;
}

const WIDTH = 76;

function openMenu({ item, origin, asPost }: Props, author?: User) {
  const category = checks.getProperCategory(item.categories?.[0] ?? '');
  if (asPost && author && !ownership.isOwner(author._id)) {
    return FeedbackHelper.showFeedbackOptions({ item, user: author, category });
  }
  EventEmitterManager.emit(
    null,
    Constants.ITEM_EVENTS.SHOW_ACTIONSHEET,
    JSON.stringify(new ItemEvent({ ...(itemRecords.getItem(item) ?? item) })),
    { origin },
  );
}

/** One item of a bundle. */
export const BundleRow = observer(function BundleRow(props: Props) {
  const { item, origin, asPost, hideOverflow } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const category = item.categories?.[0] ?? '';
  const author = typeof item.sourceUser === 'object' ? item.sourceUser : undefined;
  const height = WIDTH * (Constants.ITEM_IMAGE_SCALING[category] ?? 1);
  return (
    <View style={styles.row}>
      <TouchableButton
        aria-label={`${item.title}, open details`}
        style={styles.main}
        onPress={() =>
          push('ItemDetail', { item: { ...item }, thirdPartyId: String(item.thirdPartyId), type: category, origin })
        }
      >
        <ItemDisplayImage item={item} style={[styles.poster, { height }]} />
        <View style={styles.words}>
          {asPost && author ? (
            <Text numberOfLines={1} style={[TextStyles.unlucky, { color: Colors.BLACK_65 }]}>
              {author.firstName} recommends
            </Text>
          ) : null}
          <Text numberOfLines={2} style={[TextStyles.h5_5, TextStyles.semiBold, styles.title]}>
            {item.title}
          </Text>
          <Text numberOfLines={1} style={[TextStyles.unlucky, { color: Colors.BLACK_65 }]}>
            {item.subcategories?.join(', ')}
          </Text>
          <StarRatingDisplay item={item} />
        </View>
      </TouchableButton>
      {hideOverflow ? null : (
        <TouchableButton
          aria-label={`More about ${item.title}`}
          style={styles.more}
          onPress={() => openMenu(props, author)}
        >
          <Image source={ZephrinImages.OverflowMenuIcon} alt="" tintColor={Colors.BLACK} style={styles.icon} />
        </TouchableButton>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 14 },
  main: { flex: 1, flexDirection: 'row', gap: 16 },
  poster: { width: WIDTH, borderRadius: 6 },
  words: { flex: 1, gap: 6, justifyContent: 'center' },
  title: { lineHeight: 22 },
  more: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 32, height: 32 },
});
