import { useEffect, type ReactNode } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';
import { promptQueue } from '@/nav/promptQueue';
import { useBack } from '@/nav/useBack';
import { addTopGround } from '@/ui/theme/barStyle';

interface Props extends Pick<ModalProps, 'animationType' | 'transparent' | 'aria-label'> {
  /** Called on Back, on Escape and, unless `staysOnLink` is set, when a link opens a page. */
  onClose: () => void;
  /**
   * Keeps the modal open when a link opens a page behind it. Set this while the modal contains unsent text or must be
   * answered.
   */
  staysOnLink?: boolean;
  children: ReactNode;
}

/**
 * A modal that covers all screens while it is mounted. Traps the focus and restores it afterward. It also covers toasts
 * and option sheets, so report errors with `overlays.simpleAlert`.
 */
export function ModalLayer({ onClose, staysOnLink = false, transparent = true, children, ...modal }: Props) {
  // Phones report Back to `onRequestClose` below, browsers only to this hook.
  useBack(onClose, true, true);
  useEffect(() => promptQueue.hold(), []);
  // An opaque modal replaces whatever was behind the status bar, such as a picture that needed light text.
  useEffect(() => (transparent ? undefined : addTopGround()), [transparent]);
  const leave = useStable(() => {
    if (!staysOnLink) onClose();
  });
  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, EVENTS.LINK_OPENED, leave);
    return () => subscription.remove();
  }, [leave]);
  return (
    <Modal {...modal} visible transparent={transparent} statusBarTranslucent onRequestClose={onClose}>
      {children}
    </Modal>
  );
}
