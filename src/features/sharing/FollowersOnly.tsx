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
  /** A list, an ask or the author of a review. */
  shared?: Pick<List | Ask, 'owner' | 'club'>;
  isReview?: boolean;
}

/** If the owner's account is private, explains that only followers can open the link or see the review. */
export const FollowersOnly = observer(function FollowersOnly({ shared, isReview = false }: Props) {
  const { TextStyles } = useTheme().Theme;
  const owner = personOf(shared?.owner);
  const isOwn = owner?._id === session.userId;
  // In a private group, an invitation is shared instead.
  if (!owner || recordOf(shared?.club)?.isPrivate) return null;
  if (!(isOwn ? ownSettings.shown : owner).isPrivate) return null;
  const whose = isOwn ? 'Your' : `${nameOf(owner, 'This person')}’s`;
  return (
    <Text style={[TextStyles.small, TextStyles.center]}>
      {`${whose} account is private. Only followers can ${isReview ? 'see the review' : 'open the link'}.`}
    </Text>
  );
});
