import { useRef } from 'react';
import { Keyboard, ScrollView, StyleSheet, Text, View, type TextInput } from 'react-native';
import { Constants } from '@/core/Constants';
import type { SaveAsListRequest } from '@/core/events';
import type { Ask } from '@/core/types';
import { overlays } from '@/nav/overlays';
import { session } from '@/session/session';
import { useDraft } from '@/session/useDraft';
import { AboveKeyboard } from '@/ui/kit/AboveKeyboard';
import { BackIcon } from '@/ui/kit/header/HeaderControls';
import { ModalLayer } from '@/ui/kit/ModalLayer';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useAsked } from '@/ui/kit/useAsked';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { PosterStrip } from './PosterStrip';
import { TextBlock } from './TextBlock';

const { LIST_TITLE, LIST_DESCRIPTION } = Constants.STRING_LENGTHS;
const SCREENPLAY = ['Shows', 'Movies'];

function readRequest([request]: [SaveAsListRequest]) {
  Keyboard.dismiss();
  return request;
}

const categoriesOf = ({ categories = [] }: Ask) => (SCREENPLAY.includes(categories[0] ?? '') ? SCREENPLAY : categories);

/**
 * Asks for the title and description of a list to create from an ask's suggestions. Mounted once, next to the
 * navigator, and opened by an event.
 */
export function CreateListFromSuggestionsModal() {
  const [request, hide] = useAsked(Constants.ASK_EVENTS.SHOW_SAVE_AS_LIST_MODAL, readRequest);
  return request && <ListForm key={request.ask._id} {...request} onClose={hide} />;
}

function ListForm({ ask, callback, onClose }: SaveAsListRequest & { onClose(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { text: title, setText: setTitle, ...titleDraft } = useDraft(`list title ${ask._id}`);
  const { text: description, setText: setDescription, ...descriptionDraft } = useDraft(`list description ${ask._id}`);
  const descriptionField = useRef<TextInput>(null);
  const isTyping = useKeyboardHeight() > 0;
  const isReady = !!title.trim();

  const next = () => {
    if (!isReady) return overlays.simpleAlert('', 'Title Required');
    const list = {
      owner: session.userId,
      categories: categoriesOf(ask),
      title,
      description,
      autoRecommendItems: false,
    };
    const onCreated = () => {
      titleDraft.discard();
      descriptionDraft.discard();
    };
    callback({ list, onCreated });
    onClose();
  };

  return (
    <ModalLayer
      animationType="slide"
      transparent={false}
      aria-label="Save as List"
      staysOnLink={!!(title || description)}
      onClose={onClose}
    >
      <AboveKeyboard style={[styles.page, { backgroundColor: Colors.WHITE }]}>
        <View style={styles.bar}>
          <BackIcon onPress={onClose} />
          <TouchableButton disabled={!isReady} style={styles.done} onPress={next}>
            <Text
              style={[TextStyles.h5, TextStyles.semiBold, { color: isReady ? Colors.DRAGONFRUIT : Colors.BLACK_50 }]}
            >
              DONE
            </Text>
          </TouchableButton>
        </View>
        <ScrollView
          automaticallyAdjustKeyboardInsets
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.form}
        >
          {isTyping ? null : <PosterStrip ask={ask} />}
          <TextBlock
            label="TITLE"
            placeholder="Name your list"
            maxLength={LIST_TITLE}
            value={title}
            onChangeText={setTitle}
            onSubmitEditing={() => descriptionField.current?.focus()}
          />
          <Separator />
          <TextBlock
            ref={descriptionField}
            label="DESCRIPTION"
            remark=" (OPTIONAL)"
            placeholder="E.g. Best happy hour in town."
            maxLength={LIST_DESCRIPTION}
            value={description}
            onChangeText={setDescription}
            onSubmitEditing={next}
          />
          <Separator />
          <Text style={[TextStyles.regular, styles.note, { color: Colors.BLACK_50 }]}>
            You can always remove or add more items later after creating the list.
          </Text>
        </ScrollView>
      </AboveKeyboard>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: Constants.STATUS_BAR_HEIGHT },
  bar: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  done: { height: 44, paddingHorizontal: Constants.PAGE_SIDE, justifyContent: 'center' },
  form: { ...Columns.form, paddingHorizontal: Constants.PAGE_SIDE, paddingBottom: 40 },
  note: { marginTop: 24, lineHeight: 20, textAlign: 'center' },
});
