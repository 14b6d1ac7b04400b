import { observer } from 'mobx-react-lite';
import { AuthManager } from '@/features/account/AuthManager';
import { FacebookConnect } from '../components/FacebookConnect';
import { FacebookFriends } from '../follows/FacebookFriends';
import type { FacebookFriendsFeed } from '../useFacebookFriends';

interface Props {
  fbFriends: FacebookFriendsFeed;
  onFacebookConnect(): void;
}

export const InviteFacebookView = observer(function InviteFacebookView({ fbFriends, onFacebookConnect }: Props) {
  if (!fbFriends.rows.length && !AuthManager.fbConnected()) return <FacebookConnect onConnected={onFacebookConnect} />;
  return <FacebookFriends friends={fbFriends} />;
});
