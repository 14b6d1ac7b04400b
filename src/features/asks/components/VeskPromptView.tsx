import { StyleSheet, Text } from 'react-native';
import { Constants } from '@/core/Constants';
import type { VeskChat } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { ChevronRightIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

export function VeskPromptView({ ellistration: chat }: { ellistration: VeskChat }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton style={styles.row} onPress={() => push('VeskResponseDetail', { ellistration: chat })}>
      <Text numberOfLines={1} style={[TextStyles.regular, styles.transport, { color: Colors.BLACK_50 }]}>
        {chat.transport === 'WEB' ? 'EMAIL' : chat.transport}
      </Text>
      <Text style={[TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, 16), styles.prompt]}>
        {chat.prompt || 'No question'}
      </Text>
      <ChevronRightIcon size={16} fill="rgba(0, 87, 255, 1)" />
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingVertical: 12,
    paddingHorizontal: Constants.PAGE_SIDE,
  },
  transport: { width: 50, lineHeight: 20 },
  prompt: { flex: 1, lineHeight: 20 },
});
