import { StyleSheet, View } from 'react-native';
import { FrameSequence } from '@/platform/FrameSequence';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ZephrinLottieConfig } from '@/ui/art/ZephrinLottieConfig';
import { ZephrinLottieView } from '@/ui/art/ZephrinLottieView';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { ZephrinVideo } from '@/ui/kit/ZephrinVideo';
import { ZephrinWebView } from '@/ui/kit/ZephrinWebView';
import { Row } from '../Row';
import type { Samples } from '../Section';

const poster = { uri: `${location.origin}/pictures/poster/movies/502044.png` };
/** The URL of a page, not of an image. */
const missing = { uri: `${location.origin}/terms-of-service` };

export const pictures: Samples = {
  'ZephrinImage: from the web, packaged, on its placeholder': () => (
    <Row>
      <ZephrinImage source={poster} alt="Poster" style={styles.poster} />
      <ZephrinImage source={ZephrinImages.categoryMovies} alt="Film" style={styles.poster} />
      <ZephrinImage source={missing} defaultSource={ZephrinImages.categoryBooks} alt="Book" style={styles.poster} />
    </Row>
  ),
  'ZephrinLottieView (LottiePlayer) and FrameSequence': () => (
    <Row>
      <ZephrinLottieView source={ZephrinLottieConfig.NewLoader} autoPlay loop style={styles.square} />
      <FrameSequence images={ZephrinImages.CalloutImages} style={styles.square} />
    </Row>
  ),
  'ZephrinVideo: a player that may be embedded, and an address that may not': () => (
    <Row>
      <ZephrinVideo uri={`${location.origin}/pictures/backdrop/movies/502044.png?embed`} width={160} />
      <ZephrinVideo
        uri="https://example.com/film"
        width={160}
        renderFallbackImage={() => <ZephrinImage source={ZephrinImages.categoryMovies} style={styles.fill} />}
      />
    </Row>
  ),
  'ZephrinWebView (WebPage)': () => (
    <View style={styles.page}>
      <ZephrinWebView uri={`${location.origin}/community-guidelines`} />
    </View>
  ),
};

const styles = StyleSheet.create({
  poster: { width: 80, height: 120, borderRadius: 6 },
  square: { width: 70, height: 70 },
  fill: { width: '100%', height: '100%' },
  page: { height: 220 },
});
