import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { nameOf } from '@/core/nameOf';
import { recordOf } from '@/core/refs';
import type { Comment, Item } from '@/core/types';
import { showCommentMenu } from '@/features/comments/components/commentMenu';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { ParsedHyperlinkText } from '@/ui/kit/text/ParsedHyperlinkText';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  insight: Comment;
  sourceItem?: Item;
  onInsightDeletion?(insight: Comment): void;
  style?: StyleProp<ViewStyle>;
}

/** Shorter tips are shown in large type. */
const LONG_TIP_LENGTH = 75;

export const InsightView = observer(function InsightView({ insight, sourceItem, onInsightDeletion, style }: Props) {
  const { commentStore } = useStores();
  const { Colors, TextStyles, ShadowStyles } = useTheme().Theme;
  const tip = commentStore.getComment(insight);
  if (tip.archived) return null;

  const author = recordOf(tip.commentSourceUser);
  const text = tip.comment ?? '';
  const isShort = text.length > 0 && text.length < LONG_TIP_LENGTH;
  const [image] = tip.imageURLs ?? [];
  const showMenu = () =>
    showCommentMenu(tip, { item: sourceItem }, { header: 'Edit Tip', onDelete: () => onInsightDeletion?.(tip) });

  return (
    <View role="article" aria-label={`Tip by ${nameOf(author, 'somebody')}`} style={style}>
      <View style={styles.head}>
        <TouchableButton
          aria-label={`${nameOf(author, 'Somebody')}’s profile`}
          disabled={!author}
          style={styles.author}
          onPress={() => push('ProfileDetail', { userId: author!._id })}
        >
          <Avatar user={author} size={32} style={ShadowStyles.defaultShadow} />
          <BadgedName user={author} textStyle={TextStyles.bold} />
        </TouchableButton>
        <TouchableButton aria-label="More about this tip" hitSlop={6} onPress={showMenu}>
          <Image source={ZephrinImages.OverflowMenuIcon} alt="" tintColor={Colors.BLACK} style={styles.menu} />
        </TouchableButton>
      </View>
      {text ? (
        <View style={styles.text}>
          <ParsedHyperlinkText
            style={isShort ? [TextStyles.h4, TextStyles.weightLight, styles.short] : [TextStyles.regular, styles.long]}
          >
            {text}
          </ParsedHyperlinkText>
        </View>
      ) : null}
      {image ? (
        <TouchableButton aria-label="Photo" style={styles.photo} onPress={() => push('ImageModal', { image })}>
          <ZephrinImage source={{ uri: image }} alt="" style={styles.picture} />
        </TouchableButton>
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  author: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  menu: { width: 32, height: 32 },
  text: { marginVertical: 16 },
  short: { lineHeight: 22 },
  long: { lineHeight: 18 },
  photo: { alignSelf: 'flex-start' },
  picture: { width: 60, height: 60, resizeMode: 'cover' },
});
