import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { AuthManager } from '@/features/account/AuthManager';
import { useProviderSignIn } from '@/features/account/useProviderSignIn';
import { push } from '@/nav/navigationRef';
import { UserManager } from '@/records/UserManager';
import { ChevronRightIcon } from '@/ui/icons/Chevrons';
import { Glyph } from '@/ui/icons/Glyph';
import { SearchIcon } from '@/ui/icons/SearchIcon';
import { Loader } from '@/ui/kit/Loader';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import type { FacebookFriendsFeed } from '../useFacebookFriends';

interface Props {
  friends: FacebookFriendsFeed;
  /** Adds a link to the people search. */
  canDiscover?: boolean;
}

export const InviteSection = observer(function InviteSection({ friends, canDiscover }: Props) {
  const { Colors } = useTheme().Theme;
  const { started, press } = useProviderSignIn('facebook', { onSuccess: friends.refresh });
  const isConnected = AuthManager.fbConnected();
  // Without friends in its parameters, the screen loads them itself.
  const showFriends = () => push('FacebookFriends', friends.rows.length ? { fbFriends: [...friends.rows] } : {});
  const { isFollowing, hasSentFollowRequestToUser, hasBlocked } = UserManager;
  const count = friends.rows.filter(
    ({ _id }) => !isFollowing(_id) && !hasSentFollowRequestToUser(_id) && !hasBlocked(_id),
  ).length;
  return (
    <View>
      <Separator />
      <Row
        icon={<Glyph name="facebook" size={24} color={DefaultColors.FB_MESSENGER_BLUE} />}
        text={isConnected ? 'Friends on Korvanta' : 'Connect Facebook'}
        hint={isConnected ? undefined : 'Find friends on Korvanta'}
        count={count}
        isBusy={started}
        onPress={isConnected ? showFriends : press}
      />
      <Row
        icon={<Glyph name="person" size={24} color={Colors.BLACK} />}
        text="More invite options"
        onPress={() => push('Invite', { origin: 'Profile Followers/Following' })}
      />
      {canDiscover ? (
        <Row
          icon={<SearchIcon size={24} fill={Colors.BLACK} />}
          text="Discover new people on Korvanta"
          onPress={() => push('Find', { defaultCategory: 'People' })}
        />
      ) : null}
    </View>
  );
});

interface RowProps {
  icon: ReactNode;
  text: string;
  hint?: string;
  count?: number;
  isBusy?: boolean;
  onPress(): void;
}

function Row({ icon, text, hint, count = 0, isBusy, onPress }: RowProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <>
      <TouchableButton aria-busy={isBusy} style={styles.row} onPress={onPress}>
        {icon}
        <View style={styles.words}>
          <Text style={[TextStyles.regular, TextStyles.bold, { color: Colors.BLACK }]}>{text}</Text>
          {hint ? <Text style={[TextStyles.small, { color: Colors.BLACK_50 }]}>{hint}</Text> : null}
        </View>
        {count ? (
          <View style={styles.badge}>
            <Text style={[TextStyles.small, TextStyles.bold, { color: DefaultColors.WHITE }]}>{count}</Text>
          </View>
        ) : null}
        {isBusy ? (
          <Loader size="small" wrapperStyle={styles.loader} />
        ) : (
          <ChevronRightIcon size={14} fill={Colors.BLACK} />
        )}
      </TouchableButton>
      <Separator />
    </>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: 14, paddingHorizontal: Constants.PAGE_SIDE },
  words: { flex: 1, gap: 2 },
  badge: {
    minWidth: 22,
    height: 22,
    borderRadius: 11,
    paddingHorizontal: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: DefaultColors.DRAGONFRUIT,
  },
  loader: { flex: 0 },
});
