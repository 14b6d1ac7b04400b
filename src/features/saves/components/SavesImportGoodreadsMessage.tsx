import { Image, StyleSheet, Text, View } from 'react-native';
import { onboardingEvents } from '@/analytics/events/onboarding';
import { usePressGuard } from '@/core/pressGuard';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { CloseXIcon } from '@/ui/icons/CloseXIcon';
import { Button } from '@/ui/kit/Button';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { openGoodReadsImport } from '../importBooks';

interface Props {
  onDismiss?(): void;
  /** The page that displays the message. Set at most one of these flags: each page has its own layout. */
  isSettings?: boolean;
  isMyStuff?: boolean;
  isProfile?: boolean;
}

const LIBRARY = 'Import your Goodreads Library';

export function SavesImportGoodreadsMessage({ onDismiss, isSettings, isMyStuff, isProfile }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const origin = isSettings ? 'Settings' : isMyStuff ? 'My Stuff' : isProfile ? 'Profile' : 'Unknown';
  const start = usePressGuard(() => openGoodReadsImport(origin));
  const close = (size: number, opacity = 1) => (
    <TouchableButton
      aria-label="Close"
      hitSlop={14}
      style={[styles.close, { opacity }]}
      onPress={() => {
        onboardingEvents.dismissedImportGoodreadsFlow({ origin });
        ignoreSecondTap();
        onDismiss?.();
      }}
    >
      <CloseXIcon size={size} fill={Colors.BLACK} />
    </TouchableButton>
  );
  const ground = { backgroundColor: Colors.GOOD_READS };
  const link = [TextStyles.semiBold, styles.link, { color: Colors.PERSIMMON }];

  if (isProfile) {
    return (
      <View role="region" aria-label={LIBRARY} style={[styles.inline, ground]}>
        <TouchableButton role="link" style={styles.beside} onPress={start}>
          <Text style={[TextStyles.regular, styles.text]}>
            <Text style={link}>{LIBRARY}</Text> and get complete stats on what you love to read.
          </Text>
        </TouchableButton>
        {close(14, 0.5)}
      </View>
    );
  }
  if (isSettings) {
    return (
      <View role="region" aria-label={LIBRARY} style={[styles.inline, ground]}>
        <Text style={[TextStyles.h5, TextStyles.semiBold]}>{LIBRARY}</Text>
        <Text style={[TextStyles.regular, styles.text]}>
          Import your books for a seamless reading and reviewing experience!
        </Text>
        <TouchableButton role="link" hitSlop={12} onPress={start}>
          <Text style={[TextStyles.regular, link]}>Import your Library</Text>
        </TouchableButton>
      </View>
    );
  }
  const words = (
    <TouchableButton role="link" style={styles.words} onPress={start}>
      <Text style={[TextStyles.h4, TextStyles.semiBold]}>All your books in one place</Text>
      <Text style={[TextStyles.h6, styles.text]}>
        Import your <Text style={TextStyles.semiBold}>Goodreads</Text> Library for a seamless reading and reviewing
        experience!{' '}
      </Text>
    </TouchableButton>
  );
  return (
    <View
      role="region"
      aria-label="All your books in one place"
      style={[styles.panel, ground, isMyStuff && styles.setIn]}
    >
      {isMyStuff ? (
        <View style={styles.row}>
          <Image source={ZephrinImages.GoodReadsImport} alt="" resizeMode="contain" style={styles.icon} />
          {words}
        </View>
      ) : (
        <>
          <Image source={ZephrinImages.GoodReadsImport} alt="" resizeMode="contain" style={styles.picture} />
          {words}
        </>
      )}
      <View style={styles.button}>
        <Button
          text={isMyStuff ? LIBRARY : 'Import your Library'}
          backgroundStyle={isMyStuff ? styles.plain : [styles.pill, { backgroundColor: Colors.PERSIMMON }]}
          textStyle={[TextStyles.h5_5, TextStyles.semiBold, isMyStuff ? link : { color: DefaultColors.WHITE }]}
          onPress={start}
        />
      </View>
      {close(isMyStuff ? 18 : 20)}
    </View>
  );
}

const styles = StyleSheet.create({
  inline: { gap: 8, borderRadius: 8, padding: 16 },
  beside: { paddingRight: 28 },
  panel: { gap: 12, padding: 20 },
  setIn: { margin: 20, borderRadius: 8 },
  row: { flexDirection: 'row', gap: 12 },
  words: { flexShrink: 1, gap: 8, paddingRight: 24 },
  text: { lineHeight: 21 },
  link: { textDecorationLine: 'underline' },
  icon: { width: 20, height: 20 },
  picture: { width: 200, height: 110, alignSelf: 'center' },
  button: { alignSelf: 'flex-end' },
  plain: { backgroundColor: 'transparent' },
  pill: { borderRadius: 22, paddingHorizontal: 20 },
  close: { position: 'absolute', top: 12, right: 12 },
});
