import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { usePressGuard } from '@/core/pressGuard';
import { plainLine } from '@/core/text/plainText';
import { ChevronDownOutlineIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

/** Descriptions with fewer characters than this fit without expanding. */
const MIN_EXPANDABLE_LENGTH = 60;

export function ItemDescriptionView({ description: html }: { description?: string | null }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [expanded, setExpanded] = useState(false);
  const toggle = usePressGuard(() => setExpanded(!expanded));
  const description = plainLine(html ?? '');
  const text = (
    <Text numberOfLines={expanded ? 9 : 3} style={[TextStyles.unlucky, styles.text, { color: Colors.BLACK_70 }]}>
      {description}
    </Text>
  );
  if (!description) return null;
  if (description.length < MIN_EXPANDABLE_LENGTH) return text;
  return (
    <TouchableButton
      aria-expanded={expanded}
      activeOpacity={0.7}
      hitSlop={{ right: 30 }}
      style={styles.block}
      onPress={() => toggle()}
    >
      {text}
      <View style={expanded && styles.up}>
        <ChevronDownOutlineIcon size={24} color={Colors.BLACK} />
      </View>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  block: { flexDirection: 'row', alignItems: 'flex-end' },
  text: { flex: 1, lineHeight: 18 },
  up: { transform: [{ rotate: '180deg' }] },
});
