import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { commentEvents } from '@/analytics/events/comments';
import { HashtagService } from '@/api/HashtagService';
import { usePressGuard } from '@/core/pressGuard';
import type { Hashtag } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { UserManager } from '@/records/UserManager';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  tag: Hashtag;
  origin?: string;
  /** A press on the tag leads to what stands under it. */
  clickable?: boolean;
  showFollow?: boolean;
  /** How often it was looked at. */
  views?: number | string;
  /** Stands at the end when there is nothing to follow. */
  endComponent?: () => ReactNode;
  includeIcon?: boolean;
  /** Higher, with a plainer button. */
  newButton?: boolean;
}

/** A hashtag, and whether the user follows it. */
export const HashtagListItem = observer(function HashTagItem(props: Props) {
  const { tag, origin, clickable, showFollow, views, endComponent, includeIcon = true, newButton } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const isFollowed = UserManager.isFollowingTag(tag._id);
  const name = tag.name ?? '';
  const toggle = usePressGuard(() => {
    if (isFollowed) return HashtagService.unfollow(tag);
    commentEvents.followedHashtag({ name, origin });
    HashtagService.follow(tag);
  });

  const words = (
    <View>
      <Text allowFontScaling={false} numberOfLines={1} style={[TextStyles.small, TextStyles.bold]}>
        #{name}
      </Text>
      {views === undefined ? null : (
        <Text allowFontScaling={false} style={[TextStyles.small, { color: Colors.BLACK_65 }]}>{`${views} views`}</Text>
      )}
    </View>
  );
  const look = newButton
    ? { color: isFollowed ? Colors.GRAY_INACTIVE : Colors.BLACK, weight: TextStyles.weightNormal }
    : { color: isFollowed ? Colors['8E8E93'] : Colors.PRIMARY_BLUE, weight: TextStyles.bold };
  return (
    <View style={[styles.row, { borderColor: Colors.E5E5EA }]}>
      <View style={[styles.tag, { paddingVertical: newButton ? 12 : 5.5 }]}>
        {includeIcon ? (
          <Image source={ZephrinImages.HashTagItemIcon} alt="" tintColor={Colors.BLACK} style={styles.icon} />
        ) : null}
        {clickable ? (
          <TouchableButton
            role="link"
            hitSlop={10}
            style={styles.words}
            onPress={() => push('Find', { searchValue: name, defaultCategory: 'Tags' })}
          >
            {words}
          </TouchableButton>
        ) : (
          <View style={styles.words}>{words}</View>
        )}
      </View>
      <View style={[styles.end, newButton && styles.middle]}>
        {showFollow ? (
          <TouchableButton
            aria-label={`${isFollowed ? 'Following' : 'Follow'} #${name}`}
            aria-pressed={isFollowed}
            hitSlop={8}
            style={[styles.button, { borderColor: Colors.BLACK_20 }]}
            onPress={() => toggle()}
          >
            <Text allowFontScaling={false} style={[TextStyles.small, look.weight, { color: look.color }]}>
              {isFollowed ? 'Following' : newButton ? 'Follow' : 'Follow Tag'}
            </Text>
          </TouchableButton>
        ) : (
          endComponent?.()
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', borderBottomWidth: 1 },
  tag: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  words: { flexShrink: 1 },
  icon: { width: 32, height: 32 },
  end: { width: 110, alignItems: 'flex-end' },
  middle: { alignItems: 'center' },
  button: { borderWidth: 1, borderRadius: 4, paddingVertical: 4, paddingHorizontal: 8 },
});
