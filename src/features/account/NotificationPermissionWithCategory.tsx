import { useState } from 'react';
import { Animated, Image, ScrollView, StyleSheet, Text, useWindowDimensions } from 'react-native';
import type { User } from '@/core/types';
import type { ScreenProps } from '@/nav/params';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { useTheme } from '@/ui/theme/useTheme';
import { PermissionButtons } from './permission/PermissionButtons';
import { usePermissionStep } from './permission/usePermissionStep';
import { DESCRIPTION, HEADLINE } from './permission/words';

const MAX_WIDTH = 420;

const PICTURES = {
  'TV & Movies': ['NotificationArtScreenplay', 'NotificationArtScreenplayDark'],
  Books: ['NotificationArtBooks', 'NotificationArtBooksDark'],
  Podcasts: ['NotificationArtPodcasts', 'NotificationArtPodcastsDark'],
  Restaurants: ['NotificationArtRestaurants', 'NotificationArtRestaurants'],
} as const;

function categoryOf({ interestProfile = {} }: Pick<User, 'interestProfile'>): keyof typeof PICTURES {
  if (interestProfile.Shows || interestProfile.Movies) return 'TV & Movies';
  return (['Books', 'Podcasts', 'Restaurants'] as const).find((name) => interestProfile[name]) ?? 'TV & Movies';
}

const categoryArt = (user: Pick<User, 'interestProfile'>, themeName: string) =>
  PICTURES[categoryOf(user)][themeName === 'light' ? 0 : 1];

export function NotificationPermissionWithCategory(props: ScreenProps<'NotificationPermissionWithCategory'>) {
  const { Colors, TextStyles, Layout, themeName } = useTheme().Theme;
  const { rising, accept, dismiss } = usePermissionStep(props);
  const [user] = useState(session.user);
  const width = Math.min(useWindowDimensions().width, MAX_WIDTH) - 30;

  return (
    <ScrollView style={Layout.background} contentContainerStyle={styles.page}>
      <Animated.View style={rising(0.4)}>
        <Image
          source={ZephrinImages[categoryArt(user, themeName ?? 'light')]}
          alt=""
          resizeMode="contain"
          style={{ width, height: (width * 289) / 345 }}
        />
      </Animated.View>
      <Animated.View style={rising(0.65)}>
        <Text
          role="heading"
          allowFontScaling={false}
          style={[TextStyles.h2, TextStyles.semiBold, TextStyles.center, styles.headline]}
        >
          {HEADLINE}
        </Text>
      </Animated.View>
      <Animated.View style={rising(0.85)}>
        <Text
          allowFontScaling={false}
          style={[TextStyles.h6, TextStyles.center, styles.description, { color: Colors.BLACK_65 }]}
        >
          {DESCRIPTION}
        </Text>
      </Animated.View>
      <Animated.View style={[styles.buttons, rising(1)]}>
        <PermissionButtons onAccept={accept} onDismiss={dismiss} />
      </Animated.View>
    </ScrollView>
  );
}

NotificationPermissionWithCategory.navigationOptions = { headerShown: false };

export default NotificationPermissionWithCategory;

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 24, paddingVertical: 24 },
  headline: { fontSize: 24, lineHeight: 28, maxWidth: 340, marginTop: 16 },
  description: { lineHeight: 22, maxWidth: 320, marginTop: 12 },
  buttons: { width: '100%', maxWidth: 340, marginTop: 40 },
});
