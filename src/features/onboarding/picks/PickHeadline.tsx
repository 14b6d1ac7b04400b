import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View, type ViewProps, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { choices } from '../choices';

interface CountdownProps {
  category: string;
  /** Whether to show this countdown. The page has two countdowns, but shows only one at a time. */
  isShown: boolean;
  style: ViewStyle;
}

export const Countdown = observer(function Countdown({ category, isShown, style }: CountdownProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const missing = choices.getMissingForCategory(category);
  const hasBegun = choices.getSelectedItemsForCategory(category).length > 0;
  return (
    // Always mounted, because screen readers announce only changes inside a live region.
    <View aria-live="polite" pointerEvents="none" style={[styles.place, style]}>
      {isShown && hasBegun && missing > 0 ? (
        <View style={[styles.badge, { backgroundColor: Colors.CATEGORY_COLORS[category as 'Books'] }]}>
          <Text style={[TextStyles.unlucky, TextStyles.bold, { color: DefaultColors.WHITE }]}>
            {` ${missing} to go!`}
          </Text>
        </View>
      ) : null}
    </View>
  );
});

interface HeadlineProps {
  category: string;
  /** The label of the header's button: "Next" or "Done". */
  action: string;
  /** Whether the headline is scrolled out of view. */
  isAway: boolean;
  onLayout: ViewProps['onLayout'];
}

export const PickHeadline = observer(function PickHeadline({ category, action, isAway, onLayout }: HeadlineProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const color = Colors.CATEGORY_COLORS[category as 'Books'];
  const minimum = choices.getMinForCategory(category);
  return (
    <View style={[styles.box, { borderColor: Colors.ITEM_OUTLINE }]} onLayout={onLayout}>
      <Text role="heading" aria-level={2} style={[TextStyles.h2, TextStyles.bold]}>
        What <Text style={{ color: color }}>{category}</Text> do you like?
      </Text>
      <Text aria-live="polite" style={[TextStyles.regular, styles.text, { color: Colors.BLACK_65 }]}>
        {choices.userHasMetMinForCategory(category)
          ? `Keep picking more or tap ${action} to continue.`
          : `Find ${minimum} favorites or titles of interest to jump-start your recommendations. You can revisit them later.`}
      </Text>
      <Countdown category={category} isShown={!isAway} style={styles.corner} />
    </View>
  );
});

/** Replaces `PickHeadline` if there is no minimum number of picks. */
export function FreeHeadline() {
  const { TextStyles } = useTheme().Theme;
  return (
    <Text style={[TextStyles.h3, styles.free]}>
      <Text style={TextStyles.semiBold}>The more</Text> you select, <Text style={TextStyles.semiBold}>the better</Text>{' '}
      your picks will be!
    </Text>
  );
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderRadius: 12, padding: 16, paddingBottom: 20 },
  text: { maxWidth: Constants.FORM_WIDTH, lineHeight: 20, marginTop: 8 },
  place: { position: 'absolute' },
  corner: { right: 16, bottom: -13 },
  badge: { borderRadius: 13, paddingHorizontal: 12, paddingVertical: 5 },
  free: { lineHeight: 28 },
});
