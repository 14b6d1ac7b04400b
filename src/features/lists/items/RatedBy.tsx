import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { push } from '@/nav/navigationRef';
import { deviceInfo } from '@/platform/deviceInfo';
import { withOwnRating } from '@/records/items/withOwnRating';
import { session } from '@/session/session';
import { Avatar } from '@/ui/kit/Avatar';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import type { ListItem } from './ListTip';

const MAX_AVATARS = 4;
const AVATAR_SIZE = 24;

const others = (count: number) => {
  const number = count.toLocaleString(deviceInfo.locales()[0]?.languageTag);
  return `${number} ${count === 1 ? 'other' : 'others'}`;
};

function describe(count: number, isMine: boolean) {
  if (!isMine) return `Rated by ${others(count)}`;
  return count === 1 ? 'Rated by you' : `Rated by you and ${others(count - 1)}`;
}

export const RatedBy = observer(function RatedBy({ item }: { item: ListItem }) {
  const { totalRecommendations: count = 0, userLikes } = withOwnRating(item);
  const { Colors, TextStyles } = useTheme().Theme;
  if (!count) return null;
  const raters = new Map((userLikes ?? []).map((user) => [user._id, user]));
  return (
    <View style={styles.line}>
      <TouchableButton hitSlop={10} style={styles.row} onPress={() => push('ItemUsers', { item })}>
        {Array.from(raters.values(), (user) => user)
          .slice(0, MAX_AVATARS)
          .map((user, at) => (
            <View key={user._id} style={{ marginLeft: at && -AVATAR_SIZE / 2, zIndex: MAX_AVATARS - at }}>
              <Avatar user={user} size={AVATAR_SIZE} />
            </View>
          ))}
        <Text style={[TextStyles.regular, styles.words, { color: Colors.BLACK_50 }]}>
          {describe(count, raters.has(session.userId))}
        </Text>
      </TouchableButton>
      <View style={[styles.rule, { backgroundColor: Colors['1C1C1E_12'] }]} />
    </View>
  );
});

const styles = StyleSheet.create({
  line: { marginTop: 12, marginBottom: 16 },
  row: { height: AVATAR_SIZE, flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start' },
  words: { marginLeft: 5 },
  rule: { width: 160, height: 1, marginTop: 16 },
});
