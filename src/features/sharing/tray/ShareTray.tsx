import { useEffect, type ReactNode } from 'react';
import { Image, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { sharingEvents } from '@/analytics/events/sharing';
import { GameHelper } from '@/features/arcade/GameHelper';
import { CommentField } from '@/features/comments/components/CommentScreenWrapper';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { PillButton } from '@/ui/kit/PillButton';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { FollowersOnly } from '../FollowersOnly';
import type { ShareRequest } from '../networks/request';
import { shareToSMS } from '../networks/sms';
import { ShareSheet } from '../ShareSheet';
import { systemSheet } from '../systemSheet';
import { useOneShare, type IsWanted } from '../useOneShare';

/** Width of the previews. It doesn't depend on the window, because some previews are also uploaded as pictures. */
const PREVIEW_WIDTH = 342;
const SIDE = 16;

type Shared = Omit<ShareRequest, 'callback' | 'isWanted' | 'text'>;

/** Analytics origin of comments that are written here. */
export const SHARE_TRAY = 'Share Tray';

interface Props extends Pick<ScreenProps<'CoreActionShareTray'>, 'navigation' | 'route'> {
  /** What is being shared, as named in the title, such as "List" in "Share List". */
  word: string;
  shared: Shared;
  /** Called before sharing, for example to upload a picture. Returns null if the user has closed the tray. */
  prepare?(isWanted: IsWanted): Promise<Shared | null>;
  /** Called once the text message or the system's share sheet has opened. */
  onHandedOn?(shared: Shared): void;
  onCommentComplete?(): void;
  children: ReactNode;
}

/** Returns the analytics properties that describe what is shared. */
function contentOf({ club, list, ask, game, item }: Shared) {
  if (club) return { content_type: 'club', Title: club.name };
  if (list) return { content_type: 'list', Title: list.title };
  if (ask) return { content_type: ask.poll ? 'poll' : 'ask', Title: ask.askText };
  if (game) return { content_type: 'game', Title: game };
  return { content_type: 'item', Title: item?.title ?? '' };
}

/** The tray already reports the share, so the system's sheet must not report it too. */
const REPORTED = { isReported: true };

function openMore({ ask, list, club, game, gameData, item, shareWithComment, origin }: Shared) {
  if (ask) systemSheet.ask(ask, origin ?? 'Ask Detail', REPORTED);
  else if (list) systemSheet.list(list, origin, false, REPORTED);
  else if (club) void systemSheet.group({ club, origin });
  else if (game) GameHelper.shareGameActionSheet(game, gameData, origin);
  else if (item) systemSheet.item({ item, origin: origin ?? 'Item Share Tray', shareWithComment, ...REPORTED });
}

export function ShareTray({ word, shared, prepare, onHandedOn, children, ...props }: Props) {
  const { navigation, route, onCommentComplete } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const { isBusy, run } = useOneShare({ navigation });
  const { width } = useWindowDimensions();
  const scale = Math.min(1, (width - 2 * SIDE) / PREVIEW_WIDTH);
  const close = () => closeSelf({ navigation, route });
  const title = `Share ${word}`;

  useEffect(() => {
    sharingEvents.touchedShare(shared);
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the tray opens
  }, []);

  const share = (isText: boolean) =>
    run(async (isWanted) => {
      const ready = prepare ? await prepare(isWanted) : shared;
      if (!ready || !isWanted()) return;
      if (isText) {
        if (!(await shareToSMS({ ...ready, isWanted }))) return;
      } else openMore(ready);
      onHandedOn?.(ready);
      const { ask, item, list, club, game, gameData, origin } = ready;
      const extraProps = { social_platform: isText ? 'SMS' : null, ...contentOf(ready) };
      if (isText) sharingEvents.rsTouchedPrimaryCTA({ ask, item, list, club, game, gameData, origin, extraProps });
      else {
        sharingEvents.rsTouchedSecondaryCTA({ ask, item, list, club, origin, extraProps });
        close();
      }
    });

  return (
    <ShareSheet
      label={title}
      minHeight={486}
      onClose={close}
      over={
        <CommentField
          navigation={navigation}
          composeEventName="itemComposeEvent"
          closeEvent="closeItemComposeEvent"
          origin={SHARE_TRAY}
          onCommentComplete={onCommentComplete}
        />
      }
    >
      <Text role="heading" style={[TextStyles.h3, TextStyles.semiBold, TextStyles.center]}>
        {title}
      </Text>
      <View style={[styles.preview, { transform: [{ scale }] }]}>{children}</View>
      <FollowersOnly shared={shared.list ?? shared.ask} />
      <View style={styles.ways}>
        <PillButton text="Share via text" disabled={isBusy} showActivityWhenDisabled onPress={() => void share(true)} />
        <TouchableButton
          disabled={isBusy}
          style={[styles.more, isBusy && styles.busy]}
          onPress={() => void share(false)}
        >
          <Image source={ZephrinImages.ShareIcon} alt="" tintColor={Colors.BLACK} style={styles.icon} />
          <Text style={[TextStyles.h5, TextStyles.weightMedium]}>More share options</Text>
        </TouchableButton>
      </View>
    </ShareSheet>
  );
}

const styles = StyleSheet.create({
  ways: { width: '100%', maxWidth: 342, gap: 8 },
  preview: { flexGrow: 1, justifyContent: 'center' },
  more: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  busy: { opacity: 0.2 },
  icon: { width: 28, height: 28, resizeMode: 'contain' },
});
