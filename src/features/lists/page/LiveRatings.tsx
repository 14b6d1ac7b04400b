import { Animated, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { NumberHelper } from '@/core/NumberHelper';
import { ChevronDownIcon } from '@/ui/icons/Chevrons';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import type { useLiveRatings } from './useLiveRatings';

type Total = ReturnType<typeof useLiveRatings>['total'];
type Props = Pick<Total, 'votes'> & Partial<Total>;

const MESSAGES = ['', 'Great pick!', 'Any more picks?'];

export function LiveRatings({ votes, voted = 0, marks }: Props) {
  const { TextStyles } = useTheme().Theme;
  const text = [TextStyles.h4, styles.text];
  const count = [text, TextStyles.weightMedium];
  return (
    <View style={styles.ratings}>
      <View style={styles.total}>
        <View>
          <Text style={count}>{NumberHelper.abbreviateNumber(votes)}</Text>
          {marks ? (
            <Animated.Text
              aria-hidden
              style={[
                count,
                styles.plus,
                { opacity: marks.incrementOpacity, transform: [{ translateY: marks.incrementPosition }] },
              ]}
            >
              +1
            </Animated.Text>
          ) : null}
        </View>
        <Text style={text}>{votes === 1 ? ' Total Rating' : ' Total Ratings'}</Text>
      </View>
      <Animated.View role="status" style={{ opacity: marks?.votedOpacity ?? 1 }}>
        {voted ? (
          <Text style={text}>{MESSAGES[voted]}</Text>
        ) : (
          <ChevronDownIcon size={20} color={DefaultColors.WHITE} />
        )}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  ratings: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: Constants.PAGE_SIDE,
  },
  total: { flexDirection: 'row' },
  text: { color: DefaultColors.WHITE },
  plus: { position: 'absolute', top: 0, right: 0, height: 25 },
});
