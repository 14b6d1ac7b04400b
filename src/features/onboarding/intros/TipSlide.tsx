import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Image, Platform, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import { MarkdownSimple } from '@/ui/kit/MarkdownSimple';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { TOP } from './Intro';

const FADE_MS = 500;

interface Props {
  /** A picture of the element that the tip explains, displayed above the tip. */
  above?: ReactNode;
  /** A picture to the right of the tip. `top` is its distance from the top of the tip. */
  beside?: { source: ImageSourcePropType; width: number; height: number; top: number };
  icon?: ReactNode;
  caption?: string;
  /** Text between two "**" is emphasized. */
  paragraphs: string[];
  button?: string;
  ground?: string;
  onNext(): void;
}

export function TipSlide({ above, beside, icon, caption, paragraphs, button = 'Got it', ground, onNext }: Props) {
  const { TextStyles } = useTheme().Theme;
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(
    () => Animated.timing(opacity, { toValue: 1, duration: FADE_MS, useNativeDriver: Platform.OS !== 'web' }).start(),
    [opacity],
  );

  return (
    <Animated.View style={[styles.slide, { opacity }]}>
      <View style={styles.still}>{above}</View>
      <View style={styles.row}>
        <View style={[styles.box, { backgroundColor: ground ?? DefaultColors.FFF6F5 }]}>
          <View style={[styles.words, styles.still]}>
            {caption ? (
              <View style={styles.caption}>
                {icon}
                <Text style={[TextStyles.small, TextStyles.semiBold, styles.faint]}>{caption}</Text>
              </View>
            ) : null}
            {paragraphs.map((text) => (
              <MarkdownSimple
                key={text}
                separator="**"
                separatorStyle="strong"
                styles={{ text: [TextStyles.regular, styles.text], strong: TextStyles.weightBold }}
              >
                {text}
              </MarkdownSimple>
            ))}
          </View>
          <TouchableButton hitSlop={{ top: 4, bottom: 4, left: 24, right: 24 }} style={styles.button} onPress={onNext}>
            <Text allowFontScaling={false} style={[TextStyles.h5, TextStyles.weightBold, styles.label]}>
              {button}
            </Text>
          </TouchableButton>
        </View>
        {beside ? (
          <View style={[styles.still, { marginTop: beside.top }]}>
            <Image source={beside.source} alt="" style={{ width: beside.width, height: beside.height }} />
          </View>
        ) : null}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  slide: { width: '100%', maxWidth: 430, alignSelf: 'center', paddingTop: TOP, pointerEvents: 'box-none' },
  // Lets touches through, so that they advance the intro.
  still: { pointerEvents: 'none' },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, paddingHorizontal: 16, pointerEvents: 'box-none' },
  box: { flex: 1, borderRadius: 8, padding: 20, gap: 12, pointerEvents: 'box-none' },
  words: { gap: 12 },
  caption: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  faint: { color: DefaultColors.BLACK_65 },
  text: { color: DefaultColors.BLACK, lineHeight: 22 },
  button: {
    alignSelf: 'center',
    marginTop: 8,
    height: 40,
    minWidth: 100,
    paddingHorizontal: 20,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: DefaultColors['2C2C2E'],
  },
  label: { color: DefaultColors.WHITE },
});
