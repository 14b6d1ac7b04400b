import { useState, type ReactNode } from 'react';
import { Platform, Text, View, type StyleProp, type TextStyle } from 'react-native';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { useTheme } from '@/ui/theme/useTheme';
import { clipText } from './text/clipText';
import { ParsedHyperlinkText } from './text/ParsedHyperlinkText';
import { TextLink } from './text/TextLink';

interface Props {
  text?: string | null;
  /** Text with fewer characters is never collapsed. */
  maxLength?: number;
  numberOfLines?: number;
  textStyle?: StyleProp<TextStyle>;
  buttonStyle?: StyleProp<TextStyle>;
  /** Turns hashtags, mentions and URLs into links. */
  useParsed?: boolean;
  useMarginHorizontal?: number;
  /**
   * Renders the children instead of `text`. The parent shortens them itself, and sets `showReadMore` if there is more
   * to read.
   */
  useChildren?: boolean;
  showReadMore?: boolean;
  children?: ReactNode;
  renderTruncatedFooter?: (expand: () => void) => ReactNode;
  renderRevealedFooter?: (collapse: () => void) => ReactNode;
  onReadMore?: () => void;
  onReadLess?: () => void;
}

/**
 * Enlarges the touch target of the "more" link in browsers. The negative margins cancel the padding, which would
 * otherwise push the line down. Most of the padding is below the link, because the line above may contain other links.
 */
const REACH = Platform.OS === 'web' && {
  paddingTop: 4,
  marginTop: -4,
  paddingBottom: 20,
  marginBottom: -20,
  paddingHorizontal: 6,
  marginHorizontal: -6,
};

export function ReadMore(props: Props) {
  const { text, maxLength = 100, numberOfLines = 3, textStyle, useParsed, useChildren } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const [shown, setShown] = useState({ text, expanded: false });
  if (shown.text !== text) setShown({ text, expanded: false });
  const { expanded } = shown;

  const toggleExpanded = () => {
    ignoreSecondTap();
    setShown({ text, expanded: !expanded });
    (expanded ? props.onReadLess : props.onReadMore)?.();
  };
  const footer = expanded ? props.renderRevealedFooter : props.renderTruncatedFooter;
  const toggle = () =>
    footer ? (
      footer(toggleExpanded)
    ) : (
      <TextLink
        role="button"
        aria-expanded={expanded}
        style={[{ color: Colors['888888'], marginTop: 5 }, REACH, props.buttonStyle]}
        onPress={toggleExpanded}
      >
        {expanded ? 'less' : 'more'}
      </TextLink>
    );

  if (!useChildren && !text) return null;
  const clipped = text && text.length >= maxLength ? clipText(text, maxLength, numberOfLines) : text;
  const isLong = clipped !== text;
  const words = expanded ? text : clipped;

  return (
    <View style={[TextStyles.spacingNormal, useParsed && { marginHorizontal: props.useMarginHorizontal ?? 0 }]}>
      <Text allowFontScaling={false} style={textStyle}>
        {useChildren ? (
          props.children
        ) : useParsed ? (
          <ParsedHyperlinkText internalView style={textStyle}>
            {words}
          </ParsedHyperlinkText>
        ) : (
          words
        )}
        {(useChildren ? props.showReadMore : isLong) ? toggle() : null}
      </Text>
    </View>
  );
}
