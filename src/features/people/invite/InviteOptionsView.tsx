import { ScrollView, StyleSheet, Text } from 'react-native';
import { sharingEvents } from '@/analytics/events/sharing';
import { push } from '@/nav/navigationRef';
import { PillButton } from '@/ui/kit/PillButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { invitationLink } from '../inviteByText';

/** Lets the sheet open before the scroll indicator of the share options flashes. */
const FLASH_DELAY_MS = 500;

export function InviteOptionsView({ origin }: { origin: string }) {
  const { TextStyles } = useTheme().Theme;
  const share = () => {
    sharingEvents.touchedShareInvite({ origin: `Invite | ${origin}` });
    const shareUrl = invitationLink();
    const message = `Join me on Korvanta and get personalized daily picks for TV, movies, books, podcasts, and more. You in?\n${shareUrl}`;
    push('RichShareModal', {
      origin,
      share: { title: 'Share invite link' },
      text: { message, subject: 'Join me on Korvanta', type: 'invite', shareUrl },
      optionsRef: (row) => void setTimeout(() => row?.flashScrollIndicators(), FLASH_DELAY_MS),
    });
  };
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text role="heading" aria-level={2} style={[TextStyles.h3, TextStyles.semiBold, styles.text]}>
        Invite friends to join Korvanta and find great content together.
      </Text>
      <PillButton text="Share invite link" onPress={share} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: {
    ...Columns.form,
    flexGrow: 1,
    justifyContent: 'center',
    padding: 24,
    gap: 32,
  },
  text: { textAlign: 'center', lineHeight: 28 },
});
