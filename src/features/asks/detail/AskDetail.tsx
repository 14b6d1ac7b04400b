import { observer } from 'mobx-react-lite';
import type { ScreenProps } from '@/nav/params';
import { checks } from '@/session/checks';
import { shownAsk } from '../components/shownAsk';
import { useLiveAsk } from '../useLiveAsk';
import { AskHeader, AskTitle } from './AskHeader';
import { AskPage, COMPOSE, type AskPageProps } from './AskPage';
import { useAskRows } from './askRows';
import { NoSuggestions } from './NoSuggestions';
import { useAskPage } from './useAskPage';

/** An ask: the question in its colours, and beneath it what people suggest and say. Whatever others do shows at once. */
export const AskDetail = observer(function AskDetail(props: AskPageProps) {
  const { ask, route } = props;
  useLiveAsk(ask._id);
  const page = useAskPage(ask, 'Ask Detail', route.params as ScreenProps<'AskDetail'>['route']['params'], {
    composeEvent: COMPOSE,
  });
  const { origin, isOwn, gradient, headerTintColor: tint, labels } = page;
  const rows = useAskRows(ask, { composeEventName: COMPOSE, origin });
  const shown = shownAsk(ask);
  const canAnswer = ask.poll ? checks.isVorlinBuild() && isOwn : ask.open !== false;

  return (
    <AskPage
      {...props}
      {...{ origin, isOwn, gradient, tint }}
      header={<AskHeader {...{ shown, tint }} />}
      title={<AskTitle {...{ shown, tint }} />}
      onShare={() => page.shareAsk('Ask Options')}
      onOptions={page.openAskOptions}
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
          rows: page.comments,
          row: rows.commented,
          empty: <></>,
          canAnswer,
          onOpen: page.tellComments,
        },
      ]}
    />
  );
});
