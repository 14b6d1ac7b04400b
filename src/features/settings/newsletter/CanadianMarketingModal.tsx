import { useEffect } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { UserService } from '@/api/UserService';
import { setPeopleProperties, track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { promptQueue } from '@/nav/promptQueue';
import { STAGES } from '@/session/stages/stages';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { TextLink } from '@/ui/kit/text/TextLink';
import { withModalBehavior } from '@/ui/kit/withModalBehavior';
import { useTheme } from '@/ui/theme/useTheme';
import { EditButton } from '../components/EditButton';

const CONSENT =
  "I agree to receive Korvanta Inc.'s newsletter containing news, updates and promotions regarding Korvanta Inc.'s " +
  'products. You can withdraw your consent at any time.';

function subscribe() {
  UserService.updateUser({ emailOptIn: true }, (error) => {
    if (error) OnboardingManager.resetStatusCompleteFor(STAGES.STAGE_CA_EMAIL_CHECK);
    else setPeopleProperties({ emailOptIn: true });
  });
}

/** Asks users in Canada whether they want the newsletter, because the law there requires their consent. */
function Question(screen: ScreenProps<'CanadianMarketingModal'>) {
  const { TextStyles } = useTheme().Theme;
  useEffect(() => promptQueue.hold(), []);
  const answer = () => {
    OnboardingManager.setCAMarketingStatusComplete();
    closeSelf(screen);
  };
  const link = (text: string, name: 'Privacy' | 'Contact', uri: string) => (
    <TextLink style={TextStyles.bold} onPress={() => push(name, { uri })}>
      {text}
    </TextLink>
  );
  return (
    <Layer onLayout={() => track('Viewed Canadian Email Marketing Modal', { origin: 'Today Home' })}>
      <ModalCard style={styles.card}>
        <Image source={ZephrinImages.EmailMarketingIcon} alt="" style={styles.picture} />
        <Text role="heading" style={[TextStyles.h3, TextStyles.weightBold, styles.title]}>
          Subscribe to the Korvanta newsletter!
        </Text>
        <Text style={[TextStyles.regular, styles.text]}>{CONSENT}</Text>
        <Text style={[TextStyles.regular, styles.text]}>
          Please refer to our {link('Privacy Policy', 'Privacy', Constants.PRIVACY_POLICY_URL)} or{' '}
          {link('Contact Us', 'Contact', Constants.CONTACT_URL)} for more details.
        </Text>
        <View style={styles.buttons}>
          <EditButton
            text="Accept and Subscribe"
            onPress={() => {
              subscribe();
              answer();
            }}
          />
          <EditButton textOnly text="Not Right Now" onPress={answer} />
        </View>
      </ModalCard>
    </Layer>
  );
}

export const CanadianMarketingModal = withModalBehavior(Question);
export default CanadianMarketingModal;

const styles = StyleSheet.create({
  card: { paddingHorizontal: 24, paddingVertical: 28 },
  picture: { width: 96, height: 96, resizeMode: 'contain' },
  title: { lineHeight: 26, textAlign: 'center' },
  text: { lineHeight: 20, textAlign: 'center' },
  buttons: { width: '100%', gap: 16, marginTop: 8 },
});
