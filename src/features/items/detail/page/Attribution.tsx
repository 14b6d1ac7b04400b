import { StyleSheet, Text, View } from 'react-native';
import type { FullItem } from '@/core/FullItem';
import { links } from '@/platform/links';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TextLink } from '@/ui/kit/text/TextLink';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';

/** Credits the catalog that the data comes from, in the form that the catalog requires. */
export function Attribution({ category, data }: { category: string; data: FullItem }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const text = [TextStyles.small, TextStyles.center, styles.text, { color: Colors.BLACK_65 }];
  if (category === 'Movies' || category === 'Shows') {
    return (
      <View style={[styles.box, { backgroundColor: Colors.WHITE }]}>
        <ZephrinImage
          source={ZephrinImages.TMDB}
          alt="TMDb"
          resizeMode="contain"
          tintColor="rgba(56,212,116,0.8)"
          style={styles.filmLogo}
        />
        <Text allowFontScaling={false} style={text}>
          This product uses the TMDb API but is not endorsed or certified by TMDb.
        </Text>
      </View>
    );
  }
  return (
    <View style={[styles.box, { backgroundColor: Colors.WHITE }]}>
      <GoogleLogo />
      {category === 'Books' ? (
        <>
          <Text allowFontScaling={false} style={text}>
            {data.volumeInfo_infoLink ? (
              <TextLink onPress={() => void links.open(data.volumeInfo_infoLink!)}>View on Google Books</TextLink>
            ) : (
              'View on Google Books'
            )}
          </Text>
          <Text allowFontScaling={false} style={[text, styles.note]}>
            As an Amazon Associate, Korvanta earns from qualifying purchases.
          </Text>
        </>
      ) : null}
    </View>
  );
}

function GoogleLogo() {
  const { themeName } = useTheme().Theme;
  const { PoweredByGoogleWhite, PoweredByGoogleNonWhite } = ZephrinImages;
  return (
    <ZephrinImage
      source={themeName === 'light' ? PoweredByGoogleWhite : PoweredByGoogleNonWhite}
      alt="Powered by Google"
      resizeMode="contain"
      style={styles.googleLogo}
    />
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', gap: 12, paddingHorizontal: 32, paddingVertical: 32 },
  filmLogo: { width: 136, height: 54 },
  googleLogo: { width: 144, height: 18 },
  text: { lineHeight: 17 },
  note: { marginTop: 12 },
});
