import { useNavigation } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommentIcon } from '@/features/comments/components/CommentIcon';
import { CommentLike } from '@/features/comments/components/CommentLike';
import { CommentThread } from '@/features/comments/components/CommentThread';
import { ItemReviewSection } from '@/features/comments/components/ItemReviewSection';
import { RichTextInput, type Result, type Toggle } from '@/features/comments/components/richText/RichTextInput';
import { RichTextResults } from '@/features/comments/components/richText/RichTextResults';
import { TrayAskButtons } from '@/features/comments/components/tray/TrayAskButtons';
import { TrayReviewButton } from '@/features/comments/components/tray/TrayReviewButton';
import type { ScreenProps } from '@/nav/params';
import { itemGroups } from '@/records/items/groups';
import { useTheme } from '@/ui/theme/useTheme';
import { OwnItems } from '../OwnItems';
import { Row } from '../Row';
import type { Samples } from '../Section';
import { comment, jon } from './records';

function Thread() {
  const navigation = useNavigation() as ScreenProps<'Comments'>['navigation'];
  return (
    <OwnItems>
      {([item]) => (
        <View style={styles.page}>
          <CommentThread navigation={navigation} route={{ key: 'sample', name: 'Comments', params: { item } }} />
        </View>
      )}
    </OwnItems>
  );
}

function Writing() {
  const { Colors, TextStyles } = useTheme().Theme;
  const [asked, ask] = useState<Toggle>({ show: false });
  const [picked, pick] = useState<Result | null>(null);
  return (
    <View style={styles.page}>
      <RichTextInput
        aria-label="Write with tags"
        placeholder="Type # or @"
        placeholderTextColor={Colors.BLACK_65}
        style={[TextStyles.h5, styles.entry, { borderColor: Colors.BLACK_30 }]}
        onChangeText={() => {}}
        toggleTextResultsCallback={ask}
        selectedResult={picked}
        selectedResultCallback={() => pick(null)}
      />
      <RichTextResults {...asked} value={asked.valueForSearching} onSelectResult={pick} />
    </View>
  );
}

const Reviews = observer(function Reviews() {
  const done = ['Screenplay', 'Books', 'Podcasts'].flatMap((shelf) =>
    itemGroups.getItemsForCategoryAndAction(shelf, 'doneIt'),
  );
  const written = done.find(({ latestInsight }) => latestInsight?.comment);
  const open = done.find(({ latestInsight }) => !latestInsight);
  return [written, open].map((item) => item && <ItemReviewSection key={item._id} item={item} />);
});

export const writing: Samples = {
  'CommentIcon, CommentLike': () => (
    <Row>
      <CommentIcon post={{ _id: 'sample' }} commentsCount={3} includeText />
      <CommentLike comment={comment} includeText />
    </Row>
  ),
  'ItemReviewSection: written, not written yet': Reviews,
  'RichTextInput, RichTextResults': Writing,
  'CommentThread (CommentScreenWrapper)': Thread,
  'TrayExtras: TrayReviewButton, TrayAskButtons': () => (
    <OwnItems>
      {([film]) => (
        <>
          <View style={styles.band}>
            <TrayReviewButton item={film!} />
          </View>
          <View style={styles.band}>
            <TrayAskButtons ask={{ _id: 'sample', askText: 'Something to laugh about', owner: jon }} />
          </View>
        </>
      )}
    </OwnItems>
  ),
};

const styles = StyleSheet.create({
  page: { height: 260 },
  band: { height: 100 },
  entry: { minHeight: 44, borderWidth: 1, borderRadius: 8, paddingHorizontal: 12 },
});
