import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View } from 'react-native';
import { discussionEvents } from '@/analytics/events/discussions';
import type { DiscussionCard } from '@/core/cardTypes';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import type { Discussion } from '@/core/types';
import { FeedbackHelper } from '@/features/items/components/menus/FeedbackHelper';
import { giveFeedback } from '@/features/items/components/menus/giveFeedback';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { Gradient } from '@/platform/Gradient';
import { windowEdges } from '@/platform/WindowEdges';
import { checks } from '@/session/checks';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ClubContextView } from '@/ui/kit/ClubContextView';
import { wholeCharacters } from '@/ui/kit/text/clipText';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchArea } from '@/ui/kit/touchArea';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { CardPress } from '../CardPress';
import { cardStyles } from '../cardStyles';
import { mediaTop } from '../mediaTop';
import { DiscussionHead } from './DiscussionHead';

const IS_SHORT = Device.isShorterDevice();
const MAX_LENGTH = IS_SHORT ? 100 : 150;
const { BLACK, WHITE } = DefaultColors;

export const NewTodayDiscussionCard = observer(function NewTodayDiscussionCard(props: { discussion: DiscussionCard }) {
  const { discussion } = props;
  const { todayOrigin: origin } = useStores().todayStore;
  const { TextStyles } = useTheme().Theme;
  const { owner, club, categories } = discussion;
  // On short phones, a text with many lines would leave no room for the picture, with the title and the menu on it.
  const text = IS_SHORT ? (discussion.text ?? '').replace(/\s+/g, ' ') : (discussion.text ?? '');
  const serif = [TextStyles.h1_5, styles.serif];

  const open = () => {
    discussionEvents.clickedTodayDiscussionCard({ discussion, origin });
    push('Comments', { discussion: discussion as Discussion, club, origin });
  };
  const feedback = () =>
    giveFeedback({
      options: Constants.TODAY_FEEDBACK_DISCUSSIONS_OPTIONS,
      subject: { discussion },
      todayType: 'Discussions',
      about: 'discussions',
    });
  const showMenu = () => {
    const category = club?.category ?? [categories ?? []].flat()[0];
    const copy = { ...discussion } as unknown as Discussion;
    if (category) {
      FeedbackHelper.showPersonalFeedbackOptions({
        discussion: copy,
        user: owner,
        category: checks.getProperCategory(category),
      });
    }
  };

  return (
    <CardPress style={cardStyles.card} onPress={open}>
      <Gradient colors={[WHITE, '#f6f6f6']} style={StyleSheet.absoluteFill} />
      <DiscussionHead discussion={discussion} />
      <TouchableButton aria-label="Give feedback" style={[styles.feedback, touchArea(12)]} onPress={feedback}>
        <Image source={ZephrinImages.OverflowMenuIcon} alt="" tintColor={WHITE} style={styles.icon} />
      </TouchableButton>
      <View style={[styles.body, cardStyles.column]}>
        <Text role="heading" aria-level={2} style={serif}>
          {text.length > MAX_LENGTH ? `${wholeCharacters(text, MAX_LENGTH)}...` : text}
          {text.length > MAX_LENGTH ? <Text style={styles.more}>more</Text> : null}
        </Text>
        <View style={styles.rule} />
        <ClubContextView
          user={owner}
          actionText=" posted"
          club={club}
          hideAvatar
          showOverflow
          overflowPress={showMenu}
          textStyle={styles.ink}
        />
      </View>
      <TouchableButton style={styles.button} onPress={open}>
        <Text style={[TextStyles.h5, TextStyles.semiBold, styles.ink]}>See full discussion</Text>
      </TouchableButton>
    </CardPress>
  );
});

const styles = StyleSheet.create({
  feedback: { position: 'absolute', top: mediaTop(windowEdges.top, false) + 13, right: 16 },
  icon: { width: 32, height: 32 },
  body: { flexGrow: 1, paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 20, paddingBottom: 12 },
  serif: { fontFamily: Constants.FONTS.MILLER_TEXT, lineHeight: 28, color: BLACK },
  more: { opacity: 0.5 },
  rule: { width: 75, height: 1, marginVertical: 18, backgroundColor: BLACK },
  ink: { color: BLACK },
  button: {
    alignSelf: 'center',
    width: 255,
    height: Constants.TODAY_BUTTON_HEIGHT,
    marginBottom: Constants.ACTION_TAB_BAR_HEIGHT + 32,
    borderRadius: Constants.TODAY_BUTTON_HEIGHT / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: WHITE,
    opacity: 0.8,
    boxShadow: [{ offsetX: 0, offsetY: 4, blurRadius: 16, color: 'rgba(0, 0, 0, 0.18)' }],
  },
});
