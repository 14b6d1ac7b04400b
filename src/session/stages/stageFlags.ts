import { ONBOARDING_EVENTS } from '@/core/constants/domainEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { processState } from '../processState';
import { session } from '../session';
import { stageList } from './stageList';
import { STAGES } from './stages';

const reads = (id: string) => () => stageList.isComplete(id);
const completes = (id: string) => () => stageList.complete(id);

const ASK_CARD = STAGES.STAGE_ASK_CARD_WALKTHROUGH;
const TODAY_CARD = STAGES.STAGE_TODAY_CARD_WALKTHROUGH;
const EXISTING_USER = STAGES.STAGE_GROUPS_DISABLE_EXIST_WALKTHROUGHS;
const PRIVATE_GROUP_SETTINGS = 'onboarding.stageGroupWalkthroughSettings';

export const stageFlags = {
  /** Whether the app has finished its first load since the account was created. */
  getAppLoadedStatus: reads(STAGES.STAGE_APP_LOADED),
  setAppLoadedStatusComplete: completes(STAGES.STAGE_APP_LOADED),
  getNotificationCompleteStatus: reads(STAGES.STAGE_NOTIFICATION_COMPLETE),
  setNotificationStatusComplete: completes(STAGES.STAGE_NOTIFICATION_COMPLETE),

  // Hints.
  getRecommendSaveButtonStatus: reads(STAGES.STAGE_RECOMMEND_SAVE_BUTTON),
  setRecommendSaveButtonStatusComplete: completes(STAGES.STAGE_RECOMMEND_SAVE_BUTTON),
  setRecommendStatusComplete: completes(STAGES.STAGE_RECOMMEND),
  createAskStatusComplete: reads(STAGES.STAGE_CREATE_ASK),
  setCreateAskStatusComplete: completes(STAGES.STAGE_CREATE_ASK),
  setAskComplete: completes(STAGES.STAGE_ASK),

  // Walkthroughs.
  setAskShareStatusComplete: completes(STAGES.STAGE_ASK_SHARE),
  isAskCardWalkthroughComplete: reads(ASK_CARD),
  setAskCardWalkthroughStatusComplete() {
    EventEmitterManager.emit(null, ONBOARDING_EVENTS.TODAY_WALKTHROUGH_END);
    stageList.complete(ASK_CARD);
  },
  /**
   * Whether the user has seen the walkthrough of the cards on the Today tab. A stored list without this stage comes
   * from a version of the app that had no such walkthrough. Users of that version already know the cards, so the stage
   * is marked as complete.
   */
  isTodayCardWalkthroughComplete() {
    if (!stageList.find(TODAY_CARD)) stageList.complete(TODAY_CARD);
    return stageList.isComplete(TODAY_CARD);
  },
  setTodayCardWalkthroughStatusComplete: completes(TODAY_CARD),
  isEventWalkthroughComplete: reads(STAGES.STAGE_EVENT_WALKTHROUGH),
  setEventWalkthroughComplete: completes(STAGES.STAGE_EVENT_WALKTHROUGH),
  isEventMicLiveWalkthroughComplete: reads(STAGES.STAGE_EVENT_WALKTHROUGH_MICLIVE),
  setEventMicLiveWalkthroughComplete: completes(STAGES.STAGE_EVENT_WALKTHROUGH_MICLIVE),
  isPrivateGroupSettingWalkthroughComplete: reads(PRIVATE_GROUP_SETTINGS),
  setPrivateGroupSettingsWalkthroughComplete: completes(PRIVATE_GROUP_SETTINGS),

  // Intro slides.
  isHomeIntroNewComplete: reads(STAGES.STAGE_HOME_INTRO_NEW_SCREEN),
  setHomeIntroNewComplete: completes(STAGES.STAGE_HOME_INTRO_NEW_SCREEN),
  isHomeIntroExistingComplete: reads(STAGES.STAGE_HOME_INTRO_EXISTING_SCREEN),
  setHomeIntroExistingComplete: completes(STAGES.STAGE_HOME_INTRO_EXISTING_SCREEN),
  isSearchIntroComplete: reads(STAGES.STAGE_SEARCH_INTRO),
  setSearchIntroComplete: completes(STAGES.STAGE_SEARCH_INTRO),

  /** Whether the user has answered the newsletter question, which only appears on devices with a Canadian locale. */
  CAMarketingStatusComplete: reads(STAGES.STAGE_CA_EMAIL_CHECK),
  setCAMarketingStatusComplete: completes(STAGES.STAGE_CA_EMAIL_CHECK),
  isMyStuffInitialTabMessageComplete: reads(STAGES.STAGE_MYSTUFF_INITIAL_TAB_MESSAGE),
  setMyStuffInitialTabMessageComplete: completes(STAGES.STAGE_MYSTUFF_INITIAL_TAB_MESSAGE),
  /** The offer to import a book library, in My Stuff and on the profile. */
  isMyStuffImportMessageComplete: reads(STAGES.STAGE_MYSTUFF_IMPORT_MESSAGE),
  setMyStuffImportMessageComplete: completes(STAGES.STAGE_MYSTUFF_IMPORT_MESSAGE),
  isProfileImportMessageComplete: reads(STAGES.STAGE_MYSTUFF_PROFILE_MESSAGE),
  setProfileImportMessageComplete: completes(STAGES.STAGE_MYSTUFF_PROFILE_MESSAGE),
  /** Call when the user has connected a TV, because the feature no longer needs to be advertised. */
  setTVConnectModalComplete: completes(STAGES.STAGE_TVCONNECT_ANNOUNCEMENT_MODAL),

  /** Skips the card walkthroughs if the account is more than a day old. Only checks this once. */
  markCompleteForExistingUsers() {
    if (stageList.isComplete(EXISTING_USER)) return;
    const isOld = session.signedIn && (processState.accountAge ?? 0) > 1;
    stageList.complete(...(isOld ? [ASK_CARD, TODAY_CARD] : []), EXISTING_USER);
  },

  // Mostly for debugging: read or reset a stage, or save the list.
  _getStatusFor: stageList.find,
  _saveStatus: stageList.save,
  resetStatusCompleteFor: stageList.markIncomplete,
  resetStatusEmptyFor: stageList.remove,
};
