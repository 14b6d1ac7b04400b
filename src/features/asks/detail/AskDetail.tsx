import { observer } from 'mobx-react-lite';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { shownAsk } from '../components/shownAsk';
import { hasComment } from '../store/commentedSuggestions';
import { useLiveAsk } from '../useLiveAsk';
import { AskHeader, AskTitle } from './AskHeader';
import { AskPage, COMPOSE_EVENT, type AskPageProps } from './AskPage';
import { useAskRows } from './askRows';
import { NoSuggestions } from './NoSuggestions';
import { useAskPage } from './useAskPage';

export const AskDetail = observer(function AskDetail(props: AskPageProps) {
  const { ask, route } = props;
  const { askStore, commentStore } = useStores();
  useLiveAsk(ask._id);
  const page = useAskPage(ask, 'Ask Detail', route.params as ScreenProps<'AskDetail'>['route']['params'], {
    composeEvent: COMPOSE_EVENT,
  });
  const { origin, isOwn, gradient, headerTintColor: tint, labels } = page;
  const { commentId } = (route.params ?? {}) as ScreenProps<'AskComments'>['route']['params'] & object;
  const rows = useAskRows(ask, { composeEventName: COMPOSE_EVENT, origin, showCommentId: commentId });
  // The row with the comment that the user opened from a link or notification. It is displayed first.
  const linked = commentId ? page.comments.find((row) => hasComment(row, ask, commentId, commentStore)) : undefined;
  const shown = shownAsk(ask);
  const canAnswer = askStore.canSuggest(ask);

  return (
    <AskPage
      {...props}
      {...{ origin, gradient, tint }}
      answer={isOwn ? 'Add' : 'Suggest'}
      header={<AskHeader {...{ shown, tint }} />}
      title={<AskTitle {...{ shown, tint }} />}
      onShare={() => page.shareAsk('Ask Options')}
      onOptions={page.openAskOptions}
      linkedTab={linked || route.name === 'AskComments' ? 1 : undefined}
      tabs={[
        {
          label: labels[0]!,
          list: 'Suggestions',
          rows: page.suggestions,
          row: rows.suggestion,
          empty: <NoSuggestions shown={shown} onShare={() => page.shareAsk('Ask Footer')} />,
          canAnswer,
        },
        {
          label: labels[1]!,
          list: 'Comments',
          rows: linked ? [linked, ...page.comments.filter((row) => row !== linked)] : page.comments,
          row: rows.commented,
          empty: <></>,
          canAnswer,
          onOpen: page.tellComments,
        },
      ]}
    />
  );
});
