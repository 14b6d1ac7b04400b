import { Animated, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ScreenProps } from '@/nav/params';
import { Gradient } from '@/platform/Gradient';
import { ZephrinLottieConfig } from '@/ui/art/ZephrinLottieConfig';
import { ZephrinLottieView } from '@/ui/art/ZephrinLottieView';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { GRADIENTS } from '@/ui/theme/colors/gradients';
import { useTheme } from '@/ui/theme/useTheme';
import { MaybeLater } from './permission/PermissionButtons';
import { usePermissionStep } from './permission/usePermissionStep';
import { DESCRIPTION, HEADLINE } from './permission/words';

export function NotificationPermission(props: ScreenProps<'NotificationPermission'>) {
  const { Colors, TextStyles, Layout } = useTheme().Theme;
  const { rising, accept, dismiss } = usePermissionStep(props);
  const { top, bottom } = useSafeAreaInsets();

  return (
    <ScrollView
      style={Layout.background}
      contentContainerStyle={[styles.page, { paddingTop: 2 * (top + 20), paddingBottom: 24 + bottom }]}
    >
      <Animated.View style={rising(0.4)}>
        <ZephrinLottieView
          source={ZephrinLottieConfig.NotificationPermission}
          imageAssetsFolder={ZephrinLottieConfig.NotificationPermissionAssets}
          autoPlay
          autoSize
        />
      </Animated.View>
      <Animated.View style={rising(0.65)}>
        <Text
          role="heading"
          allowFontScaling={false}
          style={[TextStyles.h1, TextStyles.weightBold, TextStyles.center, styles.headline]}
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
        <TouchableButton onPress={accept}>
          <Gradient colors={GRADIENTS.DRAGON_PRIME} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.bar}>
            <Text allowFontScaling={false} style={[TextStyles.h6, TextStyles.weightBold, styles.white]}>
              Turn On Notifications
            </Text>
          </Gradient>
        </TouchableButton>
        <View style={styles.later}>
          <MaybeLater onPress={dismiss} />
        </View>
      </Animated.View>
    </ScrollView>
  );
}

NotificationPermission.navigationOptions = { headerShown: false };

export default NotificationPermission;

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', paddingHorizontal: 32 },
  headline: { lineHeight: 32, maxWidth: 340, marginTop: 30 },
  description: { lineHeight: 22, maxWidth: 320, marginTop: 12 },
  buttons: { width: '100%', maxWidth: 400, paddingHorizontal: 8, marginTop: 48 },
  bar: { height: 48, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  white: { color: 'white' },
  later: { marginTop: 8 },
});
