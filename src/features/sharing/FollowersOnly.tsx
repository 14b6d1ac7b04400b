import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import { nameOf } from '@/core/nameOf';
import { recordOf } from '@/core/refs';
import type { Ask, List } from '@/core/types';
import { personOf } from '@/records/knownPeople';
import { ownSettings } from '@/records/ownSettings';
import { session } from '@/session/session';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** The list or ask that is shared. For a review, pass its author as the `owner`. */
  shared?: Pick<List | Ask, 'owner' | 'club'>;
  isReview?: boolean;
}

/** If the owner's account is private, explains that only followers can open the link or see the review. */
export const FollowersOnly = observer(function FollowersOnly({ shared, isReview = false }: Props) {
  const { TextStyles } = useTheme().Theme;
  const owner = personOf(shared?.owner);
  const isOwn = owner?._id === session.userId;
  // Content in a private group isn't shared by link. An invitation to the group is shared instead.
  if (!owner || recordOf(shared?.club)?.isPrivate) return null;
  if (!(isOwn ? ownSettings.shown : owner).isPrivate) return null;
  const whose = isOwn ? 'Your' : `${nameOf(owner, 'This person')}’s`;
  return (
    <Text style={[TextStyles.small, TextStyles.center]}>
      {`${whose} account is private. Only followers can ${isReview ? 'see the review' : 'open the link'}.`}
    </Text>
  );
});
