import { StyleSheet, Text, View } from 'react-native';
import type { PromoLinkCard } from '@/core/cardTypes';
import { SponsoredBadge } from '@/ui/kit/SponsoredBadge';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { cardStyles } from '../cardStyles';
import { GrowingButton } from '../GrowingButton';

interface Props {
  promo: PromoLinkCard;
  active: boolean;
  /** Whether the user has entered the prize drawing. */
  entered: boolean;
  onPress(): void;
}

/** Advertisers enter "hide" for text that shouldn't be shown. */
const shown = (text?: string) => (text?.toLowerCase() === 'hide' ? undefined : text);

/** Splits text into alternating plain and "**bold**", "*italic*" or "_italic_" parts. */
export const runsOf = (text: string) => text.split(/(\*\*.+?\*\*|\*[^\s*][^*]*\*|\b_[^\s_][^_]*_\b)/);

export function PromoPanel({ promo, active, entered, onPress }: Props) {
  const { TextStyles } = useTheme().Theme;
  const title = shown(promo.title);
  const description = shown(promo.description);
  return (
    <View style={[cardStyles.panel, styles.panel]}>
      {title ? (
        <Text role="heading" aria-level={2} style={[TextStyles.h5_5, TextStyles.semiBold, styles.title]}>
          {title}
        </Text>
      ) : null}
      {description ? (
        <Text allowFontScaling={false} numberOfLines={8} style={[TextStyles.regular, styles.text]}>
          {runsOf(description).map((run, index) => {
            if (index % 2 === 0) return run;
            const isBold = run.startsWith('**');
            return (
              <Text key={index} style={isBold ? TextStyles.weightBold : styles.italic}>
                {isBold ? run.slice(2, -2) : run.slice(1, -1)}
              </Text>
            );
          })}
        </Text>
      ) : null}
      <GrowingButton
        role={promo.link ? 'link' : 'button'}
        text={entered ? promo.completeText || "You've entered!" : promo.cta}
        active={active}
        onPress={onPress}
      />
      {promo.sponsored ? <SponsoredBadge type="naked" /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { maxHeight: 300, gap: 12 },
  title: { color: DefaultColors.WHITE, lineHeight: 20 },
  text: { color: DefaultColors.WHITE, lineHeight: 17 },
  italic: { fontStyle: 'italic' },
});
