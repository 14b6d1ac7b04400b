import { useEffect, useState, type ReactNode } from 'react';
import { Keyboard, Platform, Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ComposeEvent } from '@/core/events';
import type { ComposeRequest } from '@/core/models/ComposeRequest';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { ComposeComment } from '../composer/ComposeComment';
import { draftKey } from '../composer/drafts';

interface FieldProps extends Pick<ScreenProps, 'navigation'> {
  /** The bus event with which what stands on the page asks for the field. */
  composeEventName: ComposeEvent;
  closeEvent?: ComposeEvent;
  /** What the page is about: the field is always there for it. Without it the field shows when it is asked for. */
  about?: ComposeRequest;
  origin?: string;
  onHeight?(height: number): void;
}

/** Android makes the window lower by itself. */
function useCovered() {
  const keyboard = useKeyboardHeight();
  return Platform.OS === 'android' ? 0 : keyboard;
}

/** The field in which comments are written, over the lower edge of what it stands on. */
export function CommentField({ navigation, composeEventName, closeEvent, about, origin, onHeight }: FieldProps) {
  const [asked, setAsked] = useState<ComposeRequest | null>(null);
  const covered = useCovered();
  const request = asked ?? about;

  const close = () => {
    Keyboard.dismiss();
    setAsked(null);
  };
  // Pages below and above may listen to the same names.
  const onAsk = useStable((asks?: ComposeRequest) => asks && navigation.isFocused() && setAsked(asks));
  const onClose = useStable(() => asked && close());
  useEffect(() => {
    const subscriptions = [
      EventEmitterManager.addListener(null, composeEventName, ([asks]) => onAsk(asks)),
      ...(closeEvent ? [EventEmitterManager.addListener(null, closeEvent, () => onClose())] : []),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [composeEventName, closeEvent, onAsk, onClose]);
  useBack(() => setAsked(null), !!asked);

  if (!request) return null;
  return (
    <View style={[StyleSheet.absoluteFill, styles.over, { paddingBottom: covered }]}>
      {about ? null : (
        <Pressable role="button" aria-label="Close comment" style={StyleSheet.absoluteFill} onPress={close} />
      )}
      <View style={styles.column}>
        <ComposeComment
          key={draftKey(request)}
          request={request}
          origin={origin}
          takesFocus={!!asked}
          onHeight={(height) => onHeight?.(height)}
          onReplyCancel={close}
          onCommentComplete={close}
        />
      </View>
    </View>
  );
}

interface Props extends FieldProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A page with the field at its bottom in which comments are written. */
export function CommentScreenWrapper({ style, children, ...field }: Props) {
  const [height, setHeight] = useState(0);
  const covered = useCovered();
  return (
    <View style={[styles.page, style]}>
      <View style={[styles.page, field.about && { paddingBottom: height + covered }]}>{children}</View>
      <CommentField {...field} onHeight={setHeight} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  over: { justifyContent: 'flex-end', pointerEvents: 'box-none' },
  column: {
    flex: 1,
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    justifyContent: 'flex-end',
    pointerEvents: 'box-none',
  },
});
