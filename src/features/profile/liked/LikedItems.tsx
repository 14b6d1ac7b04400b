import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Feed } from '@/core/PagedFeed';
import { getFullName } from '@/core/personNames';
import type { Item, User } from '@/core/types';
import { windowEdges } from '@/platform/WindowEdges';
import { session } from '@/session/session';
import { Avatar } from '@/ui/kit/Avatar';
import { PagedList } from '@/ui/kit/PagedList';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { POSTER_GAP, PosterButton } from './PosterButton';

interface Props {
  title: string;
  /** The user who likes these items. Undefined until loaded. */
  user?: User;
  feed: Feed<Item>;
  category: string;
  showUserRating?: boolean;
}

export function LikedItems({ title, user, feed, category, showUserRating }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const header = user ? (
    <View style={styles.header}>
      <Text role="heading" style={[TextStyles.h3, TextStyles.semiBold]}>
        {title}
      </Text>
      <View style={styles.owner}>
        <Avatar user={user} size={45} />
        <View style={styles.names}>
          <Text style={[TextStyles.h5, TextStyles.semiBold]}>{getFullName(user)}</Text>
          {user.handle ? (
            <Text style={[TextStyles.regular, { color: Colors.BLACK_60 }]}>{`@${user.handle}`}</Text>
          ) : null}
        </View>
      </View>
    </View>
  ) : null;
  return (
    <PagedList
      feed={feed}
      row={(item) => (
        <PosterButton
          item={item}
          category={category}
          showUserRating={showUserRating}
          isOthers={user?._id !== session.userId}
        />
      )}
      label="Likes"
      empty="There is nothing here."
      columns={3}
      gap={POSTER_GAP}
      placeholder={164}
      fixed
      header={header}
      style={{ backgroundColor: Colors.WHITE }}
      contentContainerStyle={styles.content}
    />
  );
}

const styles = StyleSheet.create({
  // The bottom padding leaves room for the floating button.
  content: {
    ...Columns.grid,
    paddingHorizontal: Constants.PAGE_SIDE,
    paddingTop: 8,
    paddingBottom: 80 + windowEdges.bottom,
  },
  header: { gap: 16, marginBottom: 20 },
  owner: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  names: { flexShrink: 1, gap: 2 },
});
