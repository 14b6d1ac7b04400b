import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { User } from '@/core/types';
import { Avatar } from '@/ui/kit/Avatar';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  first?: User | null;
  members?: User[];
  /** Total number of members. `members` may contain only some of them. */
  count?: number;
  children?: ReactNode;
}

const SIZE = 44;
const STEP = 35;
const VISIBLE_COUNT = 6;

export function MemberCoins({ first, members = [], count = 0, children }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const more = count - VISIBLE_COUNT;
  const coin = (at: number) => [styles.coin, { left: at * STEP, zIndex: -at, backgroundColor: Colors.WHITE }];
  return (
    <View style={styles.row}>
      <View style={styles.coins}>
        {members.length
          ? members.map((member, at) => (
              <View key={member._id} style={[coin(at + 1), { borderColor: Colors.WHITE }]}>
                <Avatar user={member} size={SIZE - 2} />
              </View>
            ))
          : [1, 2].map((at) => <View key={at} style={[coin(at), styles.free, { borderColor: Colors.CCCCCC }]} />)}
        <Avatar user={first} size={SIZE} />
        {more > 0 ? (
          <Text
            style={[
              TextStyles.defaultWithSize(16),
              styles.more,
              { left: members.length * STEP + 50, color: Colors.AEAEB2 },
            ]}
          >
            +{more}
          </Text>
        ) : null}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  coins: { flex: 1, height: SIZE, zIndex: 0, pointerEvents: 'none' },
  coin: { position: 'absolute', top: 0, width: SIZE, height: SIZE, borderRadius: SIZE / 2, borderWidth: 1 },
  free: { borderStyle: 'dashed' },
  more: { position: 'absolute', top: 10 },
});
