import { useEffect, useRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { RichTextControls } from '@/features/comments/components/richText/RichTextInput';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useTheme } from '@/ui/theme/useTheme';
import { TipComposer } from './TipComposer';
import { useTip } from './useTip';

const HEADER = NavigationHeaders.defaultHeader('Add a Comment');
const MAX_LENGTH = 500;
/** Lets the screen's animation finish. */
const FOCUS_DELAY_MS = 500;

/** Lets the user comment on an item before sharing it. */
export function AddShareComment({ navigation, route }: ScreenProps<'AddShareComment'>) {
  const { item = {}, origin = 'Unknown', autoFocus, callback } = route.params ?? {};
  const { Colors, TextStyles } = useTheme().Theme;
  const input = useRef<RichTextControls>(null);

  useEffect(() => {
    if (!autoFocus) return undefined;
    const timer = setTimeout(() => input.current?.focus(), FOCUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [autoFocus]);

  const { text, setText, ...composer } = useTip({
    item,
    origin,
    place: 'Share Tray',
    header: HEADER,
    action: 'Done',
    doing: 'adding item',
    onStored: () => closeSelf({ navigation, route }),
    onPosted: (comment) => callback?.(comment),
  });

  return (
    <TipComposer
      ref={input}
      item={item}
      placeholder="Add a comment..."
      titleColor={Colors['8E8E93']}
      maxLength={MAX_LENGTH}
      {...composer}
      text={text}
      onChangeText={setText}
    >
      {() => (
        <Text
          style={[TextStyles.regular, styles.count, { color: Colors['8E8E93'] }]}
        >{`${text.length}/${MAX_LENGTH}`}</Text>
      )}
    </TipComposer>
  );
}
AddShareComment.navigationOptions = HEADER;

export default AddShareComment;

const styles = StyleSheet.create({ count: { marginTop: 4, textAlign: 'right' } });
