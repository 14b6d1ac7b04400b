import { observer } from 'mobx-react-lite';
import { useEffect, useState, type ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { wholeFeed } from '@/core/PagedFeed';
import type { Ask } from '@/core/types';
import { useStable } from '@/core/useStable';
import { CommentScreenWrapper } from '@/features/comments/components/CommentScreenWrapper';
import { useScrollToCommented } from '@/features/comments/components/useScrollToCommented';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { Gradient } from '@/platform/Gradient';
import { WalkthroughAnchor } from '@/platform/WalkthroughAnchor';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { BarButton } from '@/ui/kit/page/BarButton';
import { FloatingButton } from '@/ui/kit/page/FloatingButton';
import { PageBar } from '@/ui/kit/page/PageBar';
import { TwoListPage } from '@/ui/kit/page/TwoListPage';
import { PagedList } from '@/ui/kit/PagedList';

export type AskPageProps = ScreenProps<
  'AskDetail' | 'AskComments' | 'AskEnding' | 'CommunityAsks' | 'PrivatePostDetail'
> & {
  /** A held one. */
  ask: Ask;
};

interface Row {
  _id: string;
}

interface Tab {
  label: string;
  /** For screen readers. */
  list: string;
  rows: Row[];
  row(row: never): ReactElement;
  empty: ReactElement;
  /** The button that leads to the suggest page floats over it. */
  canAnswer: boolean;
  onOpen?(): void;
}

interface Props extends AskPageProps {
  origin: string;
  /** What the button that leads to the suggest page says. */
  answer: string;
  gradient: readonly string[];
  tint: string;
  header: ReactElement;
  /** Takes the header's place in the bar once that has gone. */
  title: ReactElement;
  /** The first one is where the page opens, and where the way back leads from the other. */
  tabs: [Tab, Tab];
  /** The tab to which a link leads. */
  linkedTab?: number;
  onShare(): void;
  onOptions(): void;
  /** Leaves out the buttons for tags and photos; the one for a title stays. */
  hideAutoTags?: boolean;
  /** Hears when a comment has been sent. */
  onCommentComplete?(): void;
}

/** What an ask's page opens its comment field with, and closes it. */
export const COMPOSE = 'askComposeEvent';
const CLOSE = 'closeAskComposeEvent';
const HEADER = 432 + Constants.ACTION_TAB_BAR_HEIGHT;
/** The usual height of a row. */
const CARD = 290;
const keyOf = ({ _id }: Row) => _id;

/** The page of an ask: a large header in its colours over two lists, with the field for comments. */
export const AskPage = observer(function AskPage(props: Props) {
  const { navigation, route, ask, origin, gradient, tint, tabs } = props;
  const { askStore } = useStores();
  const [active, setActive] = useState(0);
  const [isComposing, setComposing] = useState(false);

  const change = (next: number) => {
    if (next === active) return;
    setActive(next);
    tabs[next]!.onOpen?.();
  };
  // Also when the page is open already and is asked for it.
  const follow = useStable(() => change(props.linkedTab ?? active));
  useEffect(() => follow(), [follow, route.params]);

  const { actionForBack } = (route.params ?? {}) as { actionForBack?: (goBack: () => void) => void };
  const back = () => {
    const leave = () => closeSelf({ navigation, route });
    if (active) change(0);
    else if (actionForBack) actionForBack(leave);
    else leave();
  };
  useBack(back, (active > 0 || !!actionForBack) && !isComposing);
  const closeComposer = () => EventEmitterManager.emit(null, CLOSE);
  useEffect(() => navigation.addListener('blur', closeComposer), [navigation]);
  const keepInView = useScrollToCommented(COMPOSE, active, ({ suggestion }) =>
    suggestion ? tabs[active]!.rows.findIndex(({ _id }) => _id === suggestion._id) : -1,
  );

  return (
    <CommentScreenWrapper
      navigation={navigation}
      composeEventName={COMPOSE}
      closeEvent={CLOSE}
      origin={origin}
      hideAutoTags={props.hideAutoTags}
      onComposeChange={setComposing}
      onCommentComplete={props.onCommentComplete}
    >
      <TwoListPage
        active={active}
        onChange={change}
        action={
          tabs[active]!.canAnswer && !isComposing ? (
            <FloatingButton text={props.answer} onPress={() => askStore.openAddSuggestion(ask, origin)} />
          ) : null
        }
        headerHeight={HEADER}
        background={
          <Gradient
            colors={gradient as readonly [string, string]}
            locations={gradient.length === 3 ? [0.33, 0.66, 1] : [0.5, 1]}
            start={{ x: 0.4, y: 0 }}
            end={{ x: 0.6, y: 1.1 }}
            style={styles.all}
          />
        }
        header={props.header}
        title={props.title}
        bar={
          <PageBar tint={tint} onBack={back}>
            <WalkthroughAnchor id="onboarding.ask.share">
              <BarButton label="Share" icon={ZephrinImages.ShareIcon} tint={tint} onPress={props.onShare} />
            </WalkthroughAnchor>
            <BarButton label="More" icon={ZephrinImages.OverflowMenuIcon} tint={tint} onPress={props.onOptions} />
          </PageBar>
        }
        tabs={tabs.map((tab, index) => ({
          label: tab.label,
          list: ({ contentContainerStyle, ref, ...list }) => (
            <PagedList
              {...list}
              ref={(view) => {
                ref(view);
                keepInView(index, view);
              }}
              fixed
              feed={wholeFeed(tab.rows, keyOf)}
              row={tab.row as (row: Row) => ReactElement}
              label={tab.list}
              empty={tab.empty}
              placeholder={CARD}
              onScrollBeginDrag={closeComposer}
              contentContainerStyle={[contentContainerStyle, styles.list]}
            />
          ),
        }))}
      />
    </CommentScreenWrapper>
  );
});

const styles = StyleSheet.create({
  all: { flex: 1 },
  // The last row can stand above a phone's keyboard.
  list: { paddingBottom: 300 },
});
