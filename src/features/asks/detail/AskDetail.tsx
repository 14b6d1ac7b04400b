import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { wholeFeed } from '@/core/PagedFeed';
import type { Ask } from '@/core/types';
import { CommentScreenWrapper } from '@/features/comments/components/CommentScreenWrapper';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { Gradient } from '@/platform/Gradient';
import { WalkthroughAnchor } from '@/platform/WalkthroughAnchor';
import { checks } from '@/session/checks';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { PlusIcon } from '@/ui/icons/PlusIcon';
import { TwoListPage } from '@/ui/kit/page/TwoListPage';
import { PagedList } from '@/ui/kit/PagedList';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { shownAsk } from '../components/shownAsk';
import { useLiveAsk } from '../useLiveAsk';
import { AskHeader, AskTitle } from './AskHeader';
import { useAskRows } from './askRows';
import { NoSuggestions } from './NoSuggestions';
import { useAskPage } from './useAskPage';

type Props = ScreenProps<'AskDetail' | 'AskComments' | 'AskEnding' | 'CommunityAsks'> & {
  /** A held one. */
  ask: Ask;
};

const COMPOSE = 'askComposeEvent';
const CLOSE = 'closeAskComposeEvent';
const HEADER = 432 + Constants.ACTION_TAB_BAR_HEIGHT;
const keyOf = ({ _id }: { _id: string }) => _id;

/** An ask: the question in its colours, and beneath it what people suggest and say. Whatever others do shows at once. */
export const AskDetail = observer(function AskDetail({ navigation, route, ask }: Props) {
  const { askStore } = useStores();
  useLiveAsk(ask._id);
  const page = useAskPage(ask, 'Ask Detail', route.params as ScreenProps<'AskDetail'>['route']['params'], COMPOSE);
  const { origin, gradient, headerTintColor: tint, labels } = page;
  const rows = useAskRows(ask, { composeEventName: COMPOSE, origin });
  const shown = shownAsk(ask);
  const [tab, setTab] = useState(0);
  const [isComposing, setComposing] = useState(false);

  const change = (next: number) => {
    if (next === tab) return;
    setTab(next);
    if (next) page.tellComments();
  };
  const back = () => {
    const { actionForBack } = (route.params ?? {}) as { actionForBack?: (goBack: () => void) => void };
    const leave = () => closeSelf({ navigation, route });
    if (tab) change(0);
    else if (actionForBack) actionForBack(leave);
    else leave();
  };
  const closeComposer = () => EventEmitterManager.emit(null, CLOSE);
  useEffect(() => navigation.addListener('blur', closeComposer), [navigation]);

  const lists = { fixed: true, onScrollBeginDrag: closeComposer } as const;
  const mayAnswer = ask.poll ? checks.isVorlinBuild() && page.isOwn : ask.open !== false;
  return (
    <CommentScreenWrapper
      navigation={navigation}
      composeEventName={COMPOSE}
      closeEvent={CLOSE}
      origin={origin}
      onComposeChange={setComposing}
    >
      <TwoListPage
        active={tab}
        onChange={change}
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
        header={<AskHeader shown={shown} tint={tint} />}
        title={<AskTitle shown={shown} tint={tint} />}
        bar={
          <View style={styles.bar}>
            <BarButton label="Back" icon={ZephrinImages.NavigationBackIcon} tint={tint} onPress={back} />
            <View style={styles.actions}>
              <WalkthroughAnchor id="onboarding.ask.share">
                <BarButton
                  label="Share"
                  icon={ZephrinImages.ShareIcon}
                  tint={tint}
                  onPress={() => page.shareAsk('Ask Options')}
                />
              </WalkthroughAnchor>
              <BarButton label="More" icon={ZephrinImages.OverflowMenuIcon} tint={tint} onPress={page.openAskOptions} />
            </View>
          </View>
        }
        tabs={[
          {
            label: labels[0]!,
            list: ({ contentContainerStyle, ...props }) => (
              <PagedList
                {...props}
                {...lists}
                feed={wholeFeed(page.suggestions, keyOf)}
                row={rows.suggestion}
                label="Suggestions"
                empty={<NoSuggestions shown={shown} onShare={() => page.shareAsk('Ask Footer')} />}
                contentContainerStyle={[contentContainerStyle, styles.list]}
              />
            ),
          },
          {
            label: labels[1]!,
            list: ({ contentContainerStyle, ...props }) => (
              <PagedList
                {...props}
                {...lists}
                feed={wholeFeed(page.comments, keyOf)}
                row={rows.commented}
                label="Comments"
                empty=""
                contentContainerStyle={[contentContainerStyle, styles.list]}
              />
            ),
          },
        ]}
      />
      {mayAnswer && !isComposing ? (
        <AnswerButton isOwn={page.isOwn} onPress={() => askStore.openAddSuggestion(ask, origin)} />
      ) : null}
    </CommentScreenWrapper>
  );
});

interface BarButtonProps {
  label: string;
  icon: ImageSourcePropType;
  tint: string;
  onPress(): void;
}

const BarButton = ({ label, icon, tint, onPress }: BarButtonProps) => (
  <TouchableButton aria-label={label} style={styles.control} onPress={onPress}>
    <Image source={icon} alt="" resizeMode="contain" tintColor={tint} style={styles.icon} />
  </TouchableButton>
);

/** Floats over the lists and leads to the page on which the user answers. */
function AnswerButton({ isOwn, onPress }: { isOwn: boolean; onPress(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  return (
    <TouchableButton style={[styles.answer, { bottom: bottom + 20, backgroundColor: Colors.BLACK }]} onPress={onPress}>
      <PlusIcon size={18} fill={Colors.WHITE} />
      <Text style={[TextStyles.h5, TextStyles.semiBold, { color: Colors.WHITE }]}>{isOwn ? 'Add' : 'Suggest'}</Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  all: { flex: 1 },
  bar: {
    flex: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 8,
    pointerEvents: 'box-none',
  },
  actions: { flexDirection: 'row' },
  control: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
  list: { paddingBottom: 120 },
  answer: {
    position: 'absolute',
    alignSelf: 'center',
    width: 160,
    height: 44,
    borderRadius: 22,
    flexDirection: 'row',
    gap: 6,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
