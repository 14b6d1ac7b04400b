import { useEffect, useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { Keyboard, Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ComposeEvent } from '@/core/events';
import type { ComposeRequest } from '@/core/models/ComposeRequest';
import type { Comment } from '@/core/types';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { useKeyboardRoom } from '@/ui/kit/useKeyboardHeight';
import { ComposeComment } from '../composer/ComposeComment';
import { carryOver, draftKey } from '../composer/draftKey';

interface FieldControls {
  /** Puts the field away when it was asked for. The text waits for the next time. */
  leave(): void;
}

interface FieldProps extends Pick<ScreenProps, 'navigation'> {
  /** The bus event with which what stands on the page asks for the field. */
  composeEventName: ComposeEvent;
  closeEvent?: ComposeEvent;
  /** What the page is about: the field is always there for it. Without it the field shows when it is asked for. */
  about?: ComposeRequest;
  /** False where nobody may write. */
  enableCompose?: boolean;
  hideAutoTags?: boolean;
  /** Hears when the field has opened and closed: what floats at the bottom of the page makes room. */
  onComposeChange?: (isOpen: boolean) => void;
  onCommentComplete?: (comment?: Comment | null) => void;
  origin?: string;
  onHeight?(height: number): void;
  /** Whoever holds it calls `leave`; without it the field covers the rest, and a press there closes it. */
  ref?: Ref<FieldControls>;
}

/** The field in which comments are written, over the lower edge of what it stands on. */
export function CommentField(props: FieldProps) {
  const { navigation, composeEventName, closeEvent, about, enableCompose = true, origin, onHeight, ref } = props;
  const [asked, setAsked] = useState<ComposeRequest | null>(null);
  const covered = useKeyboardRoom();
  const request = enableCompose ? (asked ?? about) : null;

  const aim = (next: ComposeRequest | null) => {
    const after = next ?? about;
    if (request && after) carryOver(request, after);
    setAsked(next);
  };
  const close = () => {
    Keyboard.dismiss();
    setAsked(null);
  };
  // Pages below and above may listen to the same names.
  const onAsk = useStable((asks?: ComposeRequest) => asks && navigation.isFocused() && aim(asks));
  const onClose = useStable(() => asked && close());
  useEffect(() => {
    const subscriptions = [
      EventEmitterManager.addListener(null, composeEventName, ([asks]) => onAsk(asks)),
      ...(closeEvent ? [EventEmitterManager.addListener(null, closeEvent, () => onClose())] : []),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [composeEventName, closeEvent, onAsk, onClose]);
  useBack(() => setAsked(null), !!asked);
  useImperativeHandle(ref, () => ({ leave: () => void (!about && onClose()) }));

  const isAsked = !!asked;
  const tell = useStable((isOpen: boolean) => props.onComposeChange?.(isOpen));
  useEffect(() => {
    if (!isAsked) return undefined;
    tell(true);
    return () => tell(false);
  }, [isAsked, tell]);

  if (!request) return null;
  return (
    <View style={[StyleSheet.absoluteFill, styles.over, { paddingBottom: covered }]}>
      {about || ref ? null : (
        <Pressable role="button" aria-label="Close comment" style={StyleSheet.absoluteFill} onPress={close} />
      )}
      <View style={styles.column}>
        <ComposeComment
          key={draftKey(request)}
          request={request}
          origin={origin}
          takesFocus={isAsked}
          hideAutoTags={props.hideAutoTags}
          onHeight={(height) => onHeight?.(height)}
          onReplyCancel={
            asked
              ? () => {
                  Keyboard.dismiss();
                  aim(null);
                }
              : undefined
          }
          onDetach={() => aim({ ...request, attachedItem: null })}
          onCommentComplete={(comment) => {
            close();
            props.onCommentComplete?.(comment);
          }}
        />
      </View>
    </View>
  );
}

interface Props extends Omit<FieldProps, 'ref' | 'onHeight'> {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A page with the field at its bottom in which comments are written. */
export function CommentScreenWrapper({ style, children, ...props }: Props) {
  const [height, setHeight] = useState(0);
  const covered = useKeyboardRoom();
  const field = useRef<FieldControls>(null);
  return (
    <View style={[styles.page, style]}>
      <View
        style={[styles.page, props.about && { paddingBottom: height + covered }]}
        // Touching the page puts the field away, and does what it always does.
        onStartShouldSetResponderCapture={() => {
          field.current?.leave();
          return false;
        }}
      >
        {children}
      </View>
      <CommentField {...props} ref={field} onHeight={setHeight} />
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
