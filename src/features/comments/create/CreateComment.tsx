import { useMemo, useRef } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { HashtagHelper } from '@/core/HashtagHelper';
import type { Item } from '@/core/types';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useUnsavedBack } from '@/nav/useUnsavedBack';
import { checks } from '@/session/checks';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { ItemPoster } from '@/ui/kit/poster/ItemPoster';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { AutoTagButtons } from '../components/AutoTagButtons';
import { RichTextInput, type RichTextControls } from '../components/richText/RichTextInput';
import { RichTextResults } from '../components/richText/RichTextResults';
import { ChosenPhoto } from '../composer/ChosenPhoto';
import { useCreateComment } from './useCreateComment';

const titleOf = ({ context, modalHeader, commentId }: NonNullable<ScreenProps<'CreateComment'>['route']['params']>) =>
  context === 'tip' ? 'Share Tip' : modalHeader || (commentId ? 'Reply' : 'Add Comment');

export function CreateComment(props: ScreenProps<'CreateComment'>) {
  const params = props.route.params ?? {};
  const { item, list, ask, suggestion, context, comment, commentId } = params;
  const { Colors, TextStyles } = useTheme().Theme;
  const { text, setText, maxLength, image, setImage, photo, richText, isSending, isUnsaved, canSend, send } =
    useCreateComment(props);
  const title = titleOf(params);
  const hint = `Type a ${context === 'tip' ? 'tip' : comment || !commentId ? 'comment' : 'reply'}`;
  const input = useRef<RichTextControls>(null);
  const keyboard = useKeyboardHeight();
  /** On small phones, only the text and the suggestions fit above the keyboard. */
  const isTight = !!keyboard && richText.results.show;
  const left = maxLength - text.length;
  const missing = photo.isBusy ? 'Your photo is still being uploaded.' : 'Write something first.';
  const leave = () => {
    track('Create Comment Cancelled');
    closeSelf(props);
  };
  const thing = comment?.isInsight ? 'review' : 'comment';
  const back = useUnsavedBack(isUnsaved, leave, `Your ${thing} will stay as it was.`);

  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.defaultHeader(title),
        ...NavigationHeaders.backHandler(back),
        ...NavigationHeaders.withoutSwipe(isUnsaved),
        ...(isSending
          ? NavigationHeaders.rightLoader()
          : NavigationHeaders.mainAction('DONE', canSend ? send : null, missing)),
      }),
      [title, isSending, isUnsaved, canSend, send, back, missing],
    ),
  );

  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE, paddingBottom: keyboard }]}>
      <ScrollView keyboardShouldPersistTaps="handled" style={richText.results.show ? styles.least : styles.all}>
        {keyboard ? null : (
          <>
            {item ? <Subject title={item.title} about={kindOf(item)} item={item} /> : null}
            {list ? <Subject title={list.title} about={kindOf(list)} /> : null}
            {ask ? <Subject title={ask.askText} /> : null}
          </>
        )}
        <RichTextInput
          aria-label={hint}
          ref={input}
          multiline
          autoCorrect
          autoCapitalize="sentences"
          maxLength={maxLength}
          defaultValue={text}
          editable={!isSending}
          placeholder={hint}
          placeholderTextColor={Colors.BLACK_50}
          selectionColor={Colors.PRIMARY_BLUE}
          style={[TextStyles.h5, styles.text, isTight && styles.short]}
          onChangeText={setText}
          {...richText.input}
        />
        <Text style={[TextStyles.unlucky, { color: left < 0 ? Colors.DRAGONFRUIT : Colors.BLACK_65 }]}>
          {`${left} characters left`}
        </Text>
        <View style={[styles.extras, isTight && styles.away]}>
          {photo.uploading ? (
            <ChosenPhoto image={photo.uploading} size={150} onRemove={photo.cancel} />
          ) : image ? (
            <ChosenPhoto image={image} size={150} onRemove={() => isSending || setImage(null)} />
          ) : null}
          {photo.isBusy ? (
            <ActivityIndicator aria-label="Sending the photo" color={Colors.PRIMARY_BLUE} />
          ) : (
            <AutoTagButtons
              imageAttached={!!image}
              populateInput={({ value, type }) =>
                type === 'photos' ? photo.choosePhoto() : input.current?.insert(value)
              }
            />
          )}
        </View>
      </ScrollView>
      <RichTextResults
        {...richText.results}
        sourceObjects={HashtagHelper.getSourceObjects({ item, list, suggestion })}
        style={styles.results}
      />
    </View>
  );
}
CreateComment.navigationOptions = NavigationHeaders.defaultHeader();

export default CreateComment;

const kindOf = ({ categories: [category = ''] = [], address }: { categories?: string[]; address?: string }) =>
  category === 'Misc' ? Constants.SINGULAR_SHARE.Misc : checks.getProperCategory(category) || address;

function Subject({ title, about, item }: { title?: string; about?: string; item?: Item }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={[styles.head, { borderColor: Colors.BLACK_15 }]}>
      {item ? (
        <View style={styles.poster}>
          <ItemPoster item={item} />
        </View>
      ) : null}
      <View style={styles.titles}>
        <Text role="heading" aria-level={2} numberOfLines={2} style={[TextStyles.regular, TextStyles.bold]}>
          {title}
        </Text>
        {about ? <Text style={[TextStyles.unlucky, { color: Colors.BLACK_65 }]}>{about}</Text> : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { ...Columns.reading, flex: 1, paddingHorizontal: Constants.PAGE_SIDE },
  head: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 16, borderBottomWidth: 1 },
  poster: { width: 100, height: 100, borderRadius: 4, overflow: 'hidden' },
  titles: { flex: 1, gap: 4 },
  text: {
    marginVertical: 16,
    height: 140,
    lineHeight: 24,
    textAlign: 'left',
    textAlignVertical: 'top',
    outlineStyle: 'none' as 'solid',
  },
  short: { marginVertical: 8, height: 92 },
  away: { display: 'none' },
  extras: { gap: 16, paddingVertical: 16, alignItems: 'flex-start' },
  all: { flex: 1 },
  least: { flexGrow: 0 },
  results: { flex: 1 },
});
