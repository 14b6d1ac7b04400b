import type { ReactNode } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { useBack } from '@/nav/useBack';

interface Props extends Pick<ModalProps, 'animationType' | 'transparent' | 'aria-label'> {
  /** Called on Back or Escape. */
  onClose: () => void;
  children: ReactNode;
}

/**
 * A modal above all screens while it is mounted. Traps the focus and restores it afterwards. It covers toasts and option
 * sheets, so report errors with `overlays.simpleAlert`.
 */
export function ModalLayer({ onClose, transparent = true, children, ...modal }: Props) {
  // Phones report Back to `onRequestClose` below, browsers only to this hook.
  useBack(onClose, true, true);
  return (
    <Modal {...modal} visible transparent={transparent} statusBarTranslucent onRequestClose={onClose}>
      {children}
    </Modal>
  );
}
