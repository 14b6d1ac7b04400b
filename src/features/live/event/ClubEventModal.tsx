import { useEffect } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { useStable } from '@/core/useStable';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { ModalLink } from '@/ui/kit/modals/ModalLink';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { ListCard } from './ListCard';
import { useEventList } from './useEventList';

/**
 * Tells the user that an event has ended or was canceled. Can also offer the list that the server creates from the
 * event's items.
 */
export function ClubEventModal({ navigation, route }: ScreenProps<'ClubEventModal'>) {
  const { title = 'Thanks', description = 'Looks good', list: given, clubEvent, ...rest } = route.params ?? {};
  const { ctaButton = 'Do it!', dismissButton = 'Maybe later', image, ctaAction, dismissAction } = rest;
  const { Colors, TextStyles } = useTheme().Theme;
  const { list, hasFailed } = useEventList(given, clubEvent);
  const isWaiting = !!given && !list && !hasFailed;

  const seen = useStable(() => rest.viewedAction?.());
  useEffect(seen, [seen]);
  const close = (act?: () => void) => {
    closeSelf({ navigation, route });
    act?.();
  };
  const dismiss = () => close(dismissAction);
  // If the list couldn't be loaded, the main button takes over the label and action of the link below it.
  const [label, act] = hasFailed
    ? [dismissButton, dismiss]
    : [ctaButton, () => close(() => ctaAction?.((list ?? {}) as Parameters<typeof ctaAction>[0]))];

  return (
    <Layer label={title} ground={DefaultColors.BLACK_70} onClose={() => close()}>
      <ModalCard style={styles.card} onPress={() => close()}>
        {image && !given ? (
          <Image source={image} alt="" resizeMode="contain" style={styles.picture} />
        ) : (
          <View style={styles.gap} />
        )}
        <Text role="heading" style={[TextStyles.h1_5, TextStyles.bold, styles.title]}>
          {title}
        </Text>
        <Text style={[TextStyles.h5, styles.text]}>{description}</Text>
        {given ? <ListCard list={list} hasFailed={hasFailed} /> : null}
        <TouchableButton
          // With `disabled`, a tap would reach the card, which closes the dialog.
          aria-disabled={isWaiting}
          style={[styles.button, { backgroundColor: Colors.BLACK }, isWaiting && styles.waiting]}
          onPress={() => isWaiting || act()}
        >
          <Text style={[TextStyles.h5, TextStyles.bold, { color: Colors.WHITE }]}>{label}</Text>
        </TouchableButton>
        {hasFailed ? null : <ModalLink text={dismissButton} onPress={dismiss} />}
      </ModalCard>
    </Layer>
  );
}

export default Object.assign(ClubEventModal, { navigationOptions: { headerShown: false } });

const styles = StyleSheet.create({
  card: { maxWidth: 335, minHeight: 374, justifyContent: 'center', paddingVertical: 16 },
  picture: { width: '80%', height: 134 },
  gap: { height: 24 },
  title: { lineHeight: 30, textAlign: 'center', paddingHorizontal: 16 },
  text: { width: 271, lineHeight: 22, textAlign: 'center' },
  button: { width: 215, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
  waiting: { opacity: 0.4 },
});
