import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Platform, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { HashtagHelper } from '@/core/HashtagHelper';
import { messageOf } from '@/core/messageOf';
import type { ComposeRequest } from '@/core/models/ComposeRequest';
import { usePressGuard } from '@/core/pressGuard';
import type { Comment, User } from '@/core/types';
import { dialogs } from '@/platform/dialogs';
import type { TextEntryControls } from '@/platform/TextEntry';
import { session } from '@/session/session';
import { CloseXIcon } from '@/ui/icons/CloseXIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { RichTextInput } from '../components/richText/RichTextInput';
import { RichTextResults } from '../components/richText/RichTextResults';
import { useRichText } from '../components/richText/useRichText';
import { draftKey, drafts } from './drafts';
import { sendComment } from './sendComment';

interface Props {
  request: ComposeRequest;
  origin?: string;
  /** The user has asked for it. */
  takesFocus?: boolean;
  onCommentComplete(comment: Comment): void;
  onReplyCancel(): void;
  onHeight(height: number): void;
}

/** Browsers begin with two lines unless told otherwise; Android would never show more than it is told. */
const ROWS = Platform.OS === 'web' ? 1 : undefined;

const authorOf = ({ replyingTo }: ComposeRequest) =>
  typeof replyingTo?.commentSourceUser === 'object' ? (replyingTo.commentSourceUser as User) : undefined;

/** An answer to an answer stands beside it, so it begins with whom it is for. */
const startOf = (request: ComposeRequest) => {
  const handle = request.parent && authorOf(request)?.handle;
  return handle ? `@${handle} ` : '';
};

/** The field at the bottom of a page in which a comment is written. It keeps the text until the server has it. */
export function ComposeComment({ request, origin, takesFocus, onCommentComplete, onReplyCancel, onHeight }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const author = authorOf(request);
  const richText = useRichText(author ? [author] : []);
  const input = useRef<TextEntryControls>(null);
  const key = draftKey(request);
  const [start] = useState(() => drafts.of(key) ?? startOf(request));
  const [text, setText] = useState(start);
  const [isSending, setSending] = useState(false);
  useEffect(() => {
    if (!takesFocus) return;
    input.current?.focus();
    // Browsers put the caret before a text that is there already.
    if (start) input.current?.setText(start);
  }, [takesFocus, start]);
  const canSend = !isSending && !!text.trim();

  const send = usePressGuard(() => {
    if (!canSend) return;
    setSending(true);
    sendComment(request, { text, mentions: richText.mentionsIn(text), origin }, (error, comment) => {
      setSending(false);
      if (error || !comment) {
        return dialogs.alert('OOPS - there was a problem commenting', messageOf(error, 'Please try again.'));
      }
      drafts.drop(key);
      input.current?.setText('');
      onCommentComplete(comment);
    });
  });

  const hint = request.replyingTo ? 'Add a reply...' : 'Add a comment...';
  return (
    <>
      <RichTextResults
        {...richText.results}
        sourceObjects={HashtagHelper.getSourceObjects(request)}
        style={styles.results}
      />
      <View
        style={[styles.box, { backgroundColor: Colors.WHITE, borderColor: Colors.BLACK_15, paddingBottom: 8 + bottom }]}
        onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
      >
        {request.replyingTo ? (
          <View style={[styles.reply, { backgroundColor: Colors.ITEM_SEPARATOR }]}>
            <Text numberOfLines={1} style={[TextStyles.unlucky, styles.grow]}>
              {author?.handle && author._id !== session.userId ? (
                <>
                  Replying to <Text style={TextStyles.semiBold}>{author.handle}</Text>
                </>
              ) : (
                'Reply: '
              )}
            </Text>
            <TouchableButton aria-label="Cancel reply" hitSlop={12} onPress={onReplyCancel}>
              <CloseXIcon size={20} fill={Colors.BLACK} />
            </TouchableButton>
          </View>
        ) : null}
        <View style={styles.row}>
          <RichTextInput
            ref={input}
            aria-label={hint.replace('...', '')}
            multiline
            numberOfLines={ROWS}
            autoCapitalize="sentences"
            defaultValue={start}
            editable={!isSending}
            placeholder={hint}
            placeholderTextColor={Colors.BLACK_50}
            selectionColor={Colors.PRIMARY_BLUE}
            style={[TextStyles.regular, styles.input, { backgroundColor: Colors.CTA_BACKGROUND }]}
            onChangeText={(next) => {
              drafts.keep(key, next);
              setText(next);
            }}
            {...richText.input}
          />
          {isSending ? (
            <ActivityIndicator aria-label="Sending" size="small" color={Colors.PRIMARY_BLUE} style={styles.send} />
          ) : (
            <TouchableButton disabled={!canSend} style={styles.send} onPress={send}>
              <Text
                style={[TextStyles.h5, TextStyles.semiBold, { color: Colors.PRIMARY_BLUE, opacity: canSend ? 1 : 0.4 }]}
              >
                Post
              </Text>
            </TouchableButton>
          )}
        </View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  results: { flex: 1, marginTop: Constants.STATUS_BAR_HEIGHT + 44, paddingHorizontal: 16 },
  box: { borderTopWidth: StyleSheet.hairlineWidth },
  reply: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
  grow: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'flex-end', paddingLeft: 16, paddingTop: 8 },
  input: {
    flex: 1,
    minHeight: 44,
    maxHeight: 160,
    borderRadius: 22,
    paddingHorizontal: 16,
    paddingVertical: 12,
    lineHeight: 20,
    textAlign: 'left',
    outlineStyle: 'none' as 'solid',
    // Grows with its text in a browser too.
    ...({ fieldSizing: 'content' } as object),
  },
  send: { height: 44, minWidth: 64, alignItems: 'center', justifyContent: 'center' },
});
