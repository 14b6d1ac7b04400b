import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { getFullName } from '@/core/personNames';
import type { Club, User } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { links } from '@/platform/links';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { TextLink } from '@/ui/kit/text/TextLink';
import { useTheme } from '@/ui/theme/useTheme';

const { PUBLISHER, VIP } = Constants.USER_STATUS;
const MAX_LINK_LENGTH = 30;

/** Returns whether the account belongs to a publisher instead of a person. */
export const isPublisher = (owner?: User) =>
  owner?.status === PUBLISHER || (owner?.status === VIP && owner.hidden === true);

interface Props {
  owner?: User;
  club?: Club | null;
  /** The URL of a publisher's post. */
  url?: unknown;
  tint: string;
  hidesAvatar?: boolean;
}

export function PostOwner({ owner, club, url, tint, hidesAvatar }: Props) {
  const { TextStyles } = useTheme().Theme;
  const text = [TextStyles.regular, { color: tint }];
  const bold = [text, TextStyles.bold];
  if (isPublisher(owner)) {
    const address = typeof url === 'string' ? url : '';
    return (
      <View>
        <Text style={text}>
          Collected from <Text style={bold}>{getFullName(owner ?? {})}</Text>
        </Text>
        {address ? (
          <TextLink
            style={[text, styles.link]}
            onPress={() => void (address.startsWith('https://') && links.open(address))}
          >
            {address.length > MAX_LINK_LENGTH ? `${address.slice(0, MAX_LINK_LENGTH)}...` : address}
          </TextLink>
        ) : null}
      </View>
    );
  }
  if (!owner) return null;
  return (
    <View style={styles.owner}>
      {hidesAvatar ? null : <Avatar user={owner} size={24} enableDefaultOnPress />}
      <BadgedName user={owner} enableDefaultOnPress textStyle={bold} style={styles.name} />
      {club?.name ? (
        <Text numberOfLines={1} style={[text, styles.club]}>
          in{' '}
          <TextLink style={bold} onPress={() => push('ClubDetail', { club: { ...club } })}>
            {club.name}
          </TextLink>
        </Text>
      ) : null}
    </View>
  );
}

export function PostOwnerTitle({ owner, tint }: Pick<Props, 'owner' | 'tint'>) {
  const { TextStyles } = useTheme().Theme;
  const name = getFullName(owner ?? {});
  if (!name) return null;
  return (
    <View style={styles.owner}>
      {isPublisher(owner) ? null : <Avatar user={owner} size={24} />}
      <Text numberOfLines={1} style={[TextStyles.regular, styles.name, { color: tint }]}>
        {isPublisher(owner) ? 'From ' : ''}
        <Text style={TextStyles.bold}>{name}</Text>
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  link: { textDecorationLine: 'underline' },
  owner: { flexDirection: 'row', alignItems: 'center', gap: 6, maxWidth: '100%' },
  name: { flexShrink: 1 },
  // Shortens the group's name before the owner's.
  club: { flexShrink: 100 },
});
