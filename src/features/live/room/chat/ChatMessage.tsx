import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import type { ThreadMessage } from '@/api/routes/liveEvents';
import { Constants } from '@/core/Constants';
import { display } from '@/core/items/display';
import type { Item, User } from '@/core/types';
import { BuyNowBooksButton } from '@/features/items/components/buy/BuyNowBooksButton';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { StarRating } from '@/features/items/components/ratings/StarRating';
import { ItemListIndicatorView } from '@/features/items/components/views/ItemListIndicatorView';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { Avatar } from '@/ui/kit/Avatar';
import { ParsedHyperlinkText } from '@/ui/kit/text/ParsedHyperlinkText';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

const POSTER = 44.85;

export const ChatMessage = observer(function ChatMessage({ message }: { message: ThreadMessage }) {
  const { current, people } = useStores().liveEventStore;
  const { TextStyles } = useTheme().Theme;
  const { text, senderDisplayName, liveChatItem } = message;
  const sender = message.author ?? (people.participants.get(senderDisplayName ?? '')?.user as User | undefined);
  const origin = `Group Event Details - Chat | ${current.clubEvent?.name ?? ''}`;
  return (
    <View style={styles.row}>
      <View style={styles.sender}>
        {sender ? (
          <Avatar user={sender} size={32} onPress={() => push('ProfileDetail', { userId: sender._id, origin })} />
        ) : null}
      </View>
      <View style={styles.words}>
        {text ? <ParsedHyperlinkText style={[TextStyles.regular, styles.text]}>{text}</ParsedHyperlinkText> : null}
        {liveChatItem ? <SharedItem item={liveChatItem} /> : null}
      </View>
    </View>
  );
});

function SharedItem({ item }: { item: Item }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [category = ''] = item.categories ?? [];
  const scale = (Constants.ITEM_IMAGE_SCALING as Record<string, number>)[category] ?? 1;
  const author = display.getDisplayAuthor(item);
  const kind = [Constants.SINGULAR_CATEGORY[category], display.getDisplaySubcategories(item)]
    .filter(Boolean)
    .join(', ');
  return (
    <View style={[styles.item, { borderColor: Colors.ITEM_OUTLINE }]}>
      <TouchableButton
        aria-label={`${item.title ?? 'Title'}, open details`}
        style={{ width: POSTER, height: POSTER * scale }}
        onPress={() => push('ItemDetail', { item })}
      >
        <ItemDisplayImage item={item} hideEars />
      </TouchableButton>
      <View style={styles.about}>
        <Text numberOfLines={2} style={[TextStyles.regular, TextStyles.bold, styles.text]}>
          {item.title}
        </Text>
        {author ? <Text style={[TextStyles.small, styles.small]}>by {author}</Text> : null}
        <Text style={[TextStyles.small, styles.small]}>{kind}</Text>
        <ItemListIndicatorView item={item} />
        <StarRating item={item} starSize={26} dark />
        {category === 'Books' ? (
          <BuyNowBooksButton
            item={item}
            thirdPartyId={item.thirdPartyId ?? ''}
            mode="dark"
            origin="Event Detail | Live Event"
          />
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: Constants.FEED_SIDE, paddingVertical: 10 },
  sender: { width: 42 },
  words: { flex: 1, gap: 8, justifyContent: 'center' },
  text: { lineHeight: 20 },
  item: { flexDirection: 'row', gap: 12, padding: 10, borderWidth: 1, borderRadius: 8 },
  about: { flex: 1, gap: 6, alignItems: 'flex-start' },
  small: { lineHeight: 16 },
});
