import { overlays } from '@/nav/overlays';

interface Texts {
  message: string;
  subject: string;
}

/** Opens the system's share sheet. `done` hears whether something was shared, and nothing when the sheet failed. */
export const openSystemSheet = ({ message, subject }: Texts, done?: (shared?: boolean) => void) =>
  overlays.showShareActionSheet(
    { message, subject },
    () => {
      overlays.simpleAlert('Oops!', 'Sharing does not work on this device.');
      done?.();
    },
    done,
  );
