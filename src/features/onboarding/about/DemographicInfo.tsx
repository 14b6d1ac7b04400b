import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, Text, View, type ScrollView } from 'react-native';
import { setPeopleProperties, track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { usePressGuard } from '@/core/pressGuard';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import {
  ageOf,
  birthYears,
  GENDERS,
  isTooYoung,
  phoneFields,
  reportPhoneNumber,
} from '@/features/people/components/personFacts';
import { PhoneField } from '@/features/people/components/PhoneField';
import { SmsConsent } from '@/features/people/components/SmsConsent';
import { usePhoneNotes } from '@/features/people/components/usePhoneNotes';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { settle } from '@/platform/settle';
import { session } from '@/session/session';
import { ChoiceField } from '@/ui/kit/ChoiceField';
import { FormField } from '@/ui/kit/FormField';
import { FormPage } from '@/ui/kit/FormPage';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useTheme } from '@/ui/theme/useTheme';
import { choices } from '../choices';
import { leaveAbout } from './leaveAbout';
import { sendAbout } from './sendAbout';
import { turnAway } from './turnAway';

const HEADER = NavigationHeaders.defaultHeader('');
const WHERE = 'Onboarding';
/** If saving takes longer, the next step opens and the request continues in the background. */
const SAVE_TIMEOUT_MS = 5000;

/** Asks optional questions about the user. This is the first step of the setup, unless the user started it on a TV. */
export const DemographicInfo = observer(function DemographicInfo({ navigation }: ScreenProps<'DemographicInfo'>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [busy, setBusy] = useState(false);
  const years = useMemo(birthYears, []);
  const { name = '', birthYear, gender, phone = '', smsOptIn = true, isTurnedAway } = choices.about;
  // Apple doesn't tell the app who has signed in, and friends would see only a made-up username.
  const [isNameless] = useState(() => !session.user.firstName && !session.user.lastName);
  const page = useRef<ScrollView>(null);
  const showPhoneNotes = usePhoneNotes(page);
  const change = (fields: typeof choices.about) => choices.setAbout({ ...choices.about, ...fields });

  useEffect(() => track('Loaded Demographic Info Onboarding', { Location: WHERE }), []);
  useEffect(() => void (isTurnedAway && turnAway()), [isTurnedAway]);
  useBack(() => track('Back Button on Demographic Info', { location: WHERE }));

  const next = usePressGuard(async () => {
    setBusy(true);
    const isSameSession = session.createCheck();
    const phoneNumber = phoneFields(phone, smsOptIn);
    const facts = {
      'Birth year': birthYear ?? 'Unknown',
      Gender: GENDERS.find(({ value }) => value === gender)?.label ?? 'Unknown',
    };
    reportPhoneNumber(phone, smsOptIn, WHERE);
    const variant = phoneNumber.phoneNumber && { 'Cell Phone Variant': 'Optional With Demographics' };
    track('Next Clicked In Demographic Info', { Location: WHERE, ...facts, ...variant });
    setPeopleProperties(facts);
    if (birthYear && isTooYoung(birthYear)) {
      track('Underage Registration', { 'Birth year': birthYear, Age: ageOf(birthYear), Location: WHERE });
      return change({ isTurnedAway: true });
    }
    await settle(sendAbout, undefined, SAVE_TIMEOUT_MS);
    if (!isSameSession()) return;
    OnboardingManager.markDemographicScreenCompleted();
    leaveAbout(navigation, () => setBusy(false));
  });

  useHeaderOptions(
    useMemo(
      () => ({
        ...HEADER,
        ...(busy ? NavigationHeaders.rightLoader() : NavigationHeaders.mainAction('Next', () => next())),
      }),
      [busy, next],
    ),
  );

  return (
    <FormPage ref={page}>
      <Text role="heading" style={[TextStyles.h2, TextStyles.semiBold, styles.title]}>
        Tell us a bit more about yourself
        <Text style={[TextStyles.regular, { color: Colors.BLACK_65 }]}> (optional)</Text>
      </Text>
      <Text style={[TextStyles.regular, styles.note, { color: Colors.BLACK_65 }]}>
        We use this information to address you respectfully and show you the most relevant content possible
      </Text>
      {isNameless ? (
        <FormField
          label="Full name"
          placeholder="What do your friends call you?"
          value={name}
          onChangeText={(value) => change({ name: value })}
          autoComplete="name"
          autoCapitalize="words"
          maxLength={Constants.MAX_LENGTH_NAME_FIELD}
        />
      ) : null}
      <ChoiceField
        label="Birth year"
        placeholder="What year were you born?"
        choices={years}
        value={birthYear}
        onChange={(value) => change({ birthYear: value })}
      />
      <ChoiceField
        label="Gender"
        placeholder="Choose one"
        choices={GENDERS}
        value={gender}
        onChange={(value) => change({ gender: value })}
      />
      <View onLayout={showPhoneNotes}>
        <PhoneField value={phone} onChangeText={(value) => change({ phone: value })} />
        <SmsConsent value={smsOptIn} onChange={(value) => change({ smsOptIn: value })} />
      </View>
    </FormPage>
  );
});

export default Object.assign(DemographicInfo, { navigationOptions: HEADER });

const styles = StyleSheet.create({
  title: { lineHeight: 30, marginTop: 8 },
  note: { lineHeight: 20, marginTop: 8 },
});
