import { observer } from 'mobx-react-lite';
import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import type { InboxMessage } from '@/core/InboxMessage';
import { nameOf } from '@/core/nameOf';
import { TimeAgo } from '@/core/TimeAgo';
import { push } from '@/nav/navigationRef';
import { FrameSequence } from '@/platform/FrameSequence';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ChevronRightIcon } from '@/ui/icons/Chevrons';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { Separator } from '@/ui/kit/Separator';
import { ParsedHyperlinkText } from '@/ui/kit/text/ParsedHyperlinkText';
import { TextLink } from '@/ui/kit/text/TextLink';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import type { RowSlots } from '../kinds/RowSlots';
import { origin } from '../kinds/targets';
import { Bubble, RowLink, ThanksButton, TitleCard } from './pieces';

interface Props {
  message: InboxMessage;
  slots: RowSlots;
  onMute(): void;
  onThank(done: () => void): void;
}

/**
 * Caps the date at the current time. Otherwise, a device with a slow clock would label new messages "in a few seconds".
 */
const untilNow = (date = '') => Math.min(Date.parse(date), Date.now());

export function InboxRow({ message, slots, onMute, onThank }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { sourceUser, createDate } = message;
  const { text, club, title, bubble, card, canThank, body, link, open, side, canMute, isRecap } = slots;
  const openProfile = () => sourceUser && push('ProfileDetail', { userId: sourceUser._id });
  return (
    <>
      <View style={[styles.row, { backgroundColor: isRecap ? 'rgba(255, 201, 109, 0.3)' : Colors.WHITE }]}>
        {message.unread ? (
          <View
            accessible
            role="img"
            aria-label="New"
            style={[styles.dot, { backgroundColor: Colors.PRIME_TANGERINE }]}
          />
        ) : null}
        <Avatar user={sourceUser} size={35} onPress={openProfile} />
        <View style={styles.column}>
          <View style={styles.top}>
            <Pressable
              accessible={false}
              tabIndex={-1}
              // Don't use `disabled`: in browsers, screen readers would also announce the person's profile link as
              // unavailable.
              style={[styles.words, canMute && styles.besideMenu, !open && styles.still]}
              onPress={open}
            >
              <BadgedName user={sourceUser} textStyle={TextStyles.bold} limitLines={2} onPress={openProfile} />
              {text ? (
                <ParsedHyperlinkText
                  club={club ?? undefined}
                  origin={origin}
                  style={[TextStyles.regular, styles.text, { color: Colors.BLACK }]}
                  hyperlinkStyle={[TextStyles.semiBold, { color: Colors.PRIMARY_BLUE }]}
                >
                  {text}
                </ParsedHyperlinkText>
              ) : null}
              {title ? (
                <TextLink
                  numberOfLines={2}
                  style={[TextStyles.regular, styles.text, { color: Colors.BLACK }]}
                  onPress={() => open?.()}
                >
                  {title}
                </TextLink>
              ) : null}
              <TimeAgo time={untilNow(createDate)} style={[TextStyles.small, { color: Colors.BLACK_50 }]} />
            </Pressable>
            {side}
          </View>
          {bubble ? <Bubble open={open}>{bubble}</Bubble> : null}
          {card ? <TitleCard {...card} open={open} /> : null}
          {canThank ? (
            <ThanksButton name={nameOf(sourceUser, 'them')} isDone={!!message.acted} onPress={onThank} />
          ) : null}
          {body}
          {link ? <RowLink text={link} open={open} /> : null}
          {isRecap && Device.isIOS() ? (
            <FrameSequence images={ZephrinImages.OnboardingSelectSparkles} fps={30} style={styles.sparkles} />
          ) : null}
        </View>
        {canMute ? (
          <TouchableButton
            aria-label={message.muted ? 'Unmute this notification' : 'Mute this notification'}
            hitSlop={12}
            style={styles.menu}
            onPress={onMute}
          >
            <Image source={ZephrinImages.OverflowMenuIcon} alt="" tintColor={Colors.BLACK} style={styles.dots} />
          </TouchableButton>
        ) : null}
      </View>
      {message.addFollowRequestsPageLink ? <AllRequestsLink /> : null}
      <Separator style={styles.line} />
    </>
  );
}

const AllRequestsLink = observer(function AllRequests() {
  const { Colors, TextStyles } = useTheme().Theme;
  const count = session.user.followRequestsReceived?.length ?? 0;
  if (!count) return null;
  return (
    <>
      <Separator style={styles.line} />
      <TouchableButton role="link" style={styles.all} onPress={() => push('FollowRequests')}>
        <Text style={[TextStyles.regular, TextStyles.bold, { color: Colors.BLACK }]}>
          {count === 1 ? 'View 1 follow request' : `View all ${count} follow requests`}
        </Text>
        <ChevronRightIcon size={16} fill={Colors.BLACK} />
      </TouchableButton>
    </>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', padding: 16, gap: 8 },
  dot: { position: 'absolute', left: 4, top: 30, width: 8, height: 8, borderRadius: 4 },
  column: { flex: 1 },
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  still: { cursor: 'auto' },
  words: { flex: 1, gap: 2 },
  besideMenu: { paddingRight: 28 },
  text: { lineHeight: 20 },
  sparkles: { position: 'absolute', top: 0, right: 0, width: 50, height: 50, pointerEvents: 'none' },
  menu: { position: 'absolute', top: 16, right: 16 },
  dots: { width: 20, height: 20, resizeMode: 'contain' },
  line: { marginHorizontal: Constants.FEED_SIDE },
  all: {
    minHeight: 48,
    paddingHorizontal: Constants.FEED_SIDE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
