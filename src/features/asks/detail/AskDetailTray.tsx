import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { wholeFeed } from '@/core/PagedFeed';
import { recordOf } from '@/core/refs';
import type { Ask } from '@/core/types';
import { TrayExtras } from '@/features/comments/components/tray/TrayExtras';
import { screens } from '@/nav/screens';
import { useCloseWhen } from '@/nav/useCloseWhen';
import { isGone } from '@/records/isGone';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Loader } from '@/ui/kit/Loader';
import { Notice } from '@/ui/kit/Notice';
import { PageTabs } from '@/ui/kit/page/PageTabs';
import { PagedList } from '@/ui/kit/PagedList';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { withBottomTray } from '@/ui/kit/tray/withBottomTray';
import { useTheme } from '@/ui/theme/useTheme';
import { shownAsk } from '../components/shownAsk';
import { useLiveAsk } from '../useLiveAsk';
import { useAskRows } from './askRows';
import { NoSuggestions } from './NoSuggestions';
import { useAskPage } from './useAskPage';
import { useFetchedAsk } from './useFetchedAsk';

type Props = TrayContentProps<'AskDetailTray'>;

const keyOf = ({ _id }: { _id: string }) => _id;

const Content = observer(function Content(props: Props) {
  const { askId, ask: given } = props.route.params ?? {};
  const { ask, trouble, load } = useFetchedAsk(given?._id ?? askId, true);
  // Close the tray if the user blocks the ask's owner on a page that was opened from here.
  useCloseWhen(!!ask && isGone(ask), props);
  if (ask) return <Lists key={ask._id} {...props} ask={ask} />;
  return trouble ? (
    <View role="alert">
      <Notice text={trouble} onRetry={load} />
    </View>
  ) : (
    <Loader wrapperStyle={styles.loader} />
  );
});

const Lists = observer(function Lists({ route, tray, layoutHeight, composeEvents, ask }: Props & { ask: Ask }) {
  const { Colors } = useTheme().Theme;
  useLiveAsk(ask._id);
  const page = useAskPage(ask, 'Ask Tray', route.params);
  const { origin, gradient: headerBackgroundGradient } = page;
  const rows = useAskRows(ask, { composeEventName: composeEvents.show, origin });
  // Posts in private groups are often conversations. Unless somebody has suggested a title, show the replies.
  const [tab, setTab] = useState(() => Number(!!recordOf(ask.club)?.isPrivate && !page.suggestions.length));

  const change = (next: number) => {
    setTab(next);
    if (next && next !== tab) page.tellComments();
  };
  const share = () => {
    tray.close();
    page.shareAsk(origin);
  };
  const handleSeeAll = () => {
    tray.close();
    screens.openAskDetail({ ask: { ...ask }, headerBackgroundGradient, origin, forComments: tab === 1 });
  };
  const list = { fixed: true, tray: { handleSeeAll, layoutHeight } } as const;
  return (
    <View>
      <View style={[styles.bar, { borderColor: Colors.BLACK_15 }]}>
        <PageTabs
          labels={[page.labels[0]!, tab ? page.labels[1]! : 'Comments']}
          active={tab}
          onChange={change}
          style={styles.tabs}
        />
        <TouchableButton aria-label="Share" style={styles.share} onPress={share}>
          <Image source={ZephrinImages.TodayIconShareButton} alt="" tintColor={Colors.BLACK} style={styles.icon} />
        </TouchableButton>
      </View>
      {tab ? (
        <PagedList
          key="comments"
          {...list}
          feed={wholeFeed(page.comments, keyOf)}
          row={rows.commented}
          label="Comments"
          empty=""
        />
      ) : (
        <PagedList
          key="suggestions"
          {...list}
          feed={wholeFeed(page.suggestions, keyOf)}
          row={rows.suggestion}
          label="Suggestions"
          empty={<NoSuggestions shown={shownAsk(ask)} onShare={() => page.shareAsk('Ask Footer')} />}
        />
      )}
    </View>
  );
});

export const AskDetailTray = withBottomTray<'AskDetailTray'>(
  Object.assign(Content, { defaultProps: { label: 'Ask', extraHeight: 200 } }) as typeof Content,
  TrayExtras,
);
export default AskDetailTray;

const styles = StyleSheet.create({
  loader: { height: 300 },
  bar: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: StyleSheet.hairlineWidth },
  tabs: { flex: 1 },
  share: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
});
