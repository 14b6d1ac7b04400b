import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { RichTextInput } from '@/features/comments/components/richText/RichTextInput';
import type { useRichText } from '@/features/comments/components/richText/useRichText';
import { growingField } from '@/ui/kit/growingField';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  defaultValue: string;
  maxLength?: number;
  onChangeText(text: string): void;
  /** Connects the field to the suggestions for mentions and hashtags. */
  rich: ReturnType<typeof useRichText>['input'];
}

/** The field for the bio. It accepts text beyond the limit, but shows an error. */
export function EditBioInput({
  defaultValue,
  maxLength = Constants.STRING_LENGTHS.BIO_MAX,
  onChangeText,
  rich,
}: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [length, setLength] = useState(defaultValue.length);
  const isLong = length > maxLength;
  const small = [TextStyles.small, { color: Colors.BLACK_65 }];
  const red = isLong && { color: Colors.RED };
  return (
    <View style={styles.field}>
      <Text aria-hidden style={[TextStyles.unlucky, TextStyles.weightMedium, { color: Colors.BLACK_65 }]}>
        Bio
      </Text>
      <RichTextInput
        {...rich}
        aria-label="Bio"
        aria-invalid={isLong}
        multiline
        defaultValue={defaultValue}
        placeholder="Share something unique about you"
        placeholderTextColor={Colors.BLACK_40}
        selectionColor={Colors.PRIMARY_BLUE}
        style={[TextStyles.h5_5, styles.input, { borderBottomColor: isLong ? Colors.RED : Colors.ITEM_SEPARATOR }]}
        onChangeText={(text) => {
          setLength(text.length);
          onChangeText(text);
        }}
      />
      <View style={styles.below}>
        <Text role="alert" style={[small, red]}>
          {isLong ? `Bio must be under ${maxLength} characters` : ''}
        </Text>
        <Text style={small}>
          <Text style={red}>{length}</Text> / {maxLength}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  field: { marginTop: 24 },
  input: {
    minHeight: 88,
    ...growingField,
    textAlignVertical: 'top',
    lineHeight: 24,
    paddingVertical: 10,
    borderBottomWidth: 1,
    outlineStyle: 'none' as 'solid',
  },
  below: { flexDirection: 'row', justifyContent: 'space-between', gap: 12, marginTop: 6 },
});
