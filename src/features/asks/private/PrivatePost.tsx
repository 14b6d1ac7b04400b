import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStores } from '@/features/stores/StoreContext';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { DefaultColors } from '@/ui/theme/palettes';
import { shownAsk } from '../components/shownAsk';
import { AskHeader, AskTitle } from '../detail/AskHeader';
import { AskPage, COMPOSE_EVENT, type AskPageProps } from '../detail/AskPage';
import { NoSuggestions } from '../detail/NoSuggestions';
import { useAskPage } from '../detail/useAskPage';
import { ASK_COMMENTS, hasComment } from '../store/commentedSuggestions';
import { useAfterPosting } from './useAfterPosting';
import { usePostOptions } from './usePostOptions';
import { usePostRows } from './usePostRows';

const COLORS = [DefaultColors.PERSIMMON, DefaultColors.FF7FC9];

export const PrivatePost = observer(function PrivatePost(props: AskPageProps) {
  const { ask, route, navigation } = props;
  const params = (route.params ?? {}) as {
    commentId?: string;
    suggestionId?: string;
    showShareModal?: boolean;
    headerBackgroundColor?: string;
    headerBackgroundGradient?: readonly string[];
  };
  const { commentStore } = useStores();
  const isPlain = !params.headerBackgroundGradient && !params.headerBackgroundColor;
  const colors = isPlain ? { headerBackgroundGradient: COLORS } : {};
  const page = useAskPage(
    ask,
    'Ask Detail',
    { ...params, ...colors },
    { composeEvent: COMPOSE_EVENT, isPrivate: true },
  );
  const { origin, isOwn, gradient, headerTintColor: tint, labels } = page;
  const options = usePostOptions(ask, origin);
  useAfterPosting(ask, origin, !!params.showShareModal);
  const shown = shownAsk(ask);

  const { commentId, suggestionId } = params;
  const { comments, commentsCount } = commentStore.getCommentSection(ask);
  const [isExpanded, setExpanded] = useState(!!commentId && hasComment(ASK_COMMENTS, ask, commentId, commentStore));
  /** Ids of the suggestions that the user has made in this page's comment field, newest first. */
  const [suggestedIds, setSuggestedIds] = useState<string[]>([]);
  useEffect(() => {
    const event = Constants.ASK_EVENTS.ASK_SUGGESTION_COMPLETE;
    const subscription = EventEmitterManager.addListener(null, event, ([{ _id }]) => {
      if (navigation.isFocused()) setSuggestedIds((others) => [_id, ...others]);
    });
    return () => subscription.remove();
  }, [navigation]);
  /**
   * Returns the rows in order: first the user's new suggestions, then the suggestion or comment that the page was
   * opened for, then the others.
   */
  const ordered = <Row extends { _id: string }>(all: Row[]) => {
    const linked = all.find(
      (row) =>
        row._id === suggestionId ||
        (commentId && (row._id === commentId || hasComment(row, ask, commentId, commentStore))),
    );
    const suggested = suggestedIds.flatMap((id) => all.find(({ _id }) => _id === id) ?? []);
    return Array.from(new Set([...suggested, ...(linked ? [linked] : []), ...all]));
  };
  /** Id of the comment that the user has just written. It is visible even while the others are collapsed. */
  const [sentId, setSentId] = useState<string>();
  const allComments = ordered(comments);
  const shownComments = isExpanded
    ? allComments
    : allComments.filter(({ _id }, index) => index === 0 || _id === sentId);
  // Includes replies, like the number on the tab.
  const count = comments.length > (isExpanded ? 1 : shownComments.length) ? commentsCount : 0;
  const composer = useMemo(() => ({ ...ASK_COMMENTS, count, isExpanded, setExpanded }), [count, isExpanded]);
  const rows = usePostRows(ask, origin, commentId);

  return (
    <AskPage
      {...props}
      {...{ origin, gradient, tint }}
      answer="Suggest"
      header={<AskHeader {...{ shown, tint }} privateOrigin={origin} />}
      title={<AskTitle {...{ shown, tint }} />}
      onShare={() => options.share('Ask Options')}
      onOptions={options.open}
      hideAutoTags
      onCommentComplete={(comment) => setSentId(comment?._id)}
      tabs={[
        {
          label: labels[1]!,
          list: 'Comments',
          rows: [...shownComments, composer, ...ordered(page.comments.slice(1))],
          row: rows.talk,
          empty: <></>,
          canAnswer: false,
          onOpen: page.tellComments,
        },
        {
          label: shown.category === 'TV & Movies' ? 'Show & Movies' : shown.category,
          list: 'Suggestions',
          rows: page.suggestions,
          row: rows.suggestion,
          empty: (
            <>
              <Image
                source={isOwn ? ZephrinImages.EmptyAskOwner : ZephrinImages.EmptyAskViewer}
                alt=""
                resizeMode="contain"
                style={styles.picture}
              />
              <NoSuggestions shown={shown} onShare={() => options.share('Ask Footer')} />
            </>
          ),
          canAnswer: ask.open !== false,
        },
      ]}
    />
  );
});

const styles = StyleSheet.create({
  picture: { height: 198, alignSelf: 'center', marginTop: 32, maxWidth: 200 },
});
