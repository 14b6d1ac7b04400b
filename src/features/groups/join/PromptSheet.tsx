import { useEffect, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { promptQueue } from '@/nav/promptQueue';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { ModalLink } from '@/ui/kit/modals/ModalLink';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  title: string;
  text?: string;
  action: string;
  onAction(): void;
  onLater(): void;
  /** Called on Back, on Escape and on a press outside the content. Without it, a press outside does nothing. */
  onClose?(): void;
  /** Displays a centered card instead of a bottom sheet. */
  isCard?: boolean;
  /** Content above the title. `children` are below the text. */
  top: ReactNode;
  children?: ReactNode;
  onLayout?(): void;
}

export function PromptSheet({ title, text, action, top, children, isCard = false, ...props }: Props) {
  const { Colors, Layout, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const ink = { color: Colors.BLACK };
  useEffect(() => promptQueue.hold(), []);
  const content = (
    <>
      {top}
      <Text role="heading" style={[TextStyles.h4, TextStyles.semiBold, styles.text, ink]}>
        {title}
      </Text>
      {text ? <Text style={[TextStyles.regular, styles.text, ink]}>{text}</Text> : null}
      {children}
      <ModalButton dark minWidth={180} text={action} onPress={props.onAction} />
      <ModalLink text="Maybe later" onPress={props.onLater} />
    </>
  );
  return (
    <Layer label={title} contentStyle={isCard ? null : styles.foot} onClose={props.onClose} onLayout={props.onLayout}>
      {isCard ? (
        <ModalCard style={styles.card}>{content}</ModalCard>
      ) : (
        <View style={[Layout.sheet, styles.sheet, { paddingBottom: 24 + bottom }]}>{content}</View>
      )}
    </Layer>
  );
}

const styles = StyleSheet.create({
  foot: { justifyContent: 'flex-end', padding: 0 },
  sheet: {
    ...Columns.reading,
    alignItems: 'center',
    gap: 16,
    padding: 24,
  },
  card: { maxWidth: 335, minHeight: 350, justifyContent: 'center', padding: 24 },
  text: { textAlign: 'center' },
});
