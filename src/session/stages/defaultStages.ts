/** An onboarding hint or prompt, and whether the user has completed it. */
export interface Stage {
  id: string;
  complete: boolean;
  /** Initial value for new accounts; false if missing. */
  newUserComplete?: boolean;
}

/**
 * The initial stages on a device, for users with an existing account. Stages that only new users should see are
 * therefore already complete. For new accounts, `newUserComplete` is used instead.
 */
export const defaultStages = (): Stage[] => [
  { id: 'onboarding.recommend', complete: true },
  { id: 'onboarding.recommend_save_button', complete: true },
  { id: 'onboarding.create_ask', complete: true },
  { id: 'onboarding.app_loaded', complete: true },
  { id: 'onboarding.notification_complete', complete: true },
  { id: 'onboarding.suggest', complete: true },
  { id: 'onboarding.badging.tier1', complete: false },
  { id: 'onboarding.badging.tier2', complete: false },
  { id: 'onboarding.badging.tier3', complete: false },
  { id: 'onboarding.badging.tier4', complete: false },
  { id: 'onboarding.badging.elite', complete: false },
  { id: 'onboarding.ask.share', complete: false },
  { id: 'onboarding.askCardWalkthrough', complete: true, newUserComplete: false },
  { id: 'onboarding.todayCardWalkthrough', complete: true, newUserComplete: false },
  { id: 'onboarding.groupsDisableExistingWalkthroughs', complete: false, newUserComplete: true },
  { id: 'onboarding.eventWalkthrough', complete: false },
  { id: 'onboarding.micLive', complete: false },
  { id: 'onboarding.groups.joinModal', complete: true },
  { id: 'onboarding.tvConnectAnnouncementModal', complete: false, newUserComplete: false },
  { id: 'onboarding.privateGroupPromptModal', complete: false, newUserComplete: true },
  { id: 'onboarding.group.pipIndicator', complete: true, newUserComplete: false },
  { id: 'onboarding.group.privateGroupJoinPromptModal', complete: false, newUserComplete: false },
  { id: 'onboarding.stageGroupWalkthroughSettings', complete: false },
  { id: 'onboarding.emailCheck', complete: false },
  { id: 'onboarding.searchIntro', complete: false, newUserComplete: false },
  { id: 'onboarding.homeIntro.new.screen', complete: false, newUserComplete: false },
  { id: 'onboarding.homeIntro.arcade.screen', complete: false, newUserComplete: true },
  { id: 'onboarding.myStuffIntialTabMessage', complete: false, newUserComplete: false },
  { id: 'onboarding.myStuffImportMessage', complete: false, newUserComplete: false },
  { id: 'onboarding.profileImportMessage', complete: false, newUserComplete: false },
];
