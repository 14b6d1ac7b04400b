import { useRef, type ComponentProps } from 'react';
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import type { User } from '@/core/types';
import { AutoTagButtons } from '@/features/comments/components/AutoTagButtons';
import { RichTextInput, type RichTextControls } from '@/features/comments/components/richText/RichTextInput';
import { RichTextResults } from '@/features/comments/components/richText/RichTextResults';
import { useRichText } from '@/features/comments/components/richText/useRichText';

type Result = Parameters<ComponentProps<typeof RichTextResults>['onSelectResult']>[0];

interface Props {
  placeholder?: string;
  defaultAskText?: string;
  autoFocus?: boolean;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  onChangeText(text: string): void;
  onMentionedUser?(user: User): void;
}

export function AskTextSection({ defaultAskText, style, inputStyle, onMentionedUser, ...field }: Props) {
  const { input, results } = useRichText();
  const controls = useRef<RichTextControls>(null);
  const select = (result: Result) => {
    results.onSelectResult(result);
    if ('handle' in result) onMentionedUser?.(result);
  };
  return (
    <View style={style}>
      <RichTextInput
        {...input}
        {...field}
        ref={controls}
        aria-label="Your question"
        multiline
        maxLength={Constants.STRING_LENGTHS.ASK_TEXT_MAX}
        defaultValue={defaultAskText}
        style={inputStyle}
      />
      <AutoTagButtons imageAttached populateInput={({ value }) => controls.current?.insert(value)} />
      <RichTextResults {...results} onSelectResult={select} />
    </View>
  );
}
