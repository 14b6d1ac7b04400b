import { StyleSheet, Text } from 'react-native';
import { EVENTS } from '@/core/constants/appEvents';
import type { EditUsernameRequest } from '@/core/events';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { useAsked } from '@/ui/kit/useAsked';
import { useTheme } from '@/ui/theme/useTheme';
import { EditButton } from './components/EditButton';

const readRequest = ([request]: [EditUsernameRequest]) => request;

/** Asks for confirmation, because a username can be changed only once. */
export function EditUsernameModal() {
  const [request, hide] = useAsked(EVENTS.SHOW_EDIT_USERNAME_MODAL, readRequest);
  const { TextStyles } = useTheme().Theme;
  if (!request) return null;
  const confirm = () => {
    hide();
    request.confirmAction();
  };
  return (
    <Layer isBlurred onClose={hide}>
      <ModalCard style={styles.card}>
        <Text style={[TextStyles.h5_5, styles.text]}>
          You can only change your username <Text style={TextStyles.bold}>once</Text>. Do you want to change your
          username?
        </Text>
        <EditButton text="Yes" style={styles.yes} onPress={confirm} />
        <EditButton textOnly text="Cancel" onPress={hide} />
      </ModalCard>
    </Layer>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 24, paddingVertical: 28 },
  text: { lineHeight: 24, textAlign: 'center', marginBottom: 8 },
  yes: { width: 240 },
});
