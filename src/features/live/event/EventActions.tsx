import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { recordOf } from '@/core/refs';
import type { ClubEvent } from '@/core/types';
import { addToCalendar } from '@/features/groups/eventActions';
import { groupSharing } from '@/features/sharing/groupSharing';
import { openSystemSheet } from '@/features/sharing/systemSheet';
import { copyText } from '@/nav/copyText';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { isOver } from '../store/doors';

const INVITATION = '👋  Come to this live event with me!';
const PAST = '👋  Check out this live event!';
const ICON = 30;

/**
 * Returns a link to the event. Nonmembers can't open events in a private group, so they get an invitation to the group
 * instead.
 */
async function linkTo({ _id, club }: ClubEvent) {
  const group = recordOf(club);
  if (group?.isPrivate) return (await groupSharing.inviteText(group)).shareUrl;
  return Constants.EVENT_INVITE_URL.replace(':eventId', encodeURIComponent(_id));
}

export function EventActions({ event, inTray }: { event: ClubEvent; inTray: boolean }) {
  const { Colors } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const copy = async () => copyText(await linkTo(event), 'Your link can now be pasted');
  const share = async () => {
    const subject = isOver(event) ? PAST : INVITATION;
    openSystemSheet({ message: `${subject}\n${await linkTo(event)}`, subject });
  };
  const look = { borderColor: Colors.BLACK_20, backgroundColor: Colors.WHITE, paddingBottom: bottom + 12 };
  return (
    <View style={[styles.foot, look]}>
      <View style={styles.row}>
        {inTray ? (
          <ActionButton text="Add to Cal" icon={ZephrinImages.AddToCalendarIcon} onPress={() => addToCalendar(event)} />
        ) : null}
        <ActionButton text="Copy Link" icon={ZephrinImages.InviteLinkIcon} onPress={() => void copy()} />
        <ActionButton text="Share" icon={ZephrinImages.ShareIcon} onPress={() => void share()} />
      </View>
    </View>
  );
}

function ActionButton({ text, icon, onPress }: { text: string; icon: ImageSourcePropType; onPress(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton style={styles.action} onPress={onPress}>
      <View style={[styles.circle, { backgroundColor: Colors.BLACK }]}>
        <Image source={icon} alt="" resizeMode="contain" tintColor={Colors.WHITE} style={styles.icon} />
      </View>
      <Text style={TextStyles.small}>{text}</Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  foot: { paddingTop: 12, borderTopWidth: 1 },
  row: { ...Columns.reading, flexDirection: 'row', justifyContent: 'space-evenly' },
  action: { alignItems: 'center', gap: 8, minWidth: 80 },
  circle: { width: 53, height: 53, borderRadius: 27, alignItems: 'center', justifyContent: 'center' },
  icon: { width: ICON, height: ICON },
});
