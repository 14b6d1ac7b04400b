import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { nameOf } from '@/core/nameOf';
import type { User } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { Avatar } from '@/ui/kit/Avatar';
import { DefaultColors } from '@/ui/theme/palettes';
import type { Participant } from '../../store/People';

interface Props {
  participant: Participant;
  size: number;
  onPress?(): void;
}

/**
 * A profile picture with a ring that lights up while the person speaks. A separate observer, so that only the ring
 * re-renders.
 */
export const VoiceRing = observer(function VoiceRing({ participant, size, onPress }: Props) {
  const { current, people } = useStores().liveEventStore;
  const { user, role } = participant;
  const speaks = role !== 'member' && !!people.activeSpeakersMap.get(user?._id ?? '');
  const green = current.club?.category === 'Screenplay' ? DefaultColors['32D74B'] : DefaultColors.EVENT_GREEN;
  const side = size + 8;
  return (
    <View
      role={speaks ? 'img' : undefined}
      aria-label={speaks ? `${nameOf(user, 'Somebody')} is talking` : undefined}
      style={[styles.ring, { width: side, height: side, borderRadius: side / 2 }, speaks && { borderColor: green }]}
    >
      <Avatar user={user as User} size={size} onPress={onPress} />
    </View>
  );
});

const styles = StyleSheet.create({
  ring: { borderWidth: 4, borderColor: 'transparent', alignItems: 'center', justifyContent: 'center' },
});
