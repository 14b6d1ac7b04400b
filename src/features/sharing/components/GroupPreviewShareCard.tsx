import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { ClubsService } from '@/api/ClubsService';
import { UserService } from '@/api/UserService';
import type { Club } from '@/core/types';
import { personOf } from '@/records/knownPeople';
import { clubs, people } from '@/records/tables';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { CssLinearGradient } from '@/ui/kit/CssLinearGradient';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { whiteText } from '@/ui/theme/whiteText';

interface Props {
  club?: Club | null;
  text?: string;
  /** A CSS gradient. */
  gradient?: string;
  borderRadius?: number;
  excludeSelf?: boolean;
}

const COIN = 44;
const STEP = 35;

/**
 * A group's card for invitations. Shows the group's name, its owner, the user, and placeholder icons for people who may
 * still join.
 */
export const GroupPreviewShareCard = observer(function GroupPreviewShareCard({
  club,
  text,
  gradient,
  borderRadius,
  excludeSelf = false,
}: Props) {
  const { TextStyles } = useTheme().Theme;
  // Posts contain a shortened record of their group, without its owner.
  const ownerRef = club?.owner ?? clubs.of(club)?.owner;
  const owner = personOf(ownerRef);
  const unknown = !owner && typeof ownerRef === 'string' ? ownerRef : null;
  useEffect(() => {
    if (unknown) UserService.getUserById(unknown, null, null, (_error, user) => user && people.upsert(user));
  }, [unknown]);
  const clubId = ownerRef ? undefined : club?._id;
  useEffect(() => {
    if (clubId) ClubsService.getById(clubId, (_error, found) => found && clubs.upsert(found));
  }, [clubId]);
  const isOwn = !ownerRef || owner?._id === session.userId;
  const faces = [isOwn ? null : owner, excludeSelf ? null : session.user];
  // If the user owns the group, show them only once, in the owner's place.
  const shown = isOwn ? [faces[1]] : faces;
  const taken = excludeSelf || isOwn ? 1 : 2;
  return (
    <View style={[styles.shadow, { borderRadius }]}>
      <CssLinearGradient cssGradient={gradient} style={[styles.card, { borderRadius }]}>
        <View style={styles.content}>
          <Text numberOfLines={2} style={[TextStyles.h4, TextStyles.semiBold, styles.text]}>
            {text}
          </Text>
          <View style={styles.row}>
            {Array.from({ length: 3 - taken }, (_, at) => (
              <Image
                key={at}
                source={ZephrinImages.UserCoinAdd}
                alt=""
                style={[styles.coin, { left: (taken + at) * STEP, zIndex: -at }]}
              />
            ))}
            {shown.map((user, at) =>
              user ? (
                <View key={user._id} style={[styles.coin, { left: at * STEP, zIndex: 2 - at }]}>
                  <Avatar user={user} size={COIN} />
                </View>
              ) : null,
            )}
          </View>
        </View>
      </CssLinearGradient>
    </View>
  );
});

const styles = StyleSheet.create({
  shadow: {
    alignSelf: 'center',
    width: 280,
    height: 139,
    backgroundColor: DefaultColors.WHITE,
    boxShadow: [{ offsetX: 0, offsetY: 1, blurRadius: 16, color: 'rgba(0, 0, 0, 0.2)' }],
  },
  card: { flex: 1, overflow: 'hidden' },
  content: { flex: 1, padding: 24, justifyContent: 'space-between' },
  text: { ...whiteText, lineHeight: 22 },
  row: { maxWidth: 240, height: COIN },
  coin: { position: 'absolute', top: 0, width: COIN, height: COIN },
});
