import { running } from '../process';
import { session } from '../session';
import { stageList } from './stageList';

const reads = (id: string) => () => stageList.isComplete(id);
const completes = (id: string) => () => stageList.complete(id);

const APP_LOADED = 'onboarding.app_loaded';
const NOTIFICATIONS = 'onboarding.notification_complete';
const SAVE_BUTTON = 'onboarding.recommend_save_button';
const ASK_CARD = 'onboarding.askCardWalkthrough';
const TODAY_CARD = 'onboarding.todayCardWalkthrough';
const NEWSLETTER = 'onboarding.emailCheck';
const TELEVISION = 'onboarding.tvConnectAnnouncementModal';
const MY_STUFF = 'onboarding.myStuffIntialTabMessage';
const MY_STUFF_IMPORT = 'onboarding.myStuffImportMessage';
const PROFILE_IMPORT = 'onboarding.profileImportMessage';
const EXISTING_USER = 'onboarding.groupsDisableExistingWalkthroughs';

/** What the user has behind them, and the marks that say so. */
export const stageFlags = {
  /** The tabs have been on screen since the account was made. */
  getAppLoadedStatus: reads(APP_LOADED),
  setAppLoadedStatusComplete: completes(APP_LOADED),
  getNotificationCompleteStatus: reads(NOTIFICATIONS),
  setNotificationStatusComplete: completes(NOTIFICATIONS),
  getRecommendSaveButtonStatus: reads(SAVE_BUTTON),
  setRecommendSaveButtonStatusComplete: completes(SAVE_BUTTON),
  isAskCardWalkthroughComplete: reads(ASK_CARD),
  /** The question about the newsletter, which users in Canada get. */
  CAMarketingStatusComplete: reads(NEWSLETTER),
  setCAMarketingStatusComplete: completes(NEWSLETTER),
  isMyStuffInitialTabMessageComplete: reads(MY_STUFF),
  setMyStuffInitialTabMessageComplete: completes(MY_STUFF),
  /** The offer to bring a library of books along, in My Stuff and on the profile. */
  isMyStuffImportMessageComplete: reads(MY_STUFF_IMPORT),
  setMyStuffImportMessageComplete: completes(MY_STUFF_IMPORT),
  isProfileImportMessageComplete: reads(PROFILE_IMPORT),
  setProfileImportMessageComplete: completes(PROFILE_IMPORT),

  /** The user has a television in their account, and needs not be told that this can be done. */
  setTVConnectModalComplete: completes(TELEVISION),

  /** Accounts of more than a day need no first steps. Runs once for each stored list. */
  markCompleteForExistingUsers() {
    if (stageList.isComplete(EXISTING_USER)) return;
    const isOld = session.signedIn && (running.accountAge ?? 0) > 1;
    stageList.complete(...(isOld ? [ASK_CARD, TODAY_CARD] : []), EXISTING_USER);
  },
};
