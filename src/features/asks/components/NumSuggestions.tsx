import { Text } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { getNumSuggestionText } from '../getNumSuggestionText';
import type { ShownAsk } from './shownAsk';

export function NumSuggestions({ shown: { ask, count } }: { shown: ShownAsk }) {
  const { Colors, TextStyles } = useTheme().Theme;
  if (count) return getNumSuggestionText(ask, count);
  const hasEnded = ask.open === false;
  return (
    <Text
      allowFontScaling={false}
      style={[TextStyles.regular, { color: hasEnded ? Colors.MEDIUM_GREY : Colors.PRIMARY_BLUE }]}
    >
      {hasEnded ? 'Request has ended' : 'Suggest first'}
    </Text>
  );
}
