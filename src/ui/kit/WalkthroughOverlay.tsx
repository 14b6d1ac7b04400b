import { useEffect, useRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import { alertEvents } from '@/analytics/events/alerts';
import { useStable } from '@/core/useStable';
import { walkthrough } from '@/platform/walkthrough';
import { DefaultColors } from '../theme/palettes';
import { TextStyles } from '../theme/textStyles';
import { WalkthroughStyles } from '../theme/walkthroughStyles';
import { TouchableButton } from './TouchableButton';

interface Props {
  /** The element that it points at. */
  id: string;
  headline?: string;
  text?: string;
  textColor?: string;
  /** The tip that follows. */
  nextElement?: string;
  /** Runs once, however the tip is closed. */
  onPressed?: () => void;
}

/** What a tip says about the element that it points at. Pressing it, or beside it, leads on. */
export function WalkthroughOverlay({ id, headline, text, textColor = DefaultColors.WHITE, ...props }: Props) {
  const isPressed = useRef(false);
  const goOn = useStable(() => {
    props.onPressed?.();
    if (props.nextElement) walkthrough.goTo(props.nextElement);
    return Boolean(props.nextElement);
  });
  useEffect(() => {
    alertEvents.trackWalkthrough({ name: 'Tutorial Modal Shown', type: id });
    return () => {
      alertEvents.trackWalkthrough({ name: 'Tutorial Modal Dismissed', type: id });
      if (!isPressed.current) goOn();
    };
  }, [id, goOn]);
  const press = () => {
    isPressed.current = true;
    if (!goOn()) walkthrough.end();
  };
  const colour = { color: textColor };
  return (
    <TouchableButton style={styles.tip} onPress={press}>
      {headline ? (
        <Text allowFontScaling={false} style={[TextStyles.h5_5, TextStyles.weightMedium, colour]}>
          {headline}
        </Text>
      ) : null}
      {text ? (
        <Text allowFontScaling={false} style={[TextStyles.h5_5, styles.text, colour]}>
          {text}
        </Text>
      ) : null}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  tip: { maxWidth: WalkthroughStyles.toolTipWidth, paddingVertical: 10, paddingHorizontal: 16 },
  text: { lineHeight: 20 },
});
