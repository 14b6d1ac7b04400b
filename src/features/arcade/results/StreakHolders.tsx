import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ArcadeService } from '@/api/ArcadeService';
import { getFullName } from '@/core/personNames';
import type { User } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { useLoadOnce } from '@/nav/useLoadOnce';
import { Avatar } from '@/ui/kit/Avatar';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import type { GameId } from '../Games';

interface Leader {
  kvUser?: User;
  longestStreakDays: number;
}

export function StreakHolders({ game }: { game: GameId }) {
  const { TextStyles } = useTheme().Theme;
  const leaders = useLoadOnce<Leader[]>((done) =>
    ArcadeService.getLongestStreaks(game).then(({ leaderboard }) => done(null, leaderboard), done),
  );
  return (
    <View style={styles.part}>
      <Text role="heading" aria-level={2} style={[TextStyles.h3, TextStyles.semiBold]}>
        Longest Streak Holders
      </Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
        {leaders?.map(({ kvUser, longestStreakDays = 0 }) =>
          kvUser ? (
            <ErrorBoundary key={kvUser._id} of={kvUser} fallback={null}>
              <Holder game={game} user={kvUser} days={longestStreakDays} />
            </ErrorBoundary>
          ) : null,
        )}
      </ScrollView>
    </View>
  );
}

function Holder({ game, user, days }: { game: GameId; user: User; days: number }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton
      style={[styles.card, { backgroundColor: Colors.ARCADE.BACKGROUND[game] }]}
      onPress={() => push('ProfileDetail', { userId: user._id })}
    >
      <Avatar user={user} size={78} />
      <Text numberOfLines={1} style={[TextStyles.regular, TextStyles.semiBold]}>
        {getFullName(user)}
      </Text>
      <Text numberOfLines={1} style={[TextStyles.small, { color: Colors.BLACK_60 }]}>{`@${user.handle ?? ''}`}</Text>
      <Text style={[TextStyles.regular, TextStyles.semiBold, { color: Colors.ARCADE.TEXT[game] }]}>
        {days === 1 ? '1 day' : `${days} days`}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  part: { gap: 12 },
  row: { gap: 12 },
  card: { width: 136, alignItems: 'center', gap: 4, padding: 12, borderRadius: 6 },
});
