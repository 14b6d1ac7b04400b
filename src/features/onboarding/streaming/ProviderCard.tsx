import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { usePressGuard } from '@/core/pressGuard';
import type { Provider } from '@/core/Provider';
import { CheckIcon } from '@/ui/icons/CheckIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { choices } from '../choices';

export const ProviderCard = observer(function ProviderCard({ provider }: { provider: Provider }) {
  const { Colors } = useTheme().Theme;
  const { watchAvailabilityKey: key = '', title = key, card } = provider;
  const isChosen = choices.selectedStreamingServices.includes(key);
  const toggle = usePressGuard(() => choices.onStreamingServiceSelect(key));
  return (
    <View style={styles.place}>
      <TouchableButton
        role="checkbox"
        aria-label={title}
        aria-checked={isChosen}
        style={[
          styles.card,
          isChosen
            ? { borderColor: Colors.PRIMARY_BLUE, borderWidth: 3 }
            : { borderColor: Colors.ITEM_OUTLINE, borderWidth: 1 },
        ]}
        onPress={() => toggle()}
      >
        <ZephrinImage
          source={typeof card === 'string' ? { uri: card } : card}
          alt=""
          resizeMode="cover"
          style={styles.picture}
        />
      </TouchableButton>
      {isChosen ? (
        <View style={[styles.badge, { backgroundColor: Colors.PRIMARY_BLUE }]}>
          <CheckIcon size={9} fill={DefaultColors.WHITE} />
        </View>
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  place: { width: '33.333%', paddingHorizontal: 8 },
  card: { width: '100%', aspectRatio: 1 / 0.59, borderRadius: 8, overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  badge: {
    position: 'absolute',
    top: -6,
    right: 2,
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
