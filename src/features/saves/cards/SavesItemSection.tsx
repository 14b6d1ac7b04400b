import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { itemGroups } from '@/records/items/groups';
import { checks } from '@/session/checks';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { useTheme } from '@/ui/theme/useTheme';
import { openItemPicker } from './AddItemCard';
import { addTitle } from './categories';
import { SectionHeader } from './SectionHeader';

/** Header of the list of all the user's items in a category. Shows a hint on the day the user signs up. */
export const SavesItemSection = observer(function SavesItemSection({ category }: { category: string }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const isUnlocked = checks.userHasUnlockedCategory(category === 'TV & Movies' ? 'screenplay' : category, session.user);
  // Items that are recommended but unrated were usually picked during account setup.
  const listsPicks = itemGroups.getItemsForCategory(category).some((item) => item.recommended && !item.rating);
  return (
    <View>
      <SectionHeader
        title={`All ${category}`}
        action={addTitle(category)}
        onAdd={() => openItemPicker(category, 'My Stuff')}
      />
      {processState.accountAge === 0 ? (
        <View style={[styles.note, { backgroundColor: Colors.GOOD_READS }]}>
          <Text style={[TextStyles.regular, styles.text]}>
            {isUnlocked && listsPicks ? (
              <>
                <Text style={TextStyles.semiBold}>{`Easily find all your ${category}\n`}</Text>
                Your account setup titles are unrated. Improve your recommendations by adjusting their ratings and
                progress.
              </>
            ) : (
              `Easily find and sort all your rated and bookmarked ${category}.`
            )}
          </Text>
        </View>
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  note: { borderRadius: 8, padding: 16, marginTop: 8 },
  text: { lineHeight: 20 },
});
