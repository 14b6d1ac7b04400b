import { useImperativeHandle, useState, type Ref } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { windowEdges } from '@/platform/WindowEdges';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from './TouchableButton';

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ'.split('');

export interface LetterLook {
  alphabetListContainerStyle?: StyleProp<ViewStyle>;
  alphabetButtonStyle?: StyleProp<ViewStyle>;
  selectedAlphabetButtonStyle?: StyleProp<ViewStyle>;
  alphabetTextStyle?: StyleProp<TextStyle>;
  selectedAlphabetTextStyle?: StyleProp<TextStyle>;
}

export interface LetterColumnControls {
  /** Highlights a letter. Ignores other values. */
  select(title: unknown): void;
}

interface Props {
  look?: LetterLook;
  onPress: (letter: string) => void;
  ref?: Ref<LetterColumnControls>;
}

/**
 * The index of letters at the edge of a list. The highlighted letter is stored in this component's state instead of the
 * list's, so that a change doesn't re-render the list.
 */
export function LetterColumn({ look = {}, onPress, ref }: Props) {
  const { TextStyles } = useTheme().Theme;
  const [selected, setSelected] = useState('A');
  useImperativeHandle(ref, () => ({
    select: (title) => LETTERS.includes(title as string) && setSelected(title as string),
  }));

  return (
    <View style={[styles.letters, look.alphabetListContainerStyle]}>
      {LETTERS.map((letter) => {
        const on = letter === selected;
        return (
          <TouchableButton
            key={letter}
            aria-label={`Go to ${letter}`}
            style={[styles.letter, on ? look.selectedAlphabetButtonStyle : look.alphabetButtonStyle]}
            onPress={() => onPress(letter)}
          >
            <Text
              style={[
                TextStyles.regular,
                on && TextStyles.weightBold,
                on ? look.selectedAlphabetTextStyle : look.alphabetTextStyle,
              ]}
            >
              {letter}
            </Text>
          </TouchableButton>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  letters: { width: '10%', maxWidth: 44, justifyContent: 'center', paddingBottom: windowEdges.bottom },
  letter: { alignItems: 'center', paddingVertical: 4, flexShrink: 1 },
});
