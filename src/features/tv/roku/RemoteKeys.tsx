import { StyleSheet, Text, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';
import { Device } from '@/core/Device';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { RokuService } from '../RokuService';
import { type RemoteGlyph, RemoteSign } from './glyphs';

export const REMOTE_COLOR = '#6C3C97';
const ROUND = 12;

interface KeyProps {
  label: string;
  signs: RemoteGlyph[];
  size?: number;
  style: StyleProp<ViewStyle>;
  onPress(): void;
}

const Key = ({ label, signs, size = 34, style, onPress }: KeyProps) => (
  <TouchableButton aria-label={label} style={[styles.key, style]} onPress={onPress}>
    {signs.map((sign) => (
      <RemoteSign key={sign} name={sign} size={size} />
    ))}
  </TouchableButton>
);

export function RemoteKeys() {
  const { TextStyles } = useTheme().Theme;
  const window = useWindowDimensions();
  // Limit the size in wide or short windows, so that all buttons are visible.
  const width = Math.min(window.width, 390, window.height * 0.58);
  const isSmall = Device.isSmallerScreen();
  const gap = isSmall ? 36 : 48;
  const side = width / 5 + ((width / 5) % 4);

  const framed = [styles.framed, { width: width / 3, height: width / 3 / 2.2 }];
  const arrow = { width: side, height: side, backgroundColor: REMOTE_COLOR };
  const small = [styles.framed, { width: width / 7.5, height: (width / 7.5) * 1.2 }];
  const wide = [styles.framed, { width: width / 3, height: (width / 7.5) * 1.2 }];

  return (
    <View style={{ width, paddingVertical: gap, paddingHorizontal: isSmall ? 16 : 32 }}>
      <View style={[styles.row, { marginBottom: gap }]}>
        <Key label="Back" signs={['back']} style={framed} onPress={RokuService.pressBack} />
        <Key label="Home" signs={['home']} style={framed} onPress={RokuService.pressHome} />
      </View>
      <View style={styles.pad}>
        <Key label="Up" signs={['up']} style={[arrow, styles.up]} onPress={RokuService.pressUp} />
        <View style={styles.middle}>
          <Key label="Left" signs={['left']} style={[arrow, styles.left]} onPress={RokuService.pressLeft} />
          <TouchableButton aria-label="OK" style={[styles.key, arrow]} onPress={RokuService.pressOK}>
            <View style={[styles.key, styles.ring, { width: side, height: side, borderRadius: side / 2 }]}>
              <Text allowFontScaling={false} style={[TextStyles.h2, TextStyles.weightBold, styles.ok]}>
                OK
              </Text>
            </View>
          </TouchableButton>
          <Key label="Right" signs={['right']} style={[arrow, styles.right]} onPress={RokuService.pressRight} />
        </View>
        <Key label="Down" signs={['down']} style={[arrow, styles.down]} onPress={RokuService.pressDown} />
      </View>
      <View style={[styles.row, { marginTop: gap }]}>
        <Key label="Backspace" signs={['undo']} style={framed} onPress={RokuService.pressBackspace} />
        <Key label="Info" signs={['star']} style={framed} onPress={RokuService.pressInfo} />
      </View>
      <View style={[styles.row, { marginTop: isSmall ? 24 : 36 }]}>
        <Key label="Rewind" signs={['rewind']} size={24} style={small} onPress={RokuService.pressReverse} />
        <Key label="Play and pause" signs={['play', 'pause']} size={24} style={wide} onPress={RokuService.pressPlay} />
        <Key label="Forward" signs={['forward']} size={24} style={small} onPress={RokuService.pressForward} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  pad: { alignItems: 'center' },
  middle: { flexDirection: 'row' },
  key: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  framed: { borderRadius: ROUND, borderWidth: 2, borderColor: DefaultColors.WHITE },
  ring: { borderWidth: 4, borderColor: DefaultColors.BLACK_30 },
  ok: { color: DefaultColors.WHITE },
  up: { borderTopLeftRadius: ROUND, borderTopRightRadius: ROUND },
  left: { borderTopLeftRadius: ROUND, borderBottomLeftRadius: ROUND },
  right: { borderTopRightRadius: ROUND, borderBottomRightRadius: ROUND },
  down: { borderBottomLeftRadius: ROUND, borderBottomRightRadius: ROUND },
});
