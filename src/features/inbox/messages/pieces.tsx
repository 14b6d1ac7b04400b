import { useState, type ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Triangle } from '@/ui/kit/Triangle';
import { useFailedPicture } from '@/ui/kit/useFailedPicture';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import type { RowSlots } from '../kinds/RowSlots';

interface Opens {
  open?: () => void;
}

export function RowLink({ text, open }: Opens & { text: string }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.linkPlace}>
      <TouchableButton role="link" hitSlop={{ top: 8, bottom: 12, left: 24, right: 10 }} onPress={open}>
        <Text
          allowFontScaling={false}
          style={[TextStyles.regular, TextStyles.semiBold, { color: Colors.PRIMARY_BLUE }]}
        >
          {text}
        </Text>
      </TouchableButton>
    </View>
  );
}

/** Reviews can have thousands of characters, and every message about a like quotes the review again. */
const MAX_LINES = 8;

export function Bubble({ children, open }: Opens & { children: ReactNode }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton activeOpacity={0.7} style={styles.bubble} onPress={open}>
      <Triangle color={Colors.INBOX_BUBBLE} style={styles.tail} />
      <View style={[styles.box, { backgroundColor: Colors.INBOX_BUBBLE }]}>
        <Text numberOfLines={MAX_LINES} style={[TextStyles.regular, { color: Colors.BLACK }]}>
          {children}
        </Text>
      </View>
    </TouchableButton>
  );
}

export function TitleCard({ image, title, subline, placeholder, open }: NonNullable<RowSlots['card']> & Opens) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { failed, setFailed } = useFailedPicture();
  return (
    <TouchableButton activeOpacity={0.7} style={styles.card} onPress={open}>
      {image && failed !== image ? (
        <ZephrinImage
          source={{ uri: image }}
          resizeMode="contain"
          style={styles.picture}
          onError={() => setFailed(image)}
        />
      ) : (
        <View style={[styles.picture, styles.missing]}>
          {placeholder ? (
            <View style={styles.placeholder}>{placeholder}</View>
          ) : (
            <Image source={ZephrinImages.KorvantaPlaceholder} alt="" resizeMode="contain" style={styles.picture} />
          )}
        </View>
      )}
      <View style={styles.words}>
        <Text
          allowFontScaling={false}
          numberOfLines={2}
          style={[TextStyles.h4, TextStyles.bold, { color: Colors.BLACK }]}
        >
          {title}
        </Text>
        {subline ? (
          <Text numberOfLines={1} style={[TextStyles.regular, { color: Colors.BLACK_50 }]}>
            {subline}
          </Text>
        ) : null}
      </View>
    </TouchableButton>
  );
}

interface ThanksProps {
  name?: string;
  isDone: boolean;
  /** Must call `done` when the request has ended. */
  onPress(done: () => void): void;
}

export function ThanksButton({ name, isDone, onPress }: ThanksProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [isBusy, setBusy] = useState(false);
  const color = isDone ? Colors.MEDIUM_GREY : Colors.PRIMARY_BLUE;
  const press = () => {
    setBusy(true);
    onPress(() => setBusy(false));
  };
  return (
    <TouchableButton
      aria-label={isDone ? 'Thanked!' : `Say thanks to ${name ?? 'them'}`}
      aria-busy={isBusy}
      disabled={isDone || isBusy}
      hitSlop={6}
      style={[styles.thanks, { borderColor: color }, isBusy && styles.busy]}
      onPress={press}
    >
      <Text allowFontScaling={false} style={[TextStyles.regular, TextStyles.bold, styles.thanksText, { color }]}>
        {isDone ? 'Thanked!' : 'Say thanks'}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  linkPlace: { width: 200, alignSelf: 'flex-end', alignItems: 'flex-end', paddingRight: 10, marginTop: 4 },
  bubble: { marginTop: 16 },
  tail: { position: 'absolute', top: -12, left: 5, transform: [{ rotate: '90deg' }] },
  box: { padding: 16, borderRadius: 10 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 16, marginBottom: 16 },
  picture: { width: 60, height: 60 },
  missing: { alignItems: 'center', justifyContent: 'center', backgroundColor: DefaultColors.BLACK },
  placeholder: { width: 40, height: 40 },
  words: { flex: 1, gap: 2 },
  thanks: { width: 100, alignSelf: 'flex-end', borderWidth: 1, borderRadius: 10, alignItems: 'center' },
  thanksText: { lineHeight: 32 },
  busy: { opacity: 0.5 },
});
