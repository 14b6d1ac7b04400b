import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { choices } from '../choices';

/** Says how many titles to pick, and counts down. */
export const PickHeadline = observer(function PickHeadline({ category }: { category: string }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const colour = Colors.CATEGORY_COLORS[category as 'Books'];
  const minimum = choices.getMinForCategory(category);
  const picked = choices.getSelectedItemsForCategory(category).length;
  return (
    <View style={[styles.box, { borderColor: Colors.ITEM_OUTLINE }]}>
      <Text role="heading" aria-level={2} style={[TextStyles.h2, TextStyles.bold]}>
        What <Text style={{ color: colour }}>{category}</Text> do you like?
      </Text>
      <Text aria-live="polite" style={[TextStyles.regular, styles.text, { color: Colors.BLACK_65 }]}>
        {picked >= minimum
          ? 'Keep picking more or tap Next to continue.'
          : `Find ${minimum} favorites or titles of interest to jump-start your recommendations. You can revisit them later.`}
      </Text>
      {/* The place stays, since screen readers tell of what comes into it. */}
      <View aria-live="polite" style={styles.place}>
        {picked > 0 && picked < minimum ? (
          <View style={[styles.badge, { backgroundColor: colour }]}>
            <Text style={[TextStyles.unlucky, TextStyles.bold, { color: DefaultColors.WHITE }]}>
              {` ${minimum - picked} to go!`}
            </Text>
          </View>
        ) : null}
      </View>
    </View>
  );
});

/** Where any number will do. */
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
  text: { lineHeight: 20, marginTop: 8 },
  place: { position: 'absolute', right: 16, bottom: -13 },
  badge: { borderRadius: 13, paddingHorizontal: 12, paddingVertical: 5 },
  free: { lineHeight: 28 },
});
