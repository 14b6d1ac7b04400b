import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { getFullName } from '@/core/personNames';
import type { User } from '@/core/types';
import { FollowLink } from '@/features/people/components/FollowLink';
import { push } from '@/nav/navigationRef';
import { promptQueue } from '@/nav/promptQueue';
import { Avatar } from '@/ui/kit/Avatar';
import { CloseCross } from '@/ui/kit/modals/CloseCross';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { ModalLink } from '@/ui/kit/modals/ModalLink';
import { useAsked } from '@/ui/kit/useAsked';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

const newestFirst = (one: User, other: User) => (other.createDate ?? '').localeCompare(one.createDate ?? '');

function readFriends([friends]: [User[]]) {
  if (!friends.length) return null;
  track('Tutorial Modal Shown', {
    type: friends.length > 1 ? 'onboarding.multiple_fb_friends' : 'onboarding.fb_friend',
  });
  // The modal names only the first friends. Start with those who have just joined, because it opens because of them.
  return [...friends].sort(newestFirst) as [User, ...User[]];
}

const MAX_SHOWN = 3;

/** Returns "Ann, Ben & Cleo", or "Ann, Ben, Cleo & more". */
function namesOf(friends: User[]) {
  const names = friends.slice(0, MAX_SHOWN).map(getFullName);
  const last = friends.length > MAX_SHOWN ? 'more' : names.pop();
  return names.length ? `${names.join(', ')} & ${last}` : (last ?? '');
}

export function FacebookFriendModal() {
  const [friends, hide] = useAsked(Constants.ONBOARDING_EVENTS.SHOW_FACEBOOK_MODAL, readFriends);
  useEffect(() => (friends ? promptQueue.hold() : undefined), [friends]);
  if (!friends) return null;
  return (
    <Layer onClose={hide}>
      <ModalCard style={styles.card}>
        {friends.length > 1 ? <Several friends={friends} onClose={hide} /> : <One friend={friends[0]} />}
      </ModalCard>
      <CloseCross onPress={hide} />
    </Layer>
  );
}

function One({ friend }: { friend: User }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const name = TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, 32);
  return (
    <>
      <Text role="heading" style={[TextStyles.h4, TextStyles.semiBold, styles.text]}>
        One of your friends joined Korvanta
      </Text>
      <Avatar user={friend} size={120} />
      <View>
        <Text style={[name, styles.name]}>{getFullName(friend)}</Text>
        {friend.handle ? (
          <Text style={[TextStyles.h5, styles.text, { color: Colors.BLACK_50 }]}>@{friend.handle}</Text>
        ) : null}
      </View>
      <FollowLink
        user={friend}
        origin="Facebook Friend Modal"
        buttonStyle={styles.follow}
        activeButtonStyle={{ backgroundColor: Colors.PRIMARY_BLUE }}
        activeTextStyle={{ color: DefaultColors.WHITE }}
      />
    </>
  );
}

function Several({ friends, onClose }: { friends: User[]; onClose(): void }) {
  const { TextStyles } = useTheme().Theme;
  return (
    <>
      <View style={styles.row}>
        {friends.slice(0, MAX_SHOWN).map((friend) => (
          <Avatar key={friend._id} user={friend} size={64} />
        ))}
      </View>
      <Text role="heading" style={[TextStyles.h2, TextStyles.semiBold, styles.title]}>
        {`${friends.length} of your friends are on Korvanta!`}
      </Text>
      <Text style={[TextStyles.h5, styles.text]}>{`Your Facebook friends ${namesOf(friends)} joined Korvanta!`}</Text>
      <ModalButton
        text="Follow your friends"
        onPress={() => {
          onClose();
          push('Invite', { fbFriends: friends });
        }}
      />
      <ModalLink text="Maybe Later" onPress={onClose} />
    </>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 24, paddingVertical: 32 },
  row: { flexDirection: 'row', gap: 12 },
  title: { lineHeight: 28, textAlign: 'center' },
  name: { lineHeight: 40, textAlign: 'center' },
  text: { lineHeight: 22, textAlign: 'center' },
  follow: { width: 190, height: 44, borderRadius: 22 },
});
