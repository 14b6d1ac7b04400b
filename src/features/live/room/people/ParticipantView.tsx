import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import type { SpeakingRequest } from '@/api/pushes';
import { DOUBLE_TAP_MS, pressGuard, usePressGuard } from '@/core/pressGuard';
import type { User } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Glyph } from '@/ui/icons/Glyph';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import type { Participant } from '../../store/People';
import { nameOf } from './nameOf';
import { openProfile, showOptions } from './participantMenu';
import { VoiceRing } from './VoiceRing';

interface Props {
  participant: Participant | SpeakingRequest;
  speakingRequest?: SpeakingRequest;
  avatarSize: number;
  style?: StyleProp<ViewStyle>;
}

/** Shared by all rows, because the next request moves up once one is answered. */
const answer = pressGuard((send: () => void) => send(), DOUBLE_TAP_MS);

/** A row in the hosts' list of people, with buttons to accept a request to speak or to mute a speaker. */
export const ParticipantView = observer(function ParticipantView(props: Props) {
  const { participant, speakingRequest, avatarSize, style } = props;
  const { current, people, stage } = useStores().liveEventStore;
  const { TextStyles } = useTheme().Theme;
  const { role } = participant;
  const user = participant.user as User;
  const name = nameOf(participant);
  const isMuted = people.activeSpeakersMuted.get(user._id) ?? true;
  const accept = usePressGuard(() => stage.acceptSpeakerRequest(speakingRequest!));
  const mute = usePressGuard(() => stage.muteSpeaker(user, !isMuted));
  const white = [TextStyles.regular, styles.white];

  const controls = () => {
    if (speakingRequest)
      return (
        <>
          <TouchableButton aria-label={`Accept ${name}`} style={styles.accept} onPress={() => answer(accept)}>
            <Text style={[TextStyles.regular, TextStyles.weightMedium, styles.black]}>Accept</Text>
          </TouchableButton>
          <TouchableButton
            aria-label={`Decline ${name}`}
            hitSlop={6}
            style={styles.decline}
            onPress={() => answer(() => stage.declineSpeakerRequest(speakingRequest))}
          >
            <Glyph name="close" size={14} color={DefaultColors.BLACK} />
          </TouchableButton>
        </>
      );
    if (role === 'host') return null;
    return (
      <>
        {role === 'speaker' ? (
          <TouchableButton
            aria-label={`${isMuted ? 'Unmute' : 'Mute'} ${name}`}
            hitSlop={10}
            style={styles.mute}
            onPress={() => mute()}
          >
            <Text style={white}>{isMuted ? 'Unmute' : 'Mute'}</Text>
          </TouchableButton>
        ) : null}
        <TouchableButton
          aria-label={`Options for ${name}`}
          hitSlop={10}
          onPress={() => showOptions({ current, stage }, user, role)}
        >
          <Image
            source={ZephrinImages.OverflowMenuIcon}
            alt=""
            tintColor={DefaultColors.WHITE}
            resizeMode="contain"
            style={styles.more}
          />
        </TouchableButton>
      </>
    );
  };

  return (
    <View role="group" aria-label={name} style={[styles.row, style]}>
      <View>
        <VoiceRing participant={participant} size={avatarSize} onPress={() => openProfile(current, user._id)} />
        {speakingRequest ? <Text style={[TextStyles.h3, styles.hand]}>✋</Text> : null}
      </View>
      <View style={styles.words}>
        <Text numberOfLines={1} style={white}>
          {name}
        </Text>
        {speakingRequest ? <Text style={[TextStyles.small, styles.white]}>Requesting to Speak</Text> : null}
      </View>
      {controls()}
    </View>
  );
});

const { BLACK, WHITE } = DefaultColors;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: DefaultColors.WHITE_15,
  },
  hand: { position: 'absolute', top: 8, alignSelf: 'center', pointerEvents: 'none' },
  words: { flex: 1, gap: 2 },
  white: { color: WHITE, lineHeight: 18 },
  black: { color: BLACK },
  accept: {
    height: 32,
    paddingHorizontal: 16,
    borderRadius: 16,
    justifyContent: 'center',
    backgroundColor: WHITE,
  },
  decline: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: WHITE,
  },
  mute: { minHeight: 32, justifyContent: 'center' },
  more: { width: 30, height: 30 },
});
