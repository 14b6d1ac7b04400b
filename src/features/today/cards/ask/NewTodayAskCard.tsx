import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { AskCard } from '@/core/cardTypes';
import { Constants } from '@/core/Constants';
import { usePressGuard } from '@/core/pressGuard';
import { recordOf } from '@/core/refs';
import { useAskViews } from '@/features/asks/useAskViews';
import { useLiveAsk } from '@/features/asks/useLiveAsk';
import { walkthroughs } from '@/features/onboarding/walkthroughs';
import { useStores } from '@/features/stores/StoreContext';
import { navigate, push } from '@/nav/navigationRef';
import { Gradient } from '@/platform/Gradient';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { TextLink } from '@/ui/kit/text/TextLink';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { TodayAskActions } from '../askRail/TodayAskActions';
import { CardHalves, useIsShortWindow } from '../CardFoot';
import { CardPress } from '../CardPress';
import { cardStyles } from '../cardStyles';
import { withoutMarks } from '../list/collection';
import { mediaTop } from '../mediaTop';
import { askTimer } from './timeLeft';
import { TopSuggestions } from './TopSuggestions';

interface Props {
  ask: AskCard;
  active: boolean;
  searchHidden: boolean;
}

const MIN_RELOAD_INTERVAL_MS = 5 * 60_000;

function useFreshAsk(askId: string | undefined, active: boolean) {
  const { askStore } = useStores();
  const last = useRef({ of: askId, at: -Infinity });
  useEffect(() => {
    const now = Date.now();
    if (!active || !askId || (last.current.of === askId && now - last.current.at < MIN_RELOAD_INTERVAL_MS)) return;
    last.current = { of: askId, at: now };
    void askStore.fetchRemoteAskById(askId);
  }, [askStore, askId, active]);
}

/** Returns text such as "movie or show". */
const thingsOf = (categories: string[] = []) =>
  categories
    .map((category) => category.slice(0, -1))
    .join(' or ')
    .toLowerCase();

export const NewTodayAskCard = observer(function NewTodayAskCard({ ask: card, active, searchHidden }: Props) {
  const { askStore, todayStore } = useStores();
  const { TextStyles } = useTheme().Theme;
  const { top } = useSafeAreaInsets();
  const askId = card.askId ?? card._id;
  useLiveAsk(askId);
  useFreshAsk(askId, active);
  const views = useAskViews(askId);
  const isShort = useIsShortWindow();
  const [gradient] = useState(() => DefaultColors.getAskGradientFromId(card._id));

  const question = useRef<ScrollView>(null);
  useEffect(() => {
    const timer = setTimeout(() => question.current?.flashScrollIndicators(), 500);
    return () => clearTimeout(timer);
  }, []);

  const held = askStore.getStoredAskById(askId);
  const isExplained = active && !!held?.shouldLoadTutorial;
  useEffect(() => {
    if (isExplained) walkthroughs.checkAskCardWalkthroughStatus();
  }, [isExplained]);

  const origin = todayStore.todayOrigin;
  const shown = { ...card, ...held, _id: askId ?? '' } as AskCard & { _id: string };
  const owner = recordOf(shown.owner);
  const timer = askTimer(shown);
  const { club } = shown;
  const small = [TextStyles.unlucky, styles.text];

  const open = usePressGuard(() => {
    // If the ask hasn't loaded yet, the tray displays a loader, or a retry button if loading has failed.
    if (active && askId)
      navigate('AskDetailTray', { ask: { ...(held ?? shown) }, origin, headerBackgroundGradient: gradient });
  });

  return (
    <CardPress style={cardStyles.card} onPress={open}>
      <Gradient colors={gradient as readonly [string, string]} style={StyleSheet.absoluteFill} />
      <CardHalves>
        <View style={[styles.head, cardStyles.column, { paddingTop: mediaTop(top, searchHidden) + 16 }]}>
          <View style={styles.badge}>
            <Text allowFontScaling={false} style={[TextStyles.small, TextStyles.weightBold, styles.text]}>
              {timer.label}
              {timer.left ? <Text style={styles.faint}>{timer.left}</Text> : null}
            </Text>
          </View>
          <View style={styles.owner}>
            <Avatar user={owner} size={24} enableDefaultOnPress />
            <View style={styles.names}>
              <BadgedName user={owner} enableDefaultOnPress textStyle={[small, TextStyles.weightBold]} />
              {club?.name ? (
                <Text style={small}>
                  {' in '}
                  <TextLink
                    style={[small, TextStyles.semiBold]}
                    onPress={() => push('ClubDetail', { clubId: club._id })}
                  >
                    {club.name}
                  </TextLink>
                </Text>
              ) : null}
            </View>
          </View>
          <Text style={small}>
            <Text style={styles.faint}>{club?.isPrivate ? 'started a ' : 'asked for a '}</Text>
            <Text style={TextStyles.weightBold}>{club?.isPrivate ? 'conversation' : thingsOf(shown.categories)}</Text>
          </Text>
          <ScrollView
            ref={question}
            nestedScrollEnabled // otherwise, Android turns to the next card instead
            alwaysBounceVertical={false} // otherwise, a swipe on iPhones may move a short question, not the card
            persistentScrollbar
            style={styles.question}
            contentContainerStyle={styles.questionText}
          >
            <Text role="heading" aria-level={2} style={[TextStyles.h1_5, styles.text, styles.serif]} onPress={open}>
              {withoutMarks(shown.askText || shown.reasonText)}
            </Text>
          </ScrollView>
        </View>
        <View style={[cardStyles.foot, cardStyles.column, isShort && styles.lowFoot]}>
          <View style={[styles.rail, isShort && styles.lowRail]}>
            <TodayAskActions ask={shown} backgroundGradient={gradient} />
          </View>
          <TopSuggestions ask={shown} views={views} origin={origin} onOpen={open} />
        </View>
      </CardHalves>
    </CardPress>
  );
});

const styles = StyleSheet.create({
  head: { flex: 1, paddingHorizontal: 17, paddingBottom: 16, gap: 12 },
  badge: {
    alignSelf: 'flex-start',
    minWidth: 160,
    height: 32,
    paddingHorizontal: 12,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(28, 28, 30, 0.10)',
  },
  text: { color: DefaultColors.WHITE },
  faint: { opacity: 0.7 },
  owner: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  names: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap' },
  question: { flex: 1, marginRight: 60 },
  questionText: { flexGrow: 1 },
  serif: { fontFamily: Constants.FONTS.MILLER_TEXT, lineHeight: 28 },
  rail: { position: 'absolute', right: 0, top: -96, width: 76, height: 80 },
  lowFoot: { paddingRight: 76 },
  lowRail: { top: 'auto', bottom: 0 },
});
