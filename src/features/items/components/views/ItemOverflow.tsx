import { Image, StyleSheet } from 'react-native';
import { nameOf } from '@/core/nameOf';
import type { Item } from '@/core/types';
import { checks } from '@/session/checks';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { FeedbackHelper } from '../menus/FeedbackHelper';

export function ItemOverflow({ item }: { item: Item }) {
  const { Colors } = useTheme().Theme;
  const show = () =>
    FeedbackHelper.showPersonalFeedbackOptions({
      item,
      user: session.user,
      category: checks.getProperCategory(item.categories?.[0] ?? ''),
      fromMasterList: true,
    });
  return (
    <TouchableButton aria-label={`More about ${nameOf(item)}`} hitSlop={8} style={styles.button} onPress={show}>
      <Image source={ZephrinImages.OverflowMenuIcon} alt="" tintColor={Colors.BLACK} style={styles.dots} />
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  button: { position: 'absolute', top: 2, right: 4 },
  dots: { width: 40, height: 40 },
});
