import { Text } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { getNumSuggestionText } from '../getNumSuggestionText';
import type { ShownAsk } from './shownAsk';

/** "See 3 suggestions", or "Suggest first". */
export function NumSuggestions({ shown: { ask, count } }: { shown: ShownAsk }) {
  const { Colors, TextStyles } = useTheme().Theme;
  if (count) return getNumSuggestionText(ask, count);
  return (
    <Text allowFontScaling={false} style={[TextStyles.regular, { color: Colors.PRIMARY_BLUE }]}>
      Suggest first
    </Text>
  );
}
