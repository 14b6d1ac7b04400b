import { useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Ask, Comment, Suggestion as SuggestionRecord } from '@/core/types';
import { CommentCallToAction } from '@/features/comments/components/CommentCallToAction';
import { CommentView } from '@/features/comments/components/CommentView';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { askComposer } from '../attachItem';
import { Suggestion } from '../components/Suggestion';
import { SuggestionCommentCard } from '../components/SuggestionCommentCard';
import { COMPOSE_EVENT } from '../detail/AskPage';

/**
 * The row between the ask's comments and those on its suggestions. Expands the comments and opens the comment field.
 */
interface Composer {
  _id: string;
  /** Number of comments, or 0 if there is nothing to expand. */
  count: number;
  isExpanded: boolean;
  setExpanded(isExpanded: boolean): void;
}

/** Returns functions that render the rows of both tabs. Memoized, so that rows re-render only when they change. */
export function usePostRows(ask: Ask, origin: string, showCommentId?: string) {
  return useMemo(() => {
    const about = { ask, origin, composeEventName: COMPOSE_EVENT } as const;
    return {
      talk: (row: Comment | SuggestionRecord | Composer) => (
        <View style={styles.row}>
          {'setExpanded' in row ? (
            <Compose {...row} ask={ask} origin={origin} />
          ) : 'itemInfo' in row ? (
            <>
              <SuggestionCommentCard suggestion={row} {...about} showCommentId={showCommentId} />
              <Separator />
            </>
          ) : (
            <View style={styles.side}>
              <CommentView
                comment={row as Comment}
                about={{ ask }}
                showReplies
                numberOfLines={5}
                composeEventName={COMPOSE_EVENT}
                {...{ origin, showCommentId }}
              />
            </View>
          )}
        </View>
      ),
      suggestion: (row: SuggestionRecord) => (
        <View style={styles.row}>
          <Suggestion suggestion={row} hideComments {...about} />
          <Separator />
        </View>
      ),
    };
  }, [ask, origin, showCommentId]);
}

function Compose({ ask, origin, count, isExpanded, setExpanded }: Composer & { ask: Ask; origin: string }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const composer = askComposer(ask, COMPOSE_EVENT, origin);
  const toggle = () => {
    ignoreSecondTap();
    setExpanded(!isExpanded);
  };
  return (
    <>
      {count ? (
        <TouchableButton hitSlop={12} style={styles.side} onPress={toggle}>
          <Text style={[TextStyles.unlucky, { color: Colors.BLACK_65 }]}>
            {isExpanded ? 'Hide comments' : count === 1 ? 'View 1 comment' : `View all ${count} comments`}
          </Text>
        </TouchableButton>
      ) : null}
      <CommentCallToAction style={styles.compose} onPress={composer.compose} onAddAttachment={composer.attach} />
      <Separator />
    </>
  );
}

const styles = StyleSheet.create({
  row: Columns.reading,
  side: { paddingHorizontal: Constants.FEED_SIDE, paddingVertical: 4 },
  compose: { marginHorizontal: Constants.FEED_SIDE, marginVertical: 10 },
});
