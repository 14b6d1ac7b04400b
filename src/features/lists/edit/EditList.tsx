import { useEffect, useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Switch, Text, View } from 'react-native';
import { listEvents } from '@/analytics/events/lists';
import { Constants } from '@/core/Constants';
import { HashtagHelper } from '@/core/HashtagHelper';
import { usePressGuard } from '@/core/pressGuard';
import type { List } from '@/core/types';
import { RichTextInput, type RichTextControls } from '@/features/comments/components/richText/RichTextInput';
import { RichTextResults } from '@/features/comments/components/richText/RichTextResults';
import { useMentioned } from '@/features/comments/components/richText/useMentioned';
import { useRichText } from '@/features/comments/components/richText/useRichText';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Separator } from '@/ui/kit/Separator';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useTheme } from '@/ui/theme/useTheme';

type Props = ScreenProps<'EditList' | 'EditListModal'>;

const { LIST_TITLE, LIST_DESCRIPTION } = Constants.STRING_LENGTHS;
const NO_PEOPLE = [Constants.TEXT_RESULT_TYPES.MENTIONS] as const;
const CLOSED = { show: false };
const NEW: List = { _id: '' };

/** Changes the title, the description and the privacy of one of the user's lists. It shows everywhere at once. */
export function EditList({ navigation, route }: Props) {
  const { list = NEW, origin = 'UNKNOWN' } = route.params ?? {};
  const { listStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const [title, setTitle] = useState(list.title ?? '');
  const [description, setDescription] = useState(list.description ?? '');
  const [isPrivate, setPrivate] = useState(!!list.isPrivate);
  const forTitle = useRichText();
  const forDescription = useRichText(useMentioned([list]));
  const titleField = useRef<RichTextControls>(null);
  const descriptionField = useRef<RichTextControls>(null);
  useEffect(() => {
    // The page has to arrive first.
    const timer = setTimeout(() => titleField.current?.focus(), 400);
    return () => clearTimeout(timer);
  }, []);
  const canSave = !!title.trim();

  const save = usePressGuard(async () => {
    if (!canSave) return overlays.simpleAlert('', 'Title Required');
    const isAsBefore = description === (list.description ?? '');
    const fields = {
      title: title.trim(),
      description,
      // Who is named in a text that is still the same stays so, also when they could not be fetched.
      mentions: isAsBefore ? (list.mentions ?? []) : forDescription.mentionsIn(description),
      isPrivate,
    };
    listEvents.editedList({ list: await listStore.updateList(list, fields), origin });
    closeSelf({ navigation, route });
  }, 1000);

  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.defaultHeader('Edit List'),
        ...NavigationHeaders.rightTextAction('Done', canSave ? () => save() : null),
      }),
      [canSave, save],
    ),
  );

  const looks = { placeholderTextColor: Colors.BLACK_40, selectionColor: Colors.PRIMARY_BLUE };
  const serif = (size: number) => TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, size);
  const sources = HashtagHelper.getSourceObjects({ list });
  const isSearching = forTitle.results.show || forDescription.results.show;

  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <ScrollView keyboardShouldPersistTaps="handled" style={isSearching ? styles.least : styles.all}>
        <Text aria-hidden style={[TextStyles.unlucky, styles.label, { color: Colors.BLACK_50 }]}>
          Title
        </Text>
        <RichTextInput
          {...looks}
          {...forTitle.input}
          aria-label="Title"
          ref={titleField}
          multiline
          blurOnSubmit
          autoCorrect={false}
          returnKeyType="next"
          maxLength={LIST_TITLE}
          defaultValue={title}
          placeholder="Name your list"
          skippedTypes={NO_PEOPLE}
          style={[serif(32), styles.title]}
          onChangeText={setTitle}
          onFocus={() => forDescription.input.toggleTextResultsCallback(CLOSED)}
          onSubmitEditing={() => descriptionField.current?.focus()}
        />
        <Text aria-hidden style={[TextStyles.unlucky, styles.label, { color: Colors.BLACK_50 }]}>
          Add description
        </Text>
        <RichTextInput
          {...looks}
          {...forDescription.input}
          ref={descriptionField}
          aria-label="Description"
          multiline
          blurOnSubmit
          autoCorrect
          returnKeyType="done"
          maxLength={LIST_DESCRIPTION}
          defaultValue={description}
          style={[serif(18), styles.description]}
          onChangeText={setDescription}
          onFocus={() => forTitle.input.toggleTextResultsCallback(CLOSED)}
        />
        <Separator />
        <View style={styles.privacy}>
          <View style={styles.all}>
            <Text style={TextStyles.h5_5}>Make private</Text>
            <Text style={[TextStyles.regular, { color: Colors.BLACK_50 }]}>Only you can see your private lists</Text>
          </View>
          <Switch
            aria-label="Make private"
            value={isPrivate}
            onValueChange={setPrivate}
            trackColor={{ true: Colors.PRIMARY_BLUE, false: Colors.HEX_GREY }}
            thumbColor="white"
            {...({ activeThumbColor: 'white' } as object)} // a browser's switch has a colour of its own while it is on
          />
        </View>
      </ScrollView>
      <RichTextResults {...forTitle.results} sourceObjects={sources} style={styles.results} />
      <RichTextResults {...forDescription.results} sourceObjects={sources} style={styles.results} />
    </View>
  );
}
EditList.navigationOptions = NavigationHeaders.defaultHeader('Edit List');

export default EditList;

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 20, width: '100%', maxWidth: 640, alignSelf: 'center' },
  all: { flex: 1 },
  least: { flexGrow: 0 },
  label: { marginTop: 20 },
  title: { lineHeight: 36, minHeight: 44, paddingVertical: 4, outlineStyle: 'none' as 'solid' },
  description: { lineHeight: 24, minHeight: 72, paddingVertical: 8, outlineStyle: 'none' as 'solid' },
  privacy: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 20 },
  results: { flexShrink: 1 },
});
