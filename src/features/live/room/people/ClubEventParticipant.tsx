import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { StarIcon } from '@/ui/icons/StarIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import type { Participant } from '../../store/People';
import { nameOf } from './nameOf';
import { VoiceRing } from './VoiceRing';

interface Props {
  participant: Participant;
  size: number;
  isFeatured: boolean;
  onPress(): void;
  style?: StyleProp<ViewStyle>;
}

const ROLES: Record<string, string> = { host: 'Host', speaker: 'Speaker' };

export function ClubEventParticipant({ participant, size, isFeatured, onPress, style }: Props) {
  const { TextStyles } = useTheme().Theme;
  const { role = '' } = participant;
  const name = nameOf(participant);
  const word = ROLES[role];
  const hasStar = role === 'host' || isFeatured;
  return (
    <TouchableButton
      aria-label={[name, word].filter(Boolean).join(', ')}
      style={[styles.tile, style]}
      onPress={onPress}
    >
      <VoiceRing participant={participant} size={size} />
      <Text numberOfLines={1} style={[TextStyles.small, styles.name]}>
        {name}
      </Text>
      <View style={styles.role}>
        {hasStar ? <StarIcon size={10} color={DefaultColors.WHITE} /> : null}
        {word ? (
          <Text numberOfLines={1} style={[TextStyles.mSmall, styles.white]}>
            {word}
          </Text>
        ) : null}
      </View>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', paddingBottom: 12 },
  name: { color: DefaultColors.WHITE, maxWidth: 78, marginTop: 4, lineHeight: 16 },
  role: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  white: { color: DefaultColors.WHITE, lineHeight: 14 },
});
