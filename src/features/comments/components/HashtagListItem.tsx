import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import type { Hashtag } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { FollowTag } from './FollowTag';

interface Props {
  tag: Hashtag;
  origin?: string;
  /** Makes the name a link that searches for the tag. */
  clickable?: boolean;
  /** Called instead of starting the search. Requires `clickable`. */
  onPress?(): void;
  showFollow?: boolean;
  views?: number | string;
  /** Content for the end of the row. Ignored if `showFollow` is set. */
  endComponent?: () => ReactNode;
  includeIcon?: boolean;
  /** Uses a taller row and a plain Follow button. */
  newButton?: boolean;
}

export function HashtagListItem(props: Props) {
  const { tag, origin, clickable, showFollow, views, endComponent, includeIcon = true, newButton } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const name = tag.name ?? '';
  const open = () => push('Find', { searchValue: name, defaultCategory: 'Tags' });

  const text = (
    <View>
      <Text allowFontScaling={false} numberOfLines={1} style={[TextStyles.small, TextStyles.bold]}>
        #{name}
      </Text>
      {views === undefined ? null : (
        <Text allowFontScaling={false} style={[TextStyles.small, { color: Colors.BLACK_65 }]}>{`${views} views`}</Text>
      )}
    </View>
  );
  return (
    <View style={[styles.row, { borderColor: Colors.E5E5EA }]}>
      <View style={[styles.tag, { paddingVertical: newButton ? 12 : 5.5 }]}>
        {includeIcon ? (
          <Image source={ZephrinImages.HashTagItemIcon} alt="" tintColor={Colors.BLACK} style={styles.icon} />
        ) : null}
        {clickable ? (
          <TouchableButton role="link" hitSlop={10} style={styles.words} onPress={props.onPress ?? open}>
            {text}
          </TouchableButton>
        ) : (
          <View style={styles.words}>{text}</View>
        )}
      </View>
      <View style={[styles.end, newButton && styles.middle]}>
        {showFollow ? <FollowTag tag={tag} origin={origin} isPlain={newButton} /> : endComponent?.()}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', borderBottomWidth: 1 },
  tag: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  words: { flexShrink: 1 },
  icon: { width: 32, height: 32 },
  end: { width: 110, alignItems: 'flex-end' },
  middle: { alignItems: 'center' },
});
