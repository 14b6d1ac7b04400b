import { useEffect, useMemo, useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { tvEvents } from '@/analytics/events/tv';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { usePressGuard } from '@/core/pressGuard';
import type { Done, User } from '@/core/types';
import { closeSelf } from '@/nav/closeSelf';
import { popToTop } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { ownSettings } from '@/records/ownSettings';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { AboveKeyboard } from '@/ui/kit/AboveKeyboard';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { setUpFlow } from '../setUpFlow';
import { DEVICES, readDevices, writeDevices, type Device } from './devices';

const HEADER = NavigationHeaders.defaultHeader('');

function locationOf({ onboarding, fromSettings, fromModal, fromMessage }: NonNullable<Params>) {
  if (onboarding) return 'Onboarding';
  if (fromSettings) return 'Settings';
  if (fromModal) return 'Modal';
  return fromMessage ? 'InAppMessage' : 'Today';
}
type Params = ScreenProps<'TVStreamingSelection'>['route']['params'];

export function TVStreamingSelection({ navigation, route }: ScreenProps<'TVStreamingSelection'>) {
  const { onboarding = false, fromSettings = false } = route.params ?? {};
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const [before] = useState(() => readDevices(ownSettings.shown.streamingDevices));
  const [{ chosen, typed }, setDevices] = useState(before);
  const [isFocused, setFocused] = useState(false);
  const [leaving, setLeaving] = useState(false);
  const isChanged = chosen !== before.chosen || typed !== before.typed;
  const location = locationOf(route.params ?? {});

  useEffect(() => track('Loaded Streaming Devices Info', { Location: location }), [location]);

  /**
   * Saves the devices and leaves the page without waiting for the response. If the request fails, a toast tells the
   * user.
   */
  const saveAndLeave = usePressGuard((way: 'Back' | 'Next') => {
    if (way === 'Back') track('Tapped Back on Streaming Devices Info', { Location: location });
    else setLeaving(true);
    const streamingDevices = writeDevices(chosen, typed);
    // Without changes, Back doesn't save: the list may have changed on another device in the meantime.
    if (way === 'Next' || isChanged) {
      const send = (done: Done<User>) => UserService.updateUser({ streamingDevices }, done);
      ownSettings.change({ show: { streamingDevices }, send });
    }
    track('Tapped Next on Streaming Devices Info', { Location: location });
    tvEvents.trackTVSelections({ streamingDevices, origin: location });
    if (onboarding) return setUpFlow.navigateToPostSelectionScreen();
    if (fromSettings) closeSelf({ navigation, route });
    else popToTop();
  });
  useBack(() => (onboarding ? undefined : saveAndLeave('Back')));

  useHeaderOptions(
    useMemo(() => {
      const left = onboarding
        ? NavigationHeaders.initialHeader()
        : {
            ...NavigationHeaders.backHandler(() => saveAndLeave('Back')),
            ...NavigationHeaders.withoutSwipe(isChanged),
          };
      if (fromSettings) return { ...HEADER, ...left };
      const next = NavigationHeaders.mainAction('Next', () => saveAndLeave('Next'));
      return { ...HEADER, ...left, ...(leaving ? NavigationHeaders.rightLoader() : next) };
    }, [onboarding, fromSettings, leaving, isChanged, saveAndLeave]),
  );

  const toggle = (name: string) =>
    setDevices((now) => ({
      ...now,
      chosen: now.chosen.includes(name) ? now.chosen.filter((one) => one !== name) : [...now.chosen, name],
    }));

  return (
    <AboveKeyboard style={[styles.fill, { backgroundColor: Colors.WHITE }]}>
      <ScrollView
        automaticallyAdjustKeyboardInsets
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.page, { paddingBottom: bottom + 32 }]}
      >
        <Text role="heading" style={[TextStyles.h2, TextStyles.semiBold, styles.title]}>
          What streaming devices do you use?
        </Text>
        <Text style={[TextStyles.regular, styles.text]}>
          {'This will help us build a better TV experience for you.\n\nSelect your devices.'}
        </Text>
        {DEVICES.map(({ title, devices }) => (
          <View key={title} style={styles.section}>
            <Text role="heading" aria-level={2} style={[TextStyles.h6, TextStyles.semiBold]}>
              {title}
            </Text>
            <View style={styles.grid}>
              {devices.map((device) => (
                <DeviceTile
                  key={device.name}
                  device={device}
                  isChosen={chosen.includes(device.name)}
                  onPress={() => toggle(device.name)}
                />
              ))}
            </View>
          </View>
        ))}
        <View style={styles.section}>
          <Text role="heading" aria-level={2} style={[TextStyles.h6, TextStyles.semiBold]}>
            Device not listed?
          </Text>
          <TextInput
            aria-label="Name of your device"
            placeholder="Name of your device"
            placeholderTextColor={Colors.BLACK_50}
            maxLength={80}
            autoCorrect={false}
            returnKeyType="done"
            selectTextOnFocus
            value={typed}
            onChangeText={(text) => setDevices((now) => ({ ...now, typed: text }))}
            onFocus={() => setFocused(true)}
            onBlur={() => setFocused(false)}
            style={[TextStyles.h5, styles.input, { borderColor: isFocused ? Colors.BLACK : Colors.ITEM_SEPARATOR }]}
          />
        </View>
      </ScrollView>
    </AboveKeyboard>
  );
}
TVStreamingSelection.navigationOptions = HEADER;

export default TVStreamingSelection;

interface TileProps {
  device: Device;
  isChosen: boolean;
  onPress: () => void;
}

function DeviceTile({ device: { name, color, logo, width, height }, isChosen, onPress }: TileProps) {
  const { themeName, Colors } = useTheme().Theme;
  const { WHITE } = DefaultColors;
  const toggle = usePressGuard(onPress);
  const [ground, ink] =
    themeName === 'dark'
      ? isChosen
        ? [WHITE, color]
        : [DefaultColors.BUTTON_GREY, WHITE]
      : isChosen
        ? [color, WHITE]
        : [WHITE, color];
  return (
    <View style={styles.place}>
      <TouchableButton
        role="checkbox"
        aria-label={name}
        aria-checked={isChosen}
        style={[styles.tile, { backgroundColor: ground, borderColor: Colors.BLACK }]}
        onPress={() => toggle()}
      >
        <Image source={ZephrinImages[logo]} alt="" resizeMode="contain" tintColor={ink} style={{ width, height }} />
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { ...Columns.reading, padding: Constants.PAGE_SIDE, gap: 24 },
  title: { lineHeight: 30 },
  text: { lineHeight: 20 },
  section: { gap: 12 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -4, rowGap: 8 },
  place: { width: '33.333%', paddingHorizontal: 4 },
  tile: {
    height: 56,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  input: { height: 48, borderWidth: 1, borderRadius: 4, paddingHorizontal: 12, lineHeight: undefined },
});
