/*
 * Shows the pieces that accompany onboarding and account changes. The progress bar is drawn in
 * place, while the other samples hand `Openers` a map from a label to a function that opens an
 * overlay or starts a walkthrough. The tips need targets on the page, so the last sample also
 * renders an anchor for each step, taken from the same step lists that `walkthrough.start`
 * receives.
 */
import { StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { OnboardingEvent } from '@/core/models/OnboardingEvent';
import { OnboardingProgressBar } from '@/features/onboarding/components/OnboardingProgressBar';
import { PrivateGroupSettingsWalkthrough, TodayCardWalkthrough } from '@/features/onboarding/tips/walkthroughSteps';
import { overlays } from '@/nav/overlays';
import { walkthrough } from '@/platform/walkthrough';
import { WalkthroughAnchor } from '@/platform/WalkthroughAnchor';
import { STAGES } from '@/session/stages/stages';
import { Glyph } from '@/ui/icons/Glyph';
import { Openers } from '../Openers';
import type { Samples } from '../Section';

const { STAGE_CREATE_ASK, STAGE_ASK, STAGE_RECOMMEND, STAGE_RECOMMEND_SAVE_BUTTON } = STAGES;
const { CLUB_EVENTS, ONBOARDING_EVENTS } = Constants;

/**
 * In the tutorial sample each stage is both the label of an entry and the first argument of its
 * `OnboardingEvent`. Equal stages would merge into one entry, as object keys do. The ids of the
 * two step lists become React keys in one row, so they must differ across both lists.
 */
export const account: Samples = {
  // Step 2 of 3 is about 66 percent. The bar takes the step and the percentage as separate props,
  // so they have to be changed together.
  OnboardingProgressBar: () => (
    <OnboardingProgressBar currentStep={2} totalSteps={3} completePercentage={66} progressText="Connecting your TV" />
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
  'OnboardingModal, WalkthroughOverlay': () => (
    <>
      <Openers
        of={{
          ...Object.fromEntries(
            [STAGE_CREATE_ASK, STAGE_ASK, STAGE_RECOMMEND, STAGE_RECOMMEND_SAVE_BUTTON].map((stage) => [
              stage,
              () => overlays.open('tutorial', new OnboardingEvent(stage, { item: { _id: 'none' } })),
            ]),
          ),
          'Tips for a card': () => walkthrough.start(TodayCardWalkthrough),
          'Tip for a group': () => walkthrough.start(PrivateGroupSettingsWalkthrough),
        }}
      />
      <View style={styles.row}>
        {[...TodayCardWalkthrough, ...PrivateGroupSettingsWalkthrough].map(({ id }) => (
          <WalkthroughAnchor key={id} id={id}>
            <Glyph name="heart" size={28} color="gray" />
          </WalkthroughAnchor>
        ))}
      </View>
    </>
  ),
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
});
