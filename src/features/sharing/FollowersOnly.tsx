import { observer } from 'mobx-react-lite';
import { Text, type StyleProp, type TextStyle } from 'react-native';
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
  /** What only followers can do, such as "see the review". */
  act?: string;
  style?: StyleProp<TextStyle>;
}

/** Explains what only followers can do, if the owner's account is private. */
export const FollowersOnly = observer(function FollowersOnly({ shared, act = 'open the link', style }: Props) {
  const { TextStyles } = useTheme().Theme;
  const owner = personOf(shared?.owner);
  const isOwn = owner?._id === session.userId;
  // Content in a private group isn't shared by link. An invitation to the group is shared instead.
  if (!owner || recordOf(shared?.club)?.isPrivate) return null;
  if (!(isOwn ? ownSettings.shown : owner).isPrivate) return null;
  const whose = isOwn ? 'Your' : `${nameOf(owner, 'This person')}’s`;
  return (
    <Text style={[TextStyles.small, TextStyles.center, style]}>
      {`${whose} account is private. Only followers can ${act}.`}
    </Text>
  );
});
