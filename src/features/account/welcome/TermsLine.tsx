import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { TextLink } from '@/ui/kit/text/TextLink';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

export function TermsLine({ onOpen }: { onOpen: (url: string) => void }) {
  const { TextStyles } = useTheme().Theme;
  const page = (text: string, url: string) => (
    <TextLink style={TextStyles.weightBold} onPress={() => onOpen(url)}>
      {text}
    </TextLink>
  );
  return (
    <View style={styles.box}>
      <Text allowFontScaling={false} style={[TextStyles.small, styles.text]}>
        By using our app you agree to our {page('Terms & Conditions', Constants.TERMS_URL)} and{' '}
        {page('Privacy Policy', Constants.PRIVACY_POLICY_URL)}.
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    backgroundColor: DefaultColors.F6F6F6,
    borderRadius: 8,
    paddingHorizontal: 10,
    paddingVertical: 6,
    alignSelf: 'flex-start',
  },
  text: { lineHeight: 18, color: DefaultColors.BLACK },
});
