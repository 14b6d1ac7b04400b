import { useEffect, useState, type ReactNode } from 'react';
import { Keyboard, Platform, Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ComposeEvent } from '@/core/events';
import type { ComposeRequest } from '@/core/models/ComposeRequest';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from '@/nav/params';
import { shell } from '@/platform/shell';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { ComposeComment } from '../composer/ComposeComment';
import { draftKey } from '../composer/drafts';

interface Props extends Pick<ScreenProps, 'navigation'> {
  /** The bus event with which what stands on the page asks for the field. */
  composeEventName: ComposeEvent;
  closeEvent?: ComposeEvent;
  /** What the page is about: the field is always there for it. Without it the field shows when it is asked for. */
  about?: ComposeRequest;
  origin?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A page with the field at its bottom in which comments are written. */
export function CommentScreenWrapper(props: Props) {
  const { navigation, composeEventName, closeEvent, about, origin, style, children } = props;
  const [asked, setAsked] = useState<ComposeRequest | null>(null);
  const [height, setHeight] = useState(0);
  const keyboard = useKeyboardHeight();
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

  const isAsked = !!asked;
  useEffect(() => {
    if (!isAsked) return undefined;
    return shell.onBack(() => {
      setAsked(null);
      return true;
    });
  }, [isAsked]);

  // Android makes the window lower by itself.
  const covered = Platform.OS === 'android' ? 0 : keyboard;
  return (
    <View style={[styles.page, style]}>
      <View style={[styles.page, about && { paddingBottom: height + covered }]}>{children}</View>
      {request ? (
        <View style={[StyleSheet.absoluteFill, styles.over, { paddingBottom: covered }]}>
          {about ? null : (
            <Pressable role="button" aria-label="Close comment" style={StyleSheet.absoluteFill} onPress={close} />
          )}
          <ComposeComment
            key={draftKey(request)}
            request={request}
            origin={origin}
            takesFocus={isAsked}
            onHeight={setHeight}
            onReplyCancel={close}
            onCommentComplete={close}
          />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  over: { justifyContent: 'flex-end', pointerEvents: 'box-none' },
});
