import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { isText } from '@/core/isText';
import { nameOf } from '@/core/nameOf';
import { recordOf } from '@/core/refs';
import type { Discussion, Item } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { openItem } from '@/features/items/components/views/openItem';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { personOf } from '@/records/knownPeople';
import { discussions } from '@/records/tables';
import { ClubContextView } from '@/ui/kit/ClubContextView';
import { byWhom } from '@/ui/kit/name/displayName';
import { TopicView } from '@/ui/kit/TopicView';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ShadowStyles } from '@/ui/theme/fixedStyles';
import { useTheme } from '@/ui/theme/useTheme';
import { posterHeight } from './ItemBandCard';

interface Props {
  data: Discussion;
  origin?: string;
  width?: number | '100%';
  height?: number;
  style?: StyleProp<ViewStyle>;
}

const { WIDTH, HEIGHT } = Constants.DISCOVER_CARD_DIMENSIONS.DISCUSSION;
const POSTER = 82;

export const DiscussionBandCard = observer(function DiscussionBandCard(props: Props) {
  const { data, origin, width = WIDTH, height = HEIGHT, style } = props;
  const { commentStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const discussion = discussions.of(data);
  const club = recordOf(discussion.club);
  const attachment =
    discussion.attachment && typeof discussion.attachment === 'object' ? (discussion.attachment as Item) : null;
  const text = isText(discussion.text) ? discussion.text : '';
  const { commentsCount, insightCount } = commentStore.getCommentSection(discussion);
  const count = Math.max(0, commentsCount - insightCount);
  const category = club?.category ?? discussion.categories?.[0];

  return (
    <View
      role="article"
      aria-label={byWhom('Discussion', personOf(discussion.owner))}
      style={[
        styles.card,
        { width, height, borderColor: Colors.BLACK_05, backgroundColor: Colors.ITEM_BACKGROUND },
        style,
      ]}
    >
      <TouchableButton
        role="link"
        aria-label={text}
        style={StyleSheet.absoluteFill}
        onPress={() => push('Comments', { discussion: { ...discussion }, club, origin })}
      />
      <View pointerEvents="box-none" style={styles.header}>
        <ClubContextView user={personOf(discussion.owner)} club={club} />
      </View>
      <View pointerEvents="box-none" style={styles.content}>
        <View pointerEvents="none" style={styles.words}>
          <TopicView club={club} attachment={attachment} style={styles.topic} />
          <Text
            aria-hidden // the link behind it already uses this text as its label
            allowFontScaling={false}
            numberOfLines={5}
            style={[TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_TEXT, 17), styles.text]}
          >
            {text}
          </Text>
        </View>
        {attachment ? (
          <TouchableButton
            role="link"
            aria-label={nameOf(attachment)}
            style={[ShadowStyles.image, { width: POSTER, height: posterHeight(category, POSTER) }]}
            onPress={() => openItem(attachment, { origin })}
          >
            <ItemDisplayImage item={attachment} hideEars style={styles.poster} />
          </TouchableButton>
        ) : null}
      </View>
      <Text style={[TextStyles.regular, styles.comments, { color: Colors.PRIMARY_BLUE }]}>
        {count > 1 ? `See all ${count} comments` : count ? 'See 1 comment' : 'Add a comment'}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 8 },
  header: { height: 40, marginTop: 10, paddingHorizontal: 16, justifyContent: 'center' },
  content: { flex: 1, flexDirection: 'row', gap: 12, marginTop: 8, marginHorizontal: 16, overflow: 'hidden' },
  words: { flex: 1 },
  topic: { marginBottom: 15 },
  text: { lineHeight: 20 },
  poster: { resizeMode: 'cover' },
  comments: { textAlign: 'right', margin: 16, pointerEvents: 'none' },
});
