import { StyleSheet, View } from 'react-native';
import { CommentThread } from '@/features/comments/components/CommentThread';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { LargeItemViewStars } from '../components/views/LargeItemViewStars';

/** What people have written under one thing. A title itself stands above it. */
export function Comments(props: ScreenProps<'Comments'>) {
  const { item, origin } = props.route.params ?? {};
  return (
    <CommentThread
      {...props}
      head={
        item ? (
          <View style={styles.head}>
            <LargeItemViewStars
              item={item}
              origin={origin}
              disableRecBy
              disableReview
              feedStyleCard
              style={styles.item}
            />
          </View>
        ) : null
      }
    />
  );
}
Comments.navigationOptions = ({ route }: Pick<ScreenProps<'Comments'>, 'route'>) =>
  NavigationHeaders.defaultHeader(route.params?.discussion || route.params?.discussionId ? 'Discussion' : 'Comments');

export default Comments;

const styles = StyleSheet.create({ head: { marginBottom: 24 }, item: { paddingTop: 12 } });
