import { useImperativeHandle, useRef, type Ref } from 'react';
import {
  SectionList,
  StyleSheet,
  View,
  type SectionListProps,
  type StyleProp,
  type ViewStyle,
  type ViewToken,
} from 'react-native';
import { windowEdges } from '@/platform/WindowEdges';
import { useTheme } from '@/ui/theme/useTheme';
import { LetterColumn, type LetterColumnControls, type LetterLook } from './LetterColumn';
import { hideKeyboard } from './list/hideKeyboard';

const FULLY_VISIBLE = { itemVisiblePercentThreshold: 100 };

interface Section {
  title: string;
}

export interface AlphabetList {
  /** Scrolls to the section for a letter, if there is one. */
  onPressLetter(letter: string): void;
}

interface Props<T> extends Omit<SectionListProps<T, Section>, 'sections'> {
  ref?: Ref<AlphabetList>;
  data: (Section & { data: T[] })[];
  onPressLetter?: (letter: string) => void;
  alphabetListProps?: LetterLook;
  mainFlatListContainerStyle?: StyleProp<ViewStyle>;
}

export function AlphabetFlatList<T>(props: Props<T>) {
  const { ref, data, onPressLetter, alphabetListProps, mainFlatListContainerStyle, ...listProps } = props;
  const { Colors, Layout } = useTheme().Theme;
  const list = useRef<SectionList<T, Section>>(null);
  const letters = useRef<LetterColumnControls>(null);

  const jump = (letter: string) => {
    const sectionIndex = data.findIndex(({ title }) => title === letter);
    if (sectionIndex < 0) return;
    list.current?.scrollToLocation({ sectionIndex, itemIndex: 0, viewOffset: 50, animated: false });
    letters.current?.select(letter);
    onPressLetter?.(letter);
  };
  useImperativeHandle(ref, () => ({ onPressLetter: jump }));

  const follow = ({ viewableItems }: { viewableItems: ViewToken[] }) =>
    letters.current?.select(viewableItems.at(-1)?.section?.title);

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
          keyboardDismissMode={hideKeyboard}
          viewabilityConfig={FULLY_VISIBLE}
          onViewableItemsChanged={follow}
          contentContainerStyle={styles.content}
          {...listProps}
        />
      </View>
      <LetterColumn ref={letters} look={alphabetListProps} onPress={jump} />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: 'transparent' },
  content: { paddingBottom: windowEdges.bottom },
});
