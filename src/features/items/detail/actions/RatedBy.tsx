import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { StyleSheet, Text, View, type FlatList } from 'react-native';
import type { FeaturedRating } from '@/core/FullItem';
import { wholeFeed } from '@/core/PagedFeed';
import type { User } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { UserManager } from '@/records/UserManager';
import { session } from '@/session/session';
import { StarIcon } from '@/ui/icons/StarIcon';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { PagedList } from '@/ui/kit/PagedList';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { Section } from '../page/Section';

const TILE_WIDTH = 90;
const VISIBLE_TILES = 4;

type Rated = FeaturedRating & { sourceUser: User };
const keyOf = ({ sourceUser }: Rated) => sourceUser._id;
const drawRater = (rated: Rated) => <Rater {...rated} />;

/**
 * People whom the user follows, with their ratings. Leaves out those whom the user has unfollowed or blocked since the
 * page loaded.
 */
export const RatedBy = observer(function RatedBy({ ratings = [] }: { ratings?: FeaturedRating[] }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const strip = useRef<FlatList>(null);
  const others = ratings.filter(
    (rated): rated is Rated =>
      !!rated.sourceUser &&
      rated.sourceUser._id !== session.userId &&
      UserManager.isFollowing(rated.sourceUser._id) &&
      !UserManager.hasBlocked(rated.sourceUser._id),
  );
  // Start a long strip slightly scrolled: tiles cut off on both sides show that there are more.
  const isLong = others.length > VISIBLE_TILES;
  useEffect(() => {
    if (isLong) strip.current?.scrollToOffset({ offset: 40, animated: false });
  }, [isLong]);
  if (!others.length) return null;
  return (
    <Section style={styles.section}>
      <Text style={[TextStyles.small, TextStyles.center, { color: Colors.BLACK_65 }]}>
        Rated by{' '}
        <Text style={TextStyles.bold}>
          {others.length} {others.length === 1 ? 'person' : 'people'}
        </Text>{' '}
        you follow
      </Text>
      <PagedList
        ref={strip}
        horizontal
        feed={wholeFeed(others, keyOf)}
        row={drawRater}
        label="People who rated this"
        empty=""
        placeholder={TILE_WIDTH}
        contentContainerStyle={styles.strip}
      />
    </Section>
  );
});

function Rater({ sourceUser, rating }: Rated) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton style={styles.person} onPress={() => push('ProfileDetail', { userId: sourceUser._id })}>
      <Avatar user={sourceUser} size={40} />
      <BadgedName user={sourceUser} limitLines={1} textStyle={TextStyles.small} />
      {rating ? (
        <View role="img" aria-label={`${rating} of 5 stars`} style={styles.rating}>
          <StarIcon size={16} color={Colors.STAR_GOLD} type="full" />
          <Text style={TextStyles.small}>{rating}</Text>
        </View>
      ) : null}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  section: { borderBottomWidth: 1, paddingHorizontal: 0, paddingVertical: 16 },
  strip: { flexGrow: 1, justifyContent: 'center', paddingTop: 16 },
  person: { width: TILE_WIDTH, alignItems: 'center', gap: 6, paddingHorizontal: 4 },
  rating: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
