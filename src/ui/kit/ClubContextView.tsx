import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';
import type { Club, User } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { clubs } from '@/records/tables';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { SponsoredBadge } from '@/ui/kit/SponsoredBadge';
import { TextLink } from '@/ui/kit/text/TextLink';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import type { Palette } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** The author of the post. */
  user?: User | null;
  club?: Club | null;
  /** What the author did, such as " reviewed ". Followed by `title`. */
  actionText?: string;
  title?: string;
  onTitlePress?: () => void;
  hideClubName?: boolean;
  hideAvatar?: boolean;
  avatarSize?: number;
  showOverflow?: boolean;
  overflowPress?: () => void;
  textStyle?: StyleProp<TextStyle>;
  sponsored?: boolean;
  /** Whether the server created the post to start a conversation. */
  seedy?: boolean;
}

/** Returns the colors of the group's streaming service, or else a random color for the group's category. */
function headerColor({ CLUB_CARDS, STREAMING_GROUP_COLORS }: Palette, { category = '', streamingService }: Club) {
  const ofService = streamingService && (STREAMING_GROUP_COLORS as Record<string, unknown>)[streamingService];
  if (ofService) return ofService;
  const table = CLUB_CARDS as unknown as Record<string, readonly string[]>;
  const colors = table[category] ?? table.Screenplay!;
  return colors[Math.floor(Math.random() * colors.length)];
}

/** Header of a post: who posted it, what it is and, for a post in a group, the name of the group. */
export const ClubContextView = observer(function ClubContextView(props: Props) {
  const { user, actionText, title, onTitlePress, avatarSize = 32, overflowPress, textStyle, sponsored, seedy } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const club = clubs.of(props.club);
  if (!user && !seedy) return null;
  const text = [TextStyles.unlucky, textStyle];
  const strong = [text, TextStyles.semiBold];
  const ink = StyleSheet.flatten(textStyle)?.color ?? Colors.BLACK;

  return (
    <View style={styles.row}>
      {seedy ? (
        <Text style={[TextStyles.regular, styles.starter]}>
          Here’s a quick conversation starter to kick things off!
        </Text>
      ) : null}
      {user && !props.hideAvatar ? <Avatar user={user} size={avatarSize} enableDefaultOnPress /> : null}
      <BadgedName
        user={user}
        inlined
        enableDefaultOnPress
        limitLines={2}
        style={styles.name}
        textStyle={[strong, styles.line]}
        getAppendedText={() => (
          <Text allowFontScaling={false} ellipsizeMode={sponsored ? 'middle' : 'tail'} style={[text, styles.plain]}>
            {actionText}
            {title && onTitlePress ? (
              <TextLink style={strong} onPress={onTitlePress}>
                {title}
              </TextLink>
            ) : title ? (
              <Text style={strong}>{title}</Text>
            ) : null}
            {club?.name && !props.hideClubName ? (
              <>
                {' in '}
                <TextLink
                  style={strong}
                  onPress={() =>
                    push('ClubDetail', { club: { ...club }, headerBackgroundColor: headerColor(Colors, club) })
                  }
                >
                  {club.name}
                </TextLink>
              </>
            ) : null}
            {sponsored ? <SponsoredBadge type="inline" /> : null}
          </Text>
        )}
      />
      {props.showOverflow && overflowPress ? (
        <TouchableButton aria-label="More" hitSlop={8} onPress={overflowPress}>
          <Image source={ZephrinImages.OverflowMenuIcon} alt="" tintColor={ink} style={styles.overflow} />
        </TouchableButton>
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  starter: { maxWidth: 300 },
  name: { flex: 1 },
  line: { lineHeight: 18 },
  plain: { fontWeight: 'normal' },
  overflow: { width: 32, height: 32 },
});
