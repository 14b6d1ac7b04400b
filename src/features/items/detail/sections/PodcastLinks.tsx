import { Image, StyleSheet, View } from 'react-native';
import { Path } from 'react-native-svg';
import { Device } from '@/core/Device';
import type { FullItem } from '@/core/FullItem';
import { clipboard } from '@/platform/clipboard';
import { dialogs } from '@/platform/dialogs';
import { links } from '@/platform/links';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { drawIcon, roundLine } from '@/ui/icons/drawIcon';
import { Separator } from '@/ui/kit/Separator';
import { useTheme } from '@/ui/theme/useTheme';
import { Section } from '../page/Section';
import { LinkRow } from './LinkRow';

const FeedIcon = drawIcon('FeedIcon', {
  size: 28,
  paints: { color: '#000' },
  view: [24, 24],
  shapes: ({ color }) => (
    <>
      <Path d="M5 11a8 8 0 0 1 8 8M5 5a14 14 0 0 1 14 14" {...roundLine(color)} fill="none" strokeWidth={2.4} />
      <Path d="M6.5 16a1.9 1.9 0 1 1 0 3.8 1.9 1.9 0 0 1 0-3.8Z" fill={color} />
    </>
  ),
});

export function PodcastsWhereToWatchSection({ data: { trackViewUrl, feedUrl } }: { data: FullItem }) {
  const { Colors } = useTheme().Theme;
  const apple = Device.isIOS() ? trackViewUrl : undefined;
  if (!apple && !feedUrl) return null;
  const copy = async () => {
    if (await clipboard.copy(feedUrl!)) dialogs.alert('Copied', 'Feed URL copied to clipboard.');
  };
  return (
    <Section title="Subscribe">
      <Separator />
      {apple ? (
        <LinkRow
          label="Apple Podcasts"
          onPress={() => void links.open(apple)}
          mark={<Image source={ZephrinImages.iTunesLogo} alt="" resizeMode="contain" style={styles.logo} />}
        />
      ) : null}
      {feedUrl ? (
        <LinkRow
          label="Feed Link"
          onPress={() => void copy()}
          mark={
            <View style={styles.logo}>
              <FeedIcon color={Colors.BLACK} />
            </View>
          }
        />
      ) : null}
    </Section>
  );
}

const styles = StyleSheet.create({
  logo: { width: 90, height: 44, alignItems: 'center', justifyContent: 'center' },
});
