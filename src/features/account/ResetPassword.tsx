import { useEffect, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Button } from '@/ui/kit/Button';
import { FormField } from '@/ui/kit/FormField';
import { FormPage } from '@/ui/kit/FormPage';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useTheme } from '@/ui/theme/useTheme';
import { ShowPassword } from './forms/ShowPassword';
import { StageButton } from './reset/StageButton';
import { STAGES } from './reset/stages';
import { forgetSentCode, usePasswordReset } from './reset/usePasswordReset';

export function ResetPassword({ navigation, route }: ScreenProps<'ResetPassword'>) {
  const { Colors, TextStyles, ButtonStyles } = useTheme().Theme;
  const [showPassword, setShowPassword] = useState(false);
  const reset = usePasswordReset((email) =>
    navigation.reset({ index: 1, routes: [{ name: 'Welcome' }, { name: 'Signin', params: { email } }] }),
  );
  useEffect(() => navigation.addListener('beforeRemove', forgetSentCode), [navigation]);
  const { headline, text, cta, link } = STAGES[reset.stage];
  // Each step has a single field. It is focused automatically and, in browsers, Enter submits the form.
  const common = { autoCapitalize: 'none', autoFocus: true, onDone: reset.submit } as const;
  const field = ({ valid, ...input }: typeof reset.email) => ({ ...common, ...input, valid: valid || undefined });

  return (
    <FormPage>
      <View style={styles.page}>
        <Image source={ZephrinImages.LogoWithOrangeBG} alt="" style={styles.logo} />
        <View aria-live="polite">
          <Text
            role="heading"
            aria-level={2}
            style={[TextStyles.h2, TextStyles.semiBold, TextStyles.center, styles.headline]}
          >
            {headline}
          </Text>
          <Text style={[TextStyles.regular, TextStyles.center, styles.text, { color: Colors.BLACK_65 }]}>{text}</Text>
        </View>

        {reset.stage === 'send' ? (
          <FormField
            key="email"
            label="Email"
            placeholder="Email"
            autoComplete="email"
            keyboardType="email-address"
            enablesReturnKeyAutomatically
            {...field(reset.email)}
          />
        ) : reset.stage === 'reset' ? (
          <FormField
            key="code"
            label="Code"
            placeholder="Code"
            autoComplete="one-time-code"
            enablesReturnKeyAutomatically
            {...field(reset.code)}
          />
        ) : (
          <>
            <FormField
              key="password"
              label="Password"
              placeholder="New password"
              autoComplete="new-password"
              secureTextEntry={!showPassword}
              {...field(reset.password)}
            />
            <View style={styles.toggle}>
              <ShowPassword shown={showPassword} onChange={setShowPassword} />
            </View>
          </>
        )}

        <View style={styles.actions}>
          <StageButton text={cta} enabled={reset.canSubmit} busy={reset.submitting} onPress={reset.submit} />
          {link ? (
            <Button
              text={link}
              backgroundStyle={ButtonStyles.linkBackground}
              textStyle={[TextStyles.h6, TextStyles.weightMedium, { color: Colors.PRIMARY_BLUE }]}
              onPress={reset.stage === 'send' ? () => closeSelf({ navigation, route }) : reset.sendAgain}
            />
          ) : null}
        </View>
      </View>
    </FormPage>
  );
}

ResetPassword.navigationOptions = NavigationHeaders.shadowHeader('Reset Your Password');

export default ResetPassword;

const styles = StyleSheet.create({
  page: { paddingHorizontal: 8 },
  logo: { width: 125, height: 125, alignSelf: 'center', marginTop: 24, marginBottom: 20 },
  headline: { lineHeight: 28 },
  text: { lineHeight: 16, marginTop: 8 },
  toggle: { alignItems: 'flex-end' },
  actions: { marginTop: 28, gap: 8 },
});
