import { Text } from 'react-native';
import type { Ask } from '@/core/types';
import { Colors } from '@/ui/theme/palettes';
import { TextStyles } from '@/ui/theme/textStyles';

export const getNumSuggestionText = ({ poll }: Ask, count: number) => (
  <Text allowFontScaling={false} style={[TextStyles.regular, { color: Colors.PRIMARY_BLUE }]}>
    See <Text style={TextStyles.weightBold}>{count}</Text>
    {` ${poll ? 'item' : 'suggestion'}${count === 1 ? '' : 's'}`}
  </Text>
);
