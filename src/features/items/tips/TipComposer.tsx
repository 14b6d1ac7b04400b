import { useState, type ReactNode, type Ref } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { HashtagHelper } from '@/core/HashtagHelper';
import type { Item } from '@/core/types';
import { RichTextInput, type RichTextControls } from '@/features/comments/components/richText/RichTextInput';
import { RichTextResults } from '@/features/comments/components/richText/RichTextResults';
import type { useRichText } from '@/features/comments/components/richText/useRichText';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { ItemDisplayImage } from '../components/images/ItemDisplayImage';

interface Props {
  item: Item;
  placeholder: string;
  titleColor?: string;
  maxLength?: number;
  richText: ReturnType<typeof useRichText>;
  text: string;
  onChangeText(text: string): void;
  isSending: boolean;
  children(isFocused: boolean): ReactNode;
  ref?: Ref<RichTextControls>;
}

export function TipComposer(props: Props) {
  const { item, placeholder, titleColor, maxLength, richText, text, onChangeText, isSending, children, ref } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const [isFocused, setFocused] = useState(false);
  const keyboard = useKeyboardHeight();
  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE, paddingBottom: keyboard }]}>
      {/* A tap outside the text field closes the keyboard. */}
      <ScrollView keyboardShouldPersistTaps="handled" style={richText.results.show ? styles.least : styles.all}>
        {keyboard && richText.results.show ? null : ( // On small phones, the item and the suggestions don't both fit.
          <View style={[styles.head, { borderColor: Colors.BLACK_15 }]}>
            <View style={styles.words}>
              <Text
                role="heading"
                aria-level={2}
                style={[TextStyles.regular, TextStyles.bold, titleColor ? { color: titleColor } : null]}
              >
                {item.title}
              </Text>
              <Text style={[TextStyles.unlucky, { color: Colors['8E8E93'] }]}>{item.subcategories?.join(', ')}</Text>
            </View>
            <View style={styles.poster}>
              <ItemDisplayImage item={item} hideEars />
            </View>
          </View>
        )}
        <RichTextInput
          ref={ref}
          aria-label={placeholder.replace(/\.+$/, '')}
          multiline
          autoCorrect
          autoCapitalize="sentences"
          maxLength={maxLength}
          placeholder={placeholder}
          placeholderTextColor={Colors.BLACK_50}
          selectionColor={Colors.PRIMARY_BLUE}
          style={[TextStyles.h1_5, styles.text]}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          defaultValue={text}
          editable={!isSending}
          onChangeText={onChangeText}
          {...richText.input}
        />
        {children(isFocused)}
      </ScrollView>
      <RichTextResults
        {...richText.results}
        sourceObjects={HashtagHelper.getSourceObjects({ item })}
        style={styles.results}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { ...Columns.reading, flex: 1, paddingHorizontal: Constants.PAGE_SIDE },
  head: { flexDirection: 'row', paddingVertical: 16, borderBottomWidth: StyleSheet.hairlineWidth },
  words: { flex: 1, gap: 6, paddingRight: 16 },
  poster: { width: 50, height: 81, borderRadius: 4, overflow: 'hidden' },
  text: {
    marginTop: 16,
    height: 100,
    fontFamily: Constants.FONTS.MILLER_HEADLINE,
    lineHeight: 28,
    textAlign: 'left',
    textAlignVertical: 'top',
    outlineStyle: 'none' as 'solid',
  },
  all: { flex: 1 },
  least: { flexGrow: 0 },
  results: { flex: 1, marginTop: 8 },
});
