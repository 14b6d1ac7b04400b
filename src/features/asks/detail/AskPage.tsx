import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState, type ReactElement } from 'react';
import { StyleSheet, type FlatList } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { wholeFeed } from '@/core/PagedFeed';
import type { Ask, Comment } from '@/core/types';
import { useStable } from '@/core/useStable';
import { CommentScreenWrapper } from '@/features/comments/components/CommentScreenWrapper';
import { useScrollToCommented } from '@/features/comments/components/useScrollToCommented';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { useReturn } from '@/nav/useReturn';
import { Gradient } from '@/platform/Gradient';
import { WalkthroughAnchor } from '@/platform/WalkthroughAnchor';
import { subjectOf } from '@/records/comments/threads';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { BarButton } from '@/ui/kit/page/BarButton';
import { FloatingButton } from '@/ui/kit/page/FloatingButton';
import { PageBar } from '@/ui/kit/page/PageBar';
import { TwoListPage } from '@/ui/kit/page/TwoListPage';
import { PagedList } from '@/ui/kit/PagedList';

export type AskPageProps = ScreenProps<
  'AskDetail' | 'AskComments' | 'AskEnding' | 'CommunityAsks' | 'PrivatePostDetail'
> & {
  /** Must be the stored record, because a copy wouldn't show later changes, such as votes. */
  ask: Ask;
};

interface Row {
  _id: string;
}

interface Tab {
  label: string;
  /** Label of the list, for screen readers. */
  list: string;
  rows: Row[];
  row(row: never): ReactElement;
  empty: ReactElement;
  /** Shows the floating button that opens the suggest page. */
  canAnswer: boolean;
  onOpen?(): void;
}

interface Props extends AskPageProps {
  origin: string;
  /** Label of the floating button that opens the suggest page. */
  answer: string;
  gradient: readonly string[];
  tint: string;
  header: ReactElement;
  /** Displayed in the bar once the header has collapsed. */
  title: ReactElement;
  /** By default, the page opens on the first tab. Back returns to it from the second. */
  tabs: [Tab, Tab];
  /** The index of the Comments tab, if the page was opened for its comments. */
  linkedTab?: number;
  onShare(): void;
  onOptions(): void;
  /** Hides the "#hashtags", "@people" and "+ Photo" buttons below the comment field. */
  hideAutoTags?: boolean;
  /** Called after a comment or suggestion has been sent from the comment field. */
  onCommentComplete?(comment?: Comment | null): void;
}

/** Event that opens the comment field of an ask's page; `CLOSE_EVENT` closes it. */
export const COMPOSE_EVENT = 'askComposeEvent';
const CLOSE_EVENT = 'closeAskComposeEvent';
const HEADER_HEIGHT = 432 + Constants.ACTION_TAB_BAR_HEIGHT;
/** Gives the page time to reappear when the user returns to it. In browsers, a list on a hidden page can't scroll. */
const SCROLL_DELAY_MS = 300;
/** Usual height of a row, for the placeholders. */
const ROW_HEIGHT = 290;
const keyOf = ({ _id }: Row) => _id;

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
  // Also runs when another link targets the open page.
  const follow = useStable(() => change(props.linkedTab ?? active));
  useEffect(() => follow(), [follow, route.params]);

  const { actionForBack } = (route.params ?? {}) as { actionForBack?: (goBack: () => void) => void };
  // Back returns to the first tab, unless the page was opened on the current tab.
  const hasLeftFirstTab = active > 0 && active !== props.linkedTab;
  const back = () => {
    const leave = () => closeSelf({ navigation, route });
    if (hasLeftFirstTab) change(0);
    else if (actionForBack) actionForBack(leave);
    else leave();
  };
  useBack(back, (hasLeftFirstTab || !!actionForBack) && !isComposing);
  const closeComposer = () => EventEmitterManager.emit(null, CLOSE_EVENT);
  useEffect(() => navigation.addListener('blur', closeComposer), [navigation]);
  const keepInView = useScrollToCommented(COMPOSE_EVENT, active, ({ suggestion }) =>
    suggestion ? tabs[active]!.rows.findIndex(({ _id }) => _id === suggestion._id) : -1,
  );

  // When the user returns from suggesting an item, scroll to the suggestion, which is last in the list.
  const lists = useRef<(FlatList | null)[]>([]);
  const suggested = useRef<string>(undefined);
  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, `Created_Suggestion_${ask._id}`, ([made]) => {
      if (!navigation.isFocused()) suggested.current = made?._id;
    });
    return () => subscription.remove();
  }, [navigation, ask._id]);
  useReturn(navigation, () => {
    const id = suggested.current;
    suggested.current = undefined;
    const isLastIn = ({ rows }: (typeof tabs)[number]) => !!id && rows.at(-1)?._id === id;
    // If the open tab doesn't list the suggestion, switch to the one that does. The Comments tab may omit suggestions
    // without comments.
    const index = isLastIn(tabs[active]!) ? active : tabs.findIndex(isLastIn);
    if (index < 0) return;
    change(index);
    setTimeout(() => lists.current[index]?.scrollToEnd(), SCROLL_DELAY_MS);
  });

  const finishComment = (comment?: Comment | null) => {
    // Users can comment from the menu while any tab is open, but only this one displays comments on the ask itself.
    if (comment && subjectOf(comment) === ask._id) change(tabs.findIndex(({ list }) => list === 'Comments'));
    props.onCommentComplete?.(comment);
  };

  return (
    <CommentScreenWrapper
      navigation={navigation}
      composeEventName={COMPOSE_EVENT}
      closeEvent={CLOSE_EVENT}
      origin={origin}
      hideAutoTags={props.hideAutoTags}
      onComposeChange={setComposing}
      onCommentComplete={finishComment}
    >
      <TwoListPage
        active={active}
        onChange={change}
        action={
          tabs[active]!.canAnswer && !isComposing ? (
            <FloatingButton text={props.answer} onPress={() => askStore.openAddSuggestion(ask, origin)} />
          ) : null
        }
        headerHeight={HEADER_HEIGHT}
        isBelowHeader={route.name === 'CommunityAsks'}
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
                lists.current[index] = view;
              }}
              fixed
              feed={wholeFeed(tab.rows, keyOf)}
              row={tab.row as (row: Row) => ReactElement}
              label={tab.list}
              empty={tab.empty}
              placeholder={ROW_HEIGHT}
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
  // Lets the last row scroll above a phone's keyboard.
  list: { paddingBottom: 300 },
});
