import { useImperativeHandle, useRef, useState, type Ref } from 'react';
import {
  SectionList,
  StyleSheet,
  Text,
  View,
  type SectionListProps,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
  type ViewToken,
} from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from './TouchableButton';

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ'.split('');
const FULLY_VISIBLE = { itemVisiblePercentThreshold: 100 };

interface Section {
  title: string;
}

export interface AlphabetList {
  /** Jumps to a letter's section, if there is one. */
  onPressLetter(letter: string): void;
}

interface Props<T> extends Omit<SectionListProps<T, Section>, 'sections'> {
  ref?: Ref<AlphabetList>;
  /** The rows by first letter. */
  data: (Section & { data: T[] })[];
  onPressLetter?: (letter: string) => void;
  alphabetListProps?: {
    alphabetListContainerStyle?: StyleProp<ViewStyle>;
    alphabetButtonStyle?: StyleProp<ViewStyle>;
    selectedAlphabetButtonStyle?: StyleProp<ViewStyle>;
    alphabetTextStyle?: StyleProp<TextStyle>;
    selectedAlphabetTextStyle?: StyleProp<TextStyle>;
  };
  mainFlatListContainerStyle?: StyleProp<ViewStyle>;
}

/** A long list in sections by letter, with the letters at its edge to jump to. */
export function AlphabetFlatList<T>(props: Props<T>) {
  const { ref, data, onPressLetter, alphabetListProps: look = {}, mainFlatListContainerStyle, ...listProps } = props;
  const { Colors, Layout, TextStyles } = useTheme().Theme;
  const list = useRef<SectionList<T, Section>>(null);
  const [selected, setSelected] = useState('A');

  const jump = (letter: string) => {
    const sectionIndex = data.findIndex(({ title }) => title === letter);
    if (sectionIndex < 0) return;
    list.current?.scrollToLocation({ sectionIndex, itemIndex: 0, viewOffset: 50, animated: false });
    setSelected(letter);
    onPressLetter?.(letter);
  };
  useImperativeHandle(ref, () => ({ onPressLetter: jump }));

  // The list takes this handler once, at its first drawing.
  const [follow] = useState(() => ({ viewableItems }: { viewableItems: ViewToken[] }) => {
    const title: unknown = viewableItems[viewableItems.length - 1]?.section?.title;
    if (LETTERS.includes(title as string)) setSelected(title as string);
  });

  return (
    <View style={[Layout.background, Layout.row, { backgroundColor: Colors.EEEEEE }]}>
      <View style={[styles.list, mainFlatListContainerStyle]}>
        <SectionList<T, Section>
          ref={list}
          sections={data}
          keyExtractor={(_, index) => String(index)}
          initialNumToRender={9}
          windowSize={15}
          removeClippedSubviews
          stickySectionHeadersEnabled={false}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          viewabilityConfig={FULLY_VISIBLE}
          onViewableItemsChanged={follow}
          {...listProps}
        />
      </View>
      <View style={[styles.letters, look.alphabetListContainerStyle]}>
        {LETTERS.map((letter) => {
          const on = letter === selected;
          return (
            <TouchableButton
              key={letter}
              aria-label={`Go to ${letter}`}
              style={[styles.letter, on ? look.selectedAlphabetButtonStyle : look.alphabetButtonStyle]}
              onPress={() => jump(letter)}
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
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: 'transparent' },
  letters: { width: '10%', maxWidth: 44, justifyContent: 'center' },
  letter: { alignItems: 'center', paddingVertical: 4, flexShrink: 1 },
});
