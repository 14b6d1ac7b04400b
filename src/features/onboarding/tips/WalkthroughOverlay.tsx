import { useEffect, useRef } from 'react';
import { StyleSheet, Text, useWindowDimensions } from 'react-native';
import { alertEvents } from '@/analytics/events/alerts';
import { ONBOARDING_EVENTS } from '@/core/constants/domainEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';
import { promptQueue } from '@/nav/promptQueue';
import { session } from '@/session/session';
import { MarkdownSimple } from '@/ui/kit/MarkdownSimple';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { WalkthroughStyles } from '@/ui/theme/walkthroughStyles';

export interface Tip {
  /** Id of the anchor to which the tip points. */
  id: string;
  headline?: string;
  text?: string;
  /** Text between two "**" is emphasized. */
  markdown?: string;
  textColor?: string;
  /** Anchor id of the next tip. */
  nextElement?: string;
  /** Called once, when the user finishes the tip. */
  onPressed?(): void;
  /** Also finishes the tip if the user closes it in another way, such as by touching outside it. */
  continueOnBackgroundTouch?: boolean;
  /** Whether the tip is about the Today tab. If so, the tab bar is disabled while the tip is shown. */
  isOnToday?: boolean;
}

interface Props {
  walkthroughProps: Tip;
  /** Called with the anchor id of the tip to show next. */
  onNext(id: string): void;
  onExit(): void;
}

/** The content of a tip's bubble. Pressing it finishes the tip and shows the next one, if any. */
export function WalkthroughOverlay({ walkthroughProps, onNext, onExit }: Props) {
  const { id, headline, text, markdown, textColor = DefaultColors.WHITE, nextElement } = walkthroughProps;
  const { TextStyles } = useTheme().Theme;
  const { height } = useWindowDimensions();
  const isPressed = useRef(false);

  const show = useStable(() => {
    const { isOnToday, continueOnBackgroundTouch, onPressed } = walkthroughProps;
    const isSameSession = session.createCheck();
    const letNextCome = promptQueue.hold();
    const tell = (what: string) => alertEvents.trackWalkthrough({ name: `Tutorial Modal ${what}`, type: id });
    isPressed.current = false;
    tell('Shown');
    if (isOnToday) EventEmitterManager.emit(null, ONBOARDING_EVENTS.TODAY_WALKTHROUGH_START);
    return () => {
      letNextCome();
      tell('Dismissed');
      if (isOnToday) EventEmitterManager.emit(null, ONBOARDING_EVENTS.TODAY_WALKTHROUGH_END);
      if (!continueOnBackgroundTouch || isPressed.current || !isSameSession()) return;
      onPressed?.();
      if (nextElement) onNext(nextElement);
    };
  });
  useEffect(show, [show]);

  const press = () => {
    if (isPressed.current) return;
    isPressed.current = true;
    walkthroughProps.onPressed?.();
    if (nextElement) onNext(nextElement);
    else onExit();
  };

  const fontSize = height < 650 ? 13 : height < 750 ? 15 : 17;
  return (
    <TouchableButton style={styles.tip} onPress={press}>
      {headline ? (
        <Text allowFontScaling={false} style={[TextStyles.weightMedium, styles.headline, { color: textColor }]}>
          {headline}
        </Text>
      ) : null}
      {markdown ? (
        <MarkdownSimple
          separator="**"
          separatorStyle="strong"
          numberOfLines={4}
          styles={{ text: [TextStyles.defaultWithSize(fontSize), styles.markdown], strong: TextStyles.weightMedium }}
        >
          {markdown}
        </MarkdownSimple>
      ) : null}
      {text ? (
        <Text allowFontScaling={false} style={[TextStyles.h5_5, styles.text, { color: textColor }]}>
          {text}
        </Text>
      ) : null}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  tip: { maxWidth: WalkthroughStyles.toolTipWidth, paddingVertical: 10, paddingHorizontal: 16 },
  headline: { fontSize: 17 },
  markdown: { color: DefaultColors.WHITE, textAlign: 'left' },
  text: { lineHeight: 20 },
});
