import { useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { searchEvents } from '@/analytics/events/search';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { usePressGuard } from '@/core/pressGuard';
import type { Provider } from '@/core/Provider';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { Glyph } from '@/ui/icons/Glyph';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { ModalLink } from '@/ui/kit/modals/ModalLink';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { withModalBehavior } from '@/ui/kit/withModalBehavior';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { StreamingServiceHelper } from '../StreamingServiceHelper';

/** Tiles have the proportions of a movie poster. */
const { Movies: RATIO = 1.5 } = Constants.ITEM_IMAGE_SCALING;
const COLUMNS = 3;
const GAP = 8;
const PADDING = 24;
const MAX_WIDTH = 480;
const REFUSED = "We're experiencing issues at the moment. Please try again later.";

interface TileProps {
  provider: Provider;
  width: number;
  isSelected: boolean;
  onPress(): void;
}

function Tile({ provider, width, isSelected, onPress }: TileProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { title, logo, backgroundColor, tintColor } = provider;
  const height = width * RATIO;
  const toggle = usePressGuard(onPress);
  return (
    <TouchableButton
      role="checkbox"
      aria-label={title}
      aria-checked={isSelected}
      style={[styles.tile, { width, height, backgroundColor, borderColor: Colors.BLACK_20 }]}
      onPress={() => toggle()}
    >
      {/* Logos without a background color are white and would be invisible here. */}
      {logo && backgroundColor ? (
        <Image
          source={typeof logo === 'string' ? { uri: logo } : logo}
          alt=""
          resizeMode="contain"
          tintColor={tintColor}
          style={{ width: width - 20, height: height - 20 }}
        />
      ) : (
        <Text numberOfLines={3} style={[TextStyles.small, TextStyles.semiBold, styles.name]}>
          {title}
        </Text>
      )}
      {isSelected ? (
        <View style={[styles.chosen, { backgroundColor: Colors.GRAPE_80 }]}>
          <Glyph name="check" size={40} color={DefaultColors.WHITE} />
        </View>
      ) : null}
    </TouchableButton>
  );
}

function StreamingServiceSelectionScreen({ navigation, route }: ScreenProps<'StreamingServiceSelectionModal'>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const window = useWindowDimensions();
  const [providers] = useState(StreamingServiceHelper.getServices);
  const [selected, setSelected] = useState<string[]>(() => session.user.streamingServices ?? []);
  const origin = route.params?.origin ?? 'Unknown';
  const location = { Location: origin };

  useEffect(() => {
    track('Edit Streaming Services Loaded', { Location: origin });
  }, [origin]);

  const panel = Math.min(window.width - 2 * PADDING, MAX_WIDTH);
  const inside = panel - 2 * (PADDING + StyleSheet.hairlineWidth); // the card has a border
  const width = Math.floor((inside - (COLUMNS - 1) * GAP) / COLUMNS);

  function toggle(name: string) {
    const isSelected = selected.includes(name);
    if (isSelected) track('Streaming service Unselected', { ...location, service: name });
    else searchEvents.selectedStreamingService({ serviceName: name, origin });
    setSelected(isSelected ? selected.filter((one) => one !== name) : [...selected, name]);
  }

  const close = () => closeSelf({ navigation, route });
  function skip() {
    track('Edit Streaming Services Skipped', location);
    close();
  }
  function save() {
    track('Edit Streaming Services Completed', { ...location, Services: selected });
    UserService.updateStreamingServices(selected, (error) => {
      if (error) dialogs.alert('Whoops', REFUSED);
    });
    close();
  }

  const pink = { color: Colors.DRAGONFRUIT };

  return (
    <Layer ground={DefaultColors.PITCH_BLACK_85} contentStyle={styles.page}>
      <ModalCard style={[styles.panel, { width: panel }]}>
        <Text role="heading" allowFontScaling={false} style={[TextStyles.h4, styles.title]}>
          Choose your streaming services to get more tailored recommendations
        </Text>
        <ScrollView
          nestedScrollEnabled // with large text, the card scrolls too
          showsVerticalScrollIndicator={false}
          style={[styles.area, { maxHeight: width * RATIO * 2.5 }]}
          contentContainerStyle={styles.grid}
        >
          {providers.map((provider) => {
            const { watchAvailabilityKey: name } = provider;
            return name ? (
              <Tile
                key={name}
                provider={provider}
                width={width}
                isSelected={selected.includes(name)}
                onPress={() => toggle(name)}
              />
            ) : null;
          })}
        </ScrollView>
        <View style={styles.actions}>
          <ModalLink text="Maybe later" textStyle={pink} onPress={skip} />
          <ModalLink text="Done" textStyle={pink} onPress={save} />
        </View>
      </ModalCard>
    </Layer>
  );
}

export const StreamingServiceSelectionModal = withModalBehavior(StreamingServiceSelectionScreen);
export default StreamingServiceSelectionModal;

const styles = StyleSheet.create({
  page: { alignItems: 'center' },
  panel: { maxWidth: MAX_WIDTH, flexShrink: 1, gap: 0, padding: PADDING, paddingBottom: 12 },
  title: { marginBottom: 24, lineHeight: 22, textAlign: 'center' },
  area: { flexShrink: 1, alignSelf: 'stretch' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
  tile: { alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
  name: { paddingHorizontal: 6, textAlign: 'center' },
  chosen: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  // The negative margin compensates for the padding of the buttons, so that their text aligns with the tiles above.
  actions: { flexDirection: 'row', alignSelf: 'stretch', justifyContent: 'space-between', marginHorizontal: -24 },
});
