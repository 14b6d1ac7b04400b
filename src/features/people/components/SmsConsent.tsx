import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { WebPageModal } from '@/features/account/WebPageModal';
import { TextLink } from '@/ui/kit/text/TextLink';
import { Toggle } from '@/ui/kit/Toggle';
import { useTheme } from '@/ui/theme/useTheme';

const CONSENT =
  'I would like to receive updates on new and trending entertainment content from Korvanta. Message and data rates may ' +
  'apply. Message frequency varies. Text STOP anytime to cancel.';

interface Props {
  value: boolean;
  onChange: (agreed: boolean) => void;
}

export function SmsConsent({ value, onChange }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [uri, setUri] = useState<string | null>(null);
  const link = (text: string, url: string) => (
    <TextLink style={styles.link} onPress={() => setUri(url)}>
      {text}
    </TextLink>
  );
  return (
    <View style={styles.row}>
      <Toggle aria-label="Receive text messages" value={value} onValueChange={onChange} />
      <Text style={[TextStyles.small, styles.text, { color: Colors.BLACK_65 }]}>
        {CONSENT}
        {'\n'}
        {link('Privacy Policy', Constants.PRIVACY_POLICY_URL)} & {link('Terms of Service', Constants.TERMS_URL)}
      </Text>
      <WebPageModal uri={uri} onClose={() => setUri(null)} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 16, marginTop: 20 },
  text: { flex: 1, lineHeight: 18 },
  link: { textDecorationLine: 'underline' },
});
