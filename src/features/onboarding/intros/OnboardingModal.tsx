import { useEffect } from 'react';
import { Image, Keyboard, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import type { OnboardingEvent } from '@/core/models/OnboardingEvent';
import { push } from '@/nav/navigationRef';
import { promptQueue } from '@/nav/promptQueue';
import { useBack } from '@/nav/useBack';
import { Gradient } from '@/platform/Gradient';
import { stageFlags } from '@/session/stages/stageFlags';
import { stageList } from '@/session/stages/stageList';
import { STAGES } from '@/session/stages/stages';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { TriangleIsometric } from '@/ui/kit/Triangle';
import { useAsked } from '@/ui/kit/useAsked';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { wholePicture } from '@/ui/theme/wholePicture';

interface Tutorial {
  title: string;
  /** Text between two "**" is emphasized. */
  text: string;
  place: ViewStyle;
  /** Adds an arrow that points up from the card. */
  hasArrow?: boolean;
}

const { STAGE_CREATE_ASK, STAGE_ASK, STAGE_RECOMMEND, STAGE_RECOMMEND_SAVE_BUTTON } = STAGES;
const above = (bottom: number): ViewStyle => ({ justifyContent: 'flex-end', paddingBottom: bottom });
const below = (top: number): ViewStyle => ({ justifyContent: 'flex-start', paddingTop: top });

const TUTORIALS: { [stage: string]: Tutorial } = {
  [STAGE_CREATE_ASK]: {
    title: 'Your question is posted!',
    text: 'View your asks in Following on your homepage.',
    place: above(150),
  },
  [STAGE_ASK]: {
    title: 'Help the Community!',
    text: 'People across Korvanta need your recommendations. Get started by answering a question!',
    place: below(150 + Constants.STATUS_BAR_HEIGHT),
    hasArrow: true,
  },
  [STAGE_RECOMMEND]: {
    title: 'Great Recommendation!',
    text: 'Remember, keep recommending for a more personalized feed!',
    place: above(150 + (Device.isIphoneX() ? 70 : 55)),
  },
  [STAGE_RECOMMEND_SAVE_BUTTON]: {
    title: 'Tap to Recommend',
    text: 'Tap to **recommend** so your friends can see what you like!',
    place: below(150),
    hasArrow: true,
  },
};

/** Ignores events without a tutorial. */
const readTutorial = ([event]: [OnboardingEvent]) => (event.type in TUTORIALS ? { event } : null);

/** Explains a feature when the user first sees or uses it. */
export function OnboardingModal() {
  const [asked, hide] = useAsked(Constants.ONBOARDING_EVENTS.SHOW_MODAL, readTutorial);
  return asked && <Card key={asked.event.type} {...asked} onHide={hide} />;
}

function Card({ event, onHide }: { event: OnboardingEvent; onHide(): void }) {
  const { type } = event;
  const { title, text, place, hasArrow } = TUTORIALS[type]!;
  const { Colors, TextStyles } = useTheme().Theme;
  useEffect(() => {
    Keyboard.dismiss();
    track('Tutorial Modal Shown', { type });
  }, [event, type]);
  useEffect(() => promptQueue.hold(), []);

  const close = () => {
    stageList.complete(type);
    onHide();
  };
  useBack(close);
  const press = (pressed: string) => () => {
    track('Tutorial Touched Button', { type, pressed });
    close();
    if (pressed === START) push('CommunityAsks');
  };

  const offersNotes = type === STAGE_CREATE_ASK && !stageFlags.getNotificationCompleteStatus();
  const main = offersNotes ? 'Notify Me!' : 'Got it!';
  const label = [TextStyles.h5, TextStyles.semiBold, { color: DefaultColors.WHITE }];
  const [before, strong, after] = text.split('**');
  return (
    <Layer label={title} ground="transparent" contentStyle={[styles.page, place]}>
      {type === STAGE_RECOMMEND_SAVE_BUTTON ? (
        <View style={[styles.disc, { backgroundColor: Colors.WHITE }]}>
          <Image
            source={ZephrinImages.MegaphoneInactiveIcon}
            alt=""
            tintColor={Colors.BLACK}
            style={styles.megaphone}
          />
        </View>
      ) : null}
      {hasArrow ? (
        <View style={styles.arrow}>
          <TriangleIsometric size={16} color={Colors.WHITE} />
        </View>
      ) : null}
      <ModalCard style={styles.card}>
        <Picture event={event} />
        <Text role="heading" allowFontScaling={false} style={[TextStyles.h2, TextStyles.semiBold, styles.text]}>
          {title}
        </Text>
        <Text allowFontScaling={false} style={[TextStyles.regular, styles.text]}>
          {before}
          <Text style={TextStyles.weightBold}>{strong}</Text>
          {after}
        </Text>
        {type === STAGE_ASK ? (
          <TouchableButton style={styles.bar} onPress={press(START)}>
            <Gradient
              colors={Colors.GRADIENTS.PRIMARY}
              start={{ x: 0, y: 0 }}
              end={{ x: 1, y: 0 }}
              style={StyleSheet.absoluteFill}
            />
            <Text style={label}>{START}</Text>
          </TouchableButton>
        ) : (
          <ModalButton minWidth={140} text={main} onPress={press(main)} />
        )}
        {offersNotes ? (
          <TouchableButton hitSlop={10} onPress={close}>
            <Text style={[TextStyles.h5, TextStyles.bold, { color: Colors.PRIMARY_BLUE }]}>No Thanks</Text>
          </TouchableButton>
        ) : null}
      </ModalCard>
    </Layer>
  );
}

const START = 'Start helping';

/** Height of the poster. Its width depends on the category. */
const POSTER = 130;

function Picture({ event: { type, item } }: { event: OnboardingEvent }) {
  if (type === STAGE_CREATE_ASK) {
    return (
      <>
        <Image source={ZephrinImages.Confetti} alt="" resizeMode="cover" style={styles.confetti} />
        <Image source={ZephrinImages.OnboardingQuestion} alt="" style={styles.question} />
      </>
    );
  }
  if (type !== STAGE_RECOMMEND || !item) return null;
  const scaling: Record<string, number> = Constants.ITEM_IMAGE_SCALING;
  const shape = item.image ? (scaling[item.categories?.[0] ?? ''] ?? 1.5) : 1;
  return (
    <View style={[styles.poster, { width: POSTER / shape }]}>
      <ZephrinImage
        source={item.image ? { uri: item.image } : ZephrinImages.KorvantaPlaceholder}
        alt=""
        resizeMode="contain"
        style={styles.fill}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingHorizontal: 16 },
  disc: { width: 100, height: 100, borderRadius: 50, alignItems: 'center', justifyContent: 'center' },
  megaphone: { width: 80, height: 80 },
  arrow: { height: 50, justifyContent: 'flex-end' },
  // The shadow separates the card from the page, which isn't dimmed.
  card: { padding: 32, overflow: 'hidden', boxShadow: '0 2px 24px rgba(0, 0, 0, 0.3)' },
  confetti: wholePicture,
  question: { width: 88, height: 77 },
  poster: { height: POSTER, marginBottom: 4, boxShadow: '0 0 20px rgba(0, 0, 0, 0.5)' },
  fill: { width: '100%', height: '100%' },
  text: { textAlign: 'center' },
  bar: {
    width: '100%',
    height: 50,
    borderRadius: 8,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
