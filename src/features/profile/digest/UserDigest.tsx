import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { UserDigestTracking } from '@/analytics/events/UserDigestTracking';
import { Constants } from '@/core/Constants';
import { getShortName } from '@/core/personNames';
import type { User } from '@/core/types';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { SavesImportGoodreadsMessage } from '@/features/saves/components/SavesImportGoodreadsMessage';
import { hasImportedBooks } from '@/features/saves/importBooks';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { useTheme } from '@/ui/theme/useTheme';
import { stillLiked } from '../liked/stillLiked';
import { CategoryBox } from './CategoryBox';
import { GenrePills } from './GenrePills';
import { RecentlyLiked } from './RecentlyLiked';
import { CATEGORIES, useDigest, type Category } from './useDigest';

const NAMES = Object.keys(CATEGORIES) as Category[];

interface Props extends Pick<ScreenProps, 'navigation'> {
  user: User;
  totalNumberOfPosts: number;
  /** Number of times the user has refreshed the profile. A change refetches the statistics. */
  refreshes?: number;
  /** Called once the statistics are displayed, couldn't be loaded or take too long. */
  onSettled?(): void;
}

export const UserDigest = observer(function UserDigest(props: Props) {
  const { user, totalNumberOfPosts, refreshes, onSettled, navigation } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const digest = useDigest(user._id, navigation, refreshes);
  const { categories, totalLikes = 0, totalRatings = 0, genres, isSettled } = digest;
  useEffect(() => {
    if (isSettled) onSettled?.();
  }, [isSettled, onSettled]);
  const [chosen, setChosen] = useState<Category | null>(null);
  // Until the user chooses a category, show the first one with likes.
  const hasLikes = (category: Category) => Number(categories?.[CATEGORIES[category]]?.percentage) > 0;
  const selected = chosen ?? NAMES.find(hasLikes) ?? 'TV & Movies';
  /** React key of the genre list. Changes each time the user presses a category, which collapses the list. */
  const [taps, setTaps] = useState(0);
  const [offersImport, setOffersImport] = useState(() => !OnboardingManager.isProfileImportMessageComplete());
  const name = getShortName(user);
  const known = categories?.[CATEGORIES[selected]]?.items?.filter((item) => !!item?.thirdPartyId) ?? [];
  const items = stillLiked(known, user._id);

  const press = (category: Category, isLocked: boolean) => {
    setTaps(taps + 1);
    UserDigestTracking.didClickCategoryFilterInUserProfile(category);
    if (!isLocked || user._id !== session.userId) return setChosen(category);
    UserDigestTracking.didClickLockedCategoryInUserProfile(category);
    push('GenreSelection', { category, origin: 'Profile', fromProfile: true });
  };

  return (
    <View
      role="region"
      aria-label={`${name}’s taste, and posts: ${totalNumberOfPosts}`}
      style={[styles.digest, { backgroundColor: Colors.WHITE }]}
    >
      {totalRatings > 0 ? (
        <View style={styles.likes}>
          <Text role="heading" aria-level={2} style={[TextStyles.h5, TextStyles.semiBold]}>{`${name}'s Likes`}</Text>
          <Image source={ZephrinImages.ThumbsUpActive} alt="" tintColor={Colors.BLACK_60} style={styles.thumb} />
          <Text style={[TextStyles.h5, { color: Colors.BLACK_60 }]}>{totalLikes}</Text>
        </View>
      ) : null}
      <View role="radiogroup" aria-label="Categories" style={styles.boxes}>
        {NAMES.map((category) => (
          <CategoryBox
            key={category}
            category={category}
            isKnown={!!categories}
            share={categories?.[CATEGORIES[category]]?.percentage}
            isSelected={category === selected}
            onPress={(isLocked) => press(category, isLocked)}
          />
        ))}
      </View>
      {totalLikes > 0 && genres[selected] ? (
        <GenrePills
          key={taps}
          {...genres[selected]}
          onPress={(genre) =>
            push('RecentlyLikedGenreScreen', { handle: user.handle ?? user._id, category: selected, genre })
          }
        />
      ) : null}
      {items.length ? (
        <>
          {selected === 'Books' && offersImport && !hasImportedBooks() ? (
            <SavesImportGoodreadsMessage
              isProfile
              onDismiss={() => {
                setOffersImport(false);
                OnboardingManager.setProfileImportMessageComplete();
              }}
            />
          ) : null}
          <RecentlyLiked items={items} category={selected} user={user} />
        </>
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  digest: { paddingHorizontal: Constants.PAGE_SIDE, paddingBottom: 16, gap: 16 },
  likes: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  thumb: { width: 18, height: 18 },
  boxes: { flexDirection: 'row', gap: 8 },
});
