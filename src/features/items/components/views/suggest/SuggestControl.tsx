import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { AddButton, type AddButtonControls } from '../../add/AddButton';
import { useSuggesting, type Suggesting } from './useSuggesting';

/** Suggests the row's item, or votes for another user's suggestion of it. */
export function SuggestControl({ isUpvote, ...props }: Suggesting & { isUpvote: boolean }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { isDone, answer } = useSuggesting(props, isUpvote);
  const [hasPressed, setPressed] = useState(false);
  const button = useRef<AddButtonControls>(null);
  const label = [TextStyles.h5, TextStyles.weightMedium];

  if (isDone) {
    return (
      <View aria-live="polite" style={styles.row}>
        <Text style={[label, { color: Colors.HEX_GREY }]}>{isUpvote ? 'Upvoted' : 'Suggested'}</Text>
      </View>
    );
  }
  const press = () => {
    if (hasPressed || !button.current) return;
    setPressed(true);
    button.current._addSuggestion(() => setPressed(false));
  };
  return (
    <View aria-live="polite" style={styles.row}>
      <AddButton
        ask={props.ask}
        item={props.item}
        suggestStyle
        isUpvote={isUpvote}
        onSuggest={answer}
        buttonRef={button}
        style={styles.button}
      />
      <Text style={[label, { color: Colors.PRIMARY_BLUE }, hasPressed && styles.busy]} onPress={press}>
        {isUpvote ? 'Upvote' : 'Suggest'}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', minHeight: 40 },
  button: { width: 40, height: 40, borderWidth: 0, backgroundColor: 'transparent' },
  busy: { opacity: 0.2 },
});
