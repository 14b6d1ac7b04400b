import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { TextLink } from '@/ui/kit/text/TextLink';
import { Toggle } from '@/ui/kit/Toggle';
import { useTheme } from '@/ui/theme/useTheme';
import { WebPageModal } from '../WebPageModal';

const CONSENT =
  "I agree to receive Korvanta Inc.'s newsletter containing news, updates and promotions regarding Korvanta Inc.'s " +
  'products. You can withdraw your consent at any time.';

interface Props {
  value: boolean;
  onChange: (agreed: boolean) => void;
}

/** Canadian law requires this consent. */
export function NewsletterConsent({ value, onChange }: Props) {
  const { TextStyles } = useTheme().Theme;
  const [uri, setUri] = useState<string | null>(null);
  const link = (text: string, url: string) => (
    <TextLink style={TextStyles.weightBold} onPress={() => setUri(url)}>
      {text}
    </TextLink>
  );

  return (
    <View style={styles.row}>
      <View style={styles.text}>
        <Text allowFontScaling={false} style={TextStyles.small}>
          {CONSENT}
        </Text>
        <Text allowFontScaling={false} style={[TextStyles.small, styles.more]}>
          Please refer to our {link('Privacy Policy', Constants.PRIVACY_POLICY_URL)} or{' '}
          {link('Contact Us', Constants.CONTACT_URL)} for more details.
        </Text>
      </View>
      <Toggle aria-label="Receive the newsletter" value={value} onValueChange={onChange} />
      <WebPageModal uri={uri} onClose={() => setUri(null)} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: 16 },
  text: { flex: 1, marginRight: 16 },
  more: { marginTop: 8 },
});
