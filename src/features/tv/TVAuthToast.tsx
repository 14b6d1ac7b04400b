import { useEffect, useState } from 'react';
import { Image, LayoutAnimation, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Television } from '@/core/events';
import { useStable } from '@/core/useStable';
import { processState } from '@/session/processState';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { linkTelevision } from './linkTelevision';

const DISPLAY_MS = 4000;
const { easeIn, easeOut } = LayoutAnimation.Types;
const { opacity: property } = LayoutAnimation.Properties;
const FADE = {
  duration: 500,
  create: { type: easeIn, property },
  update: { type: easeOut, property },
  delete: { type: easeOut, property },
};

/** Asks whether to link a television that has been found, and shows a toast once it is linked. */
export function TVAuthToast() {
  const { Colors, TextStyles } = useTheme().Theme;
  const [linked, setLinked] = useState<Television | null>(null);
  const show = useStable((television: Television | null) => {
    if (!!television !== !!linked) LayoutAnimation.configureNext(FADE);
    setLinked(television);
  });

  useEffect(() => {
    const timers = new Set<ReturnType<typeof setTimeout>>();
    const tell = (television: Television) => {
      show(television);
      timers.add(setTimeout(show, DISPLAY_MS, null));
    };
    const offer = (television: Television) => linkTelevision(television, tell);
    if (processState.connectedTV) offer(processState.connectedTV);
    const subscription = EventEmitterManager.addListener(null, Constants.TV_EVENTS.FOUND_TV, ([found]) => offer(found));
    return () => {
      subscription.remove();
      timers.forEach(clearTimeout);
    };
  }, [show]);

  const text = [TextStyles.h5, TextStyles.semiBold, styles.text];
  return (
    <View role="status" aria-live="polite" style={styles.place}>
      {linked ? (
        <TouchableButton
          style={[styles.card, { backgroundColor: Colors.WHITE, borderColor: Colors.ITEM_OUTLINE }]}
          onPress={() => show(null)}
        >
          <View style={styles.texts}>
            <Text style={text}>You are signed in on</Text>
            <Text style={text}>{`'${linked.deviceName ?? ''}'`}</Text>
          </View>
          <View style={[styles.close, { backgroundColor: Colors.GREY }]}>
            <Image source={ZephrinImages.CloseIcon} alt="" tintColor={Colors.BLACK} style={styles.cross} />
          </View>
        </TouchableButton>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    top: Constants.STATUS_BAR_HEIGHT + (Device.isAndroid() ? 4 : 0),
    left: 0,
    right: 0,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  card: {
    width: '90%',
    maxWidth: 480,
    flexDirection: 'row',
    alignItems: 'center',
    padding: 16,
    borderRadius: 8,
    borderWidth: StyleSheet.hairlineWidth,
    shadowColor: DefaultColors.BLACK_50,
    shadowOpacity: 0.4,
    shadowRadius: 5,
    shadowOffset: { width: 1, height: 5 },
    elevation: 8,
  },
  texts: { flex: 1 },
  text: { lineHeight: 20 },
  close: { width: 25, height: 25, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  cross: { width: 25, height: 25 },
});
