import type { ReactNode } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { useBack } from '@/nav/useBack';

interface Props extends Pick<ModalProps, 'animationType' | 'transparent' | 'aria-label'> {
  /** Back or Escape was pressed. */
  onClose: () => void;
  children: ReactNode;
}

/** A layer over every screen while it is drawn. It keeps the focus to itself and gives it back. */
export function ModalLayer({ onClose, transparent = true, children, ...modal }: Props) {
  // A phone's own Back reaches the modal; a browser's comes this way.
  useBack(onClose);
  return (
    <Modal {...modal} visible transparent={transparent} statusBarTranslucent onRequestClose={onClose}>
      {children}
    </Modal>
  );
}
