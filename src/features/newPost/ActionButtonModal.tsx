import { useEffect, useState } from 'react';
import { Animated, Image, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { overlays } from '@/nav/overlays';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Glyph } from '@/ui/icons/Glyph';
import { Layer } from '@/ui/kit/modals/Layer';
import { Outside } from '@/ui/kit/modals/Outside';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { addTopGround } from '@/ui/theme/barStyle';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { startPost } from './startPost';
import { useTurn } from './useTurn';

const { EVENTS, ROKU } = Constants;

export function ActionButtonModal() {
  const { TextStyles } = useTheme().Theme;
  const [visible, setVisible] = useState(false);
  const [value, turnTo] = useTurn();
  useEffect(() => (visible ? addTopGround('dark') : undefined), [visible]);

  useEffect(() => {
    const show = () => {
      EventEmitterManager.emit(null, ROKU.HIDE_OVERLAY_BUTTON);
      setVisible(true);
      turnTo(1);
    };
    const hide = () =>
      turnTo(0, () => {
        EventEmitterManager.emit(null, ROKU.SHOW_OVERLAY_BUTTON);
        setVisible(false);
      });
    const subscriptions = [
      EventEmitterManager.addListener(null, EVENTS.SHOW_ACTION_BUTTON_MODAL, show),
      EventEmitterManager.addListener(null, EVENTS.HIDE_ACTION_BUTTON_MODAL, hide),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [turnTo]);

  if (!visible) return null;
  const white = { color: DefaultColors.WHITE };
  const choice = (label: string, from: number, onPress: () => void, icon: React.ReactNode) => (
    <Animated.View
      style={{ transform: [{ translateY: value.interpolate({ inputRange: [0, 1], outputRange: [from, 52] }) }] }}
    >
      <TouchableButton aria-label={label} style={styles.choice} onPress={onPress}>
        <Text style={[TextStyles.h3, white]}>{label}</Text>
        <View style={styles.disc}>{icon}</View>
      </TouchableButton>
    </Animated.View>
  );

  return (
    <Layer label="New Post" ground="transparent" contentStyle={styles.screen} onClose={overlays.resetActionButton}>
      <Animated.View style={[styles.layer, { opacity: value }]}>
        <Outside style={StyleSheet.absoluteFill} onPress={overlays.resetActionButton} />
        <TouchableButton style={styles.cancel} onPress={overlays.resetActionButton}>
          <Text style={[TextStyles.h5, white]}>Cancel</Text>
        </TouchableButton>
        <View style={styles.rule} />
        <Text role="heading" style={[TextStyles.defaultWithSize(30), TextStyles.weightMedium, white]}>
          New Post
        </Text>
        {choice(
          'Ask',
          -17.16,
          startPost.ask,
          <Image source={ZephrinImages.TodayNavAsksActiveIcon} tintColor={DefaultColors.BLACK} style={styles.icon} />,
        )}
        {choice('List', -34.32, startPost.list, <Glyph name="list" size={20} line={2} color={DefaultColors.BLACK} />)}
      </Animated.View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  screen: { padding: 0 },
  layer: {
    flex: 1,
    alignItems: 'flex-end',
    paddingTop: Constants.STATUS_BAR_HEIGHT + 8,
    paddingHorizontal: 16,
    backgroundColor: 'rgba(0,0,0,0.8)',
  },
  cancel: { minHeight: 44, minWidth: 44, alignItems: 'flex-end', justifyContent: 'center' },
  rule: { width: 200, height: 1, marginTop: 8, marginBottom: 16, backgroundColor: DefaultColors.WHITE },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 8 },
  disc: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: DefaultColors.WHITE,
  },
  icon: { width: 24, height: 24 },
});
