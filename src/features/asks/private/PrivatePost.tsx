import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import type { Comment, Suggestion as SuggestionRecord } from '@/core/types';
import { CommentCallToAction } from '@/features/comments/components/CommentCallToAction';
import { CommentView } from '@/features/comments/components/CommentView';
import { useStores } from '@/features/stores/StoreContext';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { askComposer } from '../attachItem';
import { shownAsk } from '../components/shownAsk';
import { Suggestion } from '../components/Suggestion';
import { SuggestionCommentCard } from '../components/SuggestionCommentCard';
import { AskHeader, AskTitle } from '../detail/AskHeader';
import { AskPage, COMPOSE, type AskPageProps } from '../detail/AskPage';
import { NoSuggestions } from '../detail/NoSuggestions';
import { useAskPage } from '../detail/useAskPage';
import { ASK_COMMENTS } from '../store/commentedSuggestions';
import { useAfterPosting } from './useAfterPosting';
import { usePostOptions } from './usePostOptions';

type Row = { _id: string } | Comment | SuggestionRecord;

const COLOURS = [DefaultColors.PERSIMMON, DefaultColors.FF7FC9];

/** An ask in a private group: the conversation comes first, then the titles that go with it. */
export const PrivatePost = observer(function PrivatePost(props: AskPageProps) {
  const { ask, route } = props;
  const params = (route.params ?? {}) as {
    commentId?: string;
    showShareModal?: boolean;
    headerBackgroundColor?: string;
    headerBackgroundGradient?: readonly string[];
  };
  const { askStore, commentStore } = useStores();
  const isPlain = !params.headerBackgroundGradient && !params.headerBackgroundColor;
  const colours = isPlain ? { headerBackgroundGradient: COLOURS } : {};
  const page = useAskPage(ask, 'Ask Detail', { ...params, ...colours }, COMPOSE);
  const { origin, isOwn, gradient, headerTintColor: tint, labels } = page;
  const options = usePostOptions(ask, origin);
  useAfterPosting(ask, origin, !!params.showShareModal);
  const shown = shownAsk(ask);

  const { comments } = commentStore.getCommentSection(ask);
  const [isWhole, setWhole] = useState(comments.some(({ _id }) => _id === params.commentId));
  const talk = askStore.getSuggestionWithCommentsForAsk(ask._id, true).comments;
  const about = { ask, origin, composeEventName: COMPOSE } as const;

  const draw = (row: Row) => {
    if (row._id === ASK_COMMENTS._id) {
      const composer = askComposer(ask, COMPOSE, origin);
      return (
        <View style={styles.row}>
          {comments.length > 1 ? <Unfold count={comments.length} {...{ isWhole, setWhole }} /> : null}
          <CommentCallToAction
            style={styles.side}
            onPress={composer.compose}
            onAddAttachment={ask.open === false ? undefined : composer.attach}
          />
          <Separator />
        </View>
      );
    }
    if ('itemInfo' in row) {
      return (
        <View style={styles.row}>
          <SuggestionCommentCard suggestion={row} {...about} />
          <Separator />
        </View>
      );
    }
    return (
      <View style={[styles.row, styles.side]}>
        <CommentView
          comment={row as Comment}
          about={{ ask }}
          showReplies
          numberOfLines={5}
          showCommentId={params.commentId}
          {...{ composeEventName: COMPOSE, origin }}
        />
      </View>
    );
  };
  const suggestion = (row: SuggestionRecord) => (
    <View style={styles.row}>
      <Suggestion suggestion={row} hideComments {...about} />
      <Separator />
    </View>
  );
  const share = (from: string) => options.share(from);

  return (
    <AskPage
      {...props}
      {...{ origin, isOwn, gradient, tint }}
      header={<AskHeader {...{ shown, tint }} isPrivate />}
      title={<AskTitle {...{ shown, tint }} />}
      onShare={() => share('Ask Options')}
      onOptions={options.open}
      tabs={[
        {
          label: labels[1]!,
          list: 'Comments',
          rows: [...(isWhole ? comments : comments.slice(0, 1)), ...talk],
          row: draw,
          empty: <></>,
          canAnswer: false,
          onOpen: page.tellComments,
        },
        {
          label: shown.category === 'TV & Movies' ? 'Show & Movies' : shown.category,
          list: 'Suggestions',
          rows: page.suggestions,
          row: suggestion,
          empty: (
            <>
              <Image
                source={isOwn ? ZephrinImages.EmptyAskOwner : ZephrinImages.EmptyAskViewer}
                alt=""
                resizeMode="contain"
                style={styles.picture}
              />
              <NoSuggestions shown={shown} onShare={() => share('Ask Footer')} />
            </>
          ),
          canAnswer: ask.open !== false,
        },
      ]}
    />
  );
});

interface UnfoldProps {
  count: number;
  isWhole: boolean;
  setWhole(isWhole: boolean): void;
}

function Unfold({ count, isWhole, setWhole }: UnfoldProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton hitSlop={12} style={styles.side} onPress={() => setWhole(!isWhole)}>
      <Text style={[TextStyles.unlucky, { color: Colors.BLACK_65 }]}>
        {isWhole ? 'Hide comments' : `View all ${count} comments`}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', maxWidth: 640, alignSelf: 'center' },
  side: { paddingHorizontal: 16, paddingVertical: 4 },
  picture: { height: 198, alignSelf: 'center', marginTop: 32, maxWidth: 200 },
});
