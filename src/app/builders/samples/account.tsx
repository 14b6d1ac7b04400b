import { StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { CoverFan } from '@/features/account/components/CoverFan';
import { WarmPage } from '@/features/account/components/WarmPage';
import { OnboardingProgressBar } from '@/features/onboarding/components/OnboardingProgressBar';
import { overlays } from '@/nav/overlays';
import { PillButton } from '@/ui/kit/PillButton';
import { Openers } from '../Openers';
import type { Samples } from '../Section';

const { CLUB_EVENTS, ONBOARDING_EVENTS } = Constants;

export const account: Samples = {
  OnboardingProgressBar: () => (
    <OnboardingProgressBar currentStep={2} totalSteps={3} completePercentage={66} progressText="Connecting your TV" />
  ),
  'WarmPage, CoverFan': () => (
    <View style={styles.page}>
      <WarmPage actions={<PillButton text="Next" />}>
        <CoverFan />
      </WarmPage>
    </View>
  ),
  'InAppMessageModal, EditUsernameModal, DeleteAccountConfirmationModal': () => (
    <Openers
      of={{
        'A message': () => overlays.open('inAppMessage', { type: CLUB_EVENTS.SHOW_IN_APP_INVITE_SENT_MSG_MODAL }),
        'A request': () =>
          overlays.open('inAppMessage', { type: ONBOARDING_EVENTS.SHOW_IN_APP_PERMISSIONS_FOR_EVENTS }),
        'One change of username': () => overlays.open('editUsername', { handleIsValid: true, confirmAction: () => {} }),
        Goodbye: () => overlays.open('accountDeleted'),
      }}
    />
  ),
};

const styles = StyleSheet.create({ page: { height: 420 } });
