import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Comment, User } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { Glyph } from '@/ui/icons/Glyph';
import { displayName } from '@/ui/kit/name/displayName';
import { clipText } from '@/ui/kit/text/clipText';
import { ParsedHyperlinkText } from '@/ui/kit/text/ParsedHyperlinkText';
import { TextLink } from '@/ui/kit/text/TextLink';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  comment: Comment;
  author?: User;
  /** Uses the large font of reviews and omits the author's name. */
  isReview: boolean;
  /** Lifts the limit on a review's length. `numberOfLines` still applies. */
  isWhole: boolean;
  numberOfLines?: number;
}

const MAX_COMMENT_LENGTH = 135;
const MAX_REVIEW_LENGTH = 240;

export function CommentText({ comment, author, isReview, isWhole, numberOfLines = Infinity }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [showsAll, setShowAll] = useState(false);
  const text = comment.comment ?? '';
  const maxLength = !comment.isInsight ? MAX_COMMENT_LENGTH : isWhole ? Infinity : MAX_REVIEW_LENGTH;
  const shown = showsAll ? text : clipText(text, maxLength, numberOfLines);
  const style = isReview
    ? TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_TEXT, 18)
    : [TextStyles.unlucky, styles.comment];
  return (
    <Text allowFontScaling={false} style={[style, isReview && styles.review]}>
      {isReview || !author ? null : (
        <TextLink style={TextStyles.bold} onPress={() => push('ProfileDetail', { userId: author._id })}>
          {displayName(author)}
          {author.verified || author.status === Constants.USER_STATUS.INFLUENCER ? (
            <>
              {' '}
              <Glyph name="checkCircle" size={12} color={Colors.BADGE} />
            </>
          ) : null}
        </TextLink>
      )}
      <ParsedHyperlinkText internalView>{`${isReview || !author ? '' : ' '}${shown}`}</ParsedHyperlinkText>
      {shown === text ? null : (
        <TextLink
          role="button"
          style={[TextStyles.unlucky, { color: Colors['888888'] }]}
          onPress={() => setShowAll(true)}
        >
          {'  more'}
        </TextLink>
      )}
    </Text>
  );
}

const styles = StyleSheet.create({ comment: { fontWeight: '400', lineHeight: 18 }, review: { lineHeight: 24 } });
