import { Constants } from '@/core/Constants';
import { PublisherAvatar } from './avatar/PublisherAvatar';
import type { AvatarProps } from './avatar/types';
import { UserAvatar } from './avatar/UserAvatar';

const { VIP, PUBLISHER } = Constants.USER_STATUS;

/**
 * A person's picture: square for publishers and for built-in accounts (Vesk, and VIPs that are marked as hidden),
 * otherwise round.
 */
export function Avatar(props: AvatarProps) {
  const { hidden, status } = props.user ?? {};
  const isPublisher = status === PUBLISHER || (hidden && status === VIP);
  return isPublisher ? <PublisherAvatar {...props} /> : <UserAvatar {...props} />;
}
