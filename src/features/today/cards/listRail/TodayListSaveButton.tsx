import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { ZephrinLottieConfig } from '@/ui/art/ZephrinLottieConfig';
import { ZephrinLottieView } from '@/ui/art/ZephrinLottieView';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchArea } from '@/ui/kit/touchArea';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { useSavedLook } from '../rail/useSavedLook';
import type { Kind } from './isTaken';

interface Props {
  kind: Kind;
  /** Whether the user already has the card's list or items. */
  acted: boolean;
  onPress(): void;
}

const CAPTIONS: Record<Kind, [offered: string, taken: string]> = {
  spark: ['Create\nList', 'View\nList'],
  saves: ['Save\nItems', 'View\nItems'],
  bundle: ['Create\nList', 'View\nList'],
  regular: ['Save\nList', 'View\nList'],
};

export function TodayListSaveButton({ kind, acted, onPress }: Props) {
  const { TextStyles } = useTheme().Theme;
  const animation = useSavedLook(acted);
  const caption = CAPTIONS[kind][acted ? 1 : 0];
  return (
    <View style={styles.slot}>
      <TouchableButton
        aria-label={caption.replace('\n', ' ')}
        activeOpacity={Constants.ITEM_ACTION_OPACITY}
        style={[styles.button, touchArea(4, 12)]}
        onPress={onPress}
      >
        <ZephrinLottieView ref={animation} source={ZephrinLottieConfig.ColorfulSave} style={styles.icon} />
        <Text allowFontScaling={false} style={[TextStyles.small, styles.caption]}>
          {caption}
        </Text>
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { width: 44, marginBottom: 10, alignItems: 'center' },
  button: { alignItems: 'center' },
  icon: { width: 40, height: 40 },
  caption: { marginTop: -5, lineHeight: 14, textAlign: 'center', color: DefaultColors.WHITE },
});
