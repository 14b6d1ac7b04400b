import { useEffect, useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { Keyboard, Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ComposeEvent } from '@/core/events';
import type { ComposeRequest } from '@/core/models/ComposeRequest';
import type { Comment } from '@/core/types';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { Columns } from '@/ui/theme/columns';
import { ComposeComment } from '../composer/ComposeComment';
import { draftKey, moveDraft, withDraftedItem } from '../composer/draftKey';
import { noteSent } from './useSentInView';

interface FieldControls {
  /** Closes the field, unless it is always visible. The text is kept as a draft. */
  dismiss(): void;
}

interface FieldProps extends Pick<ScreenProps, 'navigation'> {
  /** Event that opens the field to comment on a subject or reply to a comment. */
  composeEventName: ComposeEvent;
  closeEvent?: ComposeEvent;
  /** The page's own subject. If set, the field is always visible; otherwise it opens on `composeEventName`. */
  about?: ComposeRequest;
  enableCompose?: boolean;
  hideAutoTags?: boolean;
  /** Called when `composeEventName` opens the field, and when the field closes. */
  onComposeChange?: (isOpen: boolean) => void;
  onCommentComplete?: (comment?: Comment | null) => void;
  origin?: string;
  onHeight?(height: number): void;
  /**
   * With a ref, the parent component closes the field by calling `dismiss`. Without one, a press anywhere outside the
   * field closes it.
   */
  ref?: Ref<FieldControls>;
}

export function CommentField(props: FieldProps) {
  const { navigation, composeEventName, closeEvent, about, enableCompose = true, origin, onHeight, ref } = props;
  const [asked, setAsked] = useState<ComposeRequest | null>(null);
  const covered = useKeyboardHeight();
  const request = enableCompose ? (asked ?? about) : null;

  const setTarget = (next: ComposeRequest | null) => {
    const after = next ?? about;
    if (request && after) moveDraft(request, after);
    setAsked(next && withDraftedItem(next));
  };
  const close = () => {
    Keyboard.dismiss();
    setAsked(null);
  };
  // Ignore the event unless this page is in front, because other pages in the stack may listen for it, too.
  const onAsk = useStable((asks?: ComposeRequest) => asks && navigation.isFocused() && setTarget(asks));
  const onClose = useStable(() => asked && close());
  /** Closes the field after sending, unless the user has opened it for another comment in the meantime. */
  const closeSent = useStable((sent: string) => {
    if (!request || draftKey(request) !== sent) return;
    ignoreSecondTap();
    close();
  });
  useEffect(() => {
    const subscriptions = [
      EventEmitterManager.addListener(null, composeEventName, ([asks]) => onAsk(asks)),
      ...(closeEvent ? [EventEmitterManager.addListener(null, closeEvent, () => onClose())] : []),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [composeEventName, closeEvent, onAsk, onClose]);
  useBack(() => setTarget(null), !!asked);
  useImperativeHandle(ref, () => ({ dismiss: () => void (!about && onClose()) }));

  const isAsked = !!asked;
  const notifyOpen = useStable((isOpen: boolean) => props.onComposeChange?.(isOpen));
  useEffect(() => {
    if (!isAsked) return undefined;
    notifyOpen(true);
    return () => notifyOpen(false);
  }, [isAsked, notifyOpen]);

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
                  ignoreSecondTap();
                  Keyboard.dismiss();
                  setTarget(null);
                }
              : undefined
          }
          onDetach={() => setTarget({ ...request, attachedItem: null })}
          onCommentComplete={(comment) => {
            closeSent(draftKey(request));
            noteSent(comment);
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

/** A page with a comment field at the bottom. */
export function CommentScreenWrapper({ style, children, ...props }: Props) {
  const [height, setHeight] = useState(0);
  const covered = useKeyboardHeight();
  const field = useRef<FieldControls>(null);
  return (
    <View style={[styles.page, style]}>
      <View
        style={[styles.page, props.about && { paddingBottom: height + covered }]}
        // Close the field when the content is touched, but let the touch through.
        onStartShouldSetResponderCapture={() => {
          field.current?.dismiss();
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
    ...Columns.reading,
    flex: 1,
    justifyContent: 'flex-end',
    pointerEvents: 'box-none',
  },
});
