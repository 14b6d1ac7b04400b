import { addToPeopleList, analyticsStarted, setPeopleProperties, setSuperProperties, track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { KVLogger } from '@/core/KVLogger';
import { plainRecord, toPlain } from '@/core/plain';
import type { Item, User } from '@/core/types';
import { appEvents, attribution, marketing, product, screens } from '@/platform/analytics';
import { shell } from '@/platform/shell';
import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { screenNames } from './screenNames';

const SESSION_NUMBER = 'Session Number';
const UPDATE_VERSION = 'Update Version';

const quizLabels: Record<string, string> = {
  single: '1 Quiz Per Week',
  double: '2 Quizzes Per Week',
  singleDayZero: '1 Quiz Per Week Day 0',
  singleDayOne: '1 Quiz Per Week Day 1',
};

/** Converts events and properties to plain data and sends them to the analytics services. */
export const telemetry = {
  ...screenNames,
  trackMixpanel: track,
  trackError: (error: unknown) => KVLogger.logError(error),
  cleanDataFromObservables: plainRecord,
  convertObservableIfNeeded: toPlain,

  setMixpanelCommonProperty(props: object) {
    setSuperProperties(props);
    setPeopleProperties(props);
  },
  setMixpanelPeopleProperty: setPeopleProperties,
  setMixpanelSuperProperty: setSuperProperties,
  addToMixpanelListProperty: addToPeopleList,

  setMixpanelAlias(user: User) {
    if (analyticsStarted()) product.alias(user._id);
  },

  registerDeviceWithMixpanel(platform: string, token: string) {
    if (analyticsStarted()) product.setPushToken(platform, token);
  },

  /** Stores the session number from the user's record, so that counting continues from there after a sign-in. */
  setAppSessionFromServerInCache(sessionNumber?: number | null) {
    if (!sessionNumber || sessionNumber <= 1) return;
    CacheManager.setItem(SESSION_NUMBER, sessionNumber);
    processState.sessionNumber = sessionNumber;
    telemetry.setMixpanelCommonProperty({ [SESSION_NUMBER]: sessionNumber });
  },

  onNavigationStateChange(previous: string | null | undefined, current: string | null | undefined) {
    if (previous === current) return;
    processState.currentStackScreen = current ?? null;
    if (!current) return;
    screens.screenView(current, current);
    screens.event('screen', { currentScreen: current });
  },

  trackFBEvent(name: string, props?: object | null) {
    if (name) appEvents.event(name, plainRecord(props));
  },

  trackBrazeEvent(name: string, props?: object | null) {
    if (!name) return;
    marketing.event(name, plainRecord(props));
    marketing.flush();
  },

  setBrazeUserIdentity(user: User) {
    try {
      marketing.setUser(user._id);
    } catch (error) {
      KVLogger.logError(error);
      track('Set Braze User Identity Error', { Error: (error as Error).message });
    }
  },

  setBrazeUserEmailAttribute(user: User) {
    if (user.email) marketing.setEmail(user.email);
  },

  /**
   * Sets one attribute of the user. Its name is the first key of the record. If the record has several values, the
   * attribute becomes a list of them.
   */
  setBrazeUserProperties(record: object) {
    const [name] = Object.keys(record);
    const values = Object.values(plainRecord(record));
    if (name) marketing.attribute(name, values.length > 1 ? values : values[0]);
  },

  async setUpdateVersion() {
    const label = await shell.updateLabel();
    if (!label) return;
    telemetry.setMixpanelCommonProperty({ [UPDATE_VERSION]: label });
    marketing.attribute(UPDATE_VERSION, label);
  },

  registerUninstallTokenWithAppsFlyer: (token: string) => attribution.uninstallToken(token),

  /** Sends an event to the attribution service. Does nothing until that service has started. */
  trackAppsFlyer(
    name: string,
    values?: object | null,
    onSuccess?: (answer: unknown) => void,
    onError?: (message: string) => void,
  ) {
    if (!attribution.hasStarted()) return;
    try {
      attribution.event(name, values ? plainRecord(values) : undefined);
      if (values) onSuccess?.({ name });
    } catch (error) {
      KVLogger.logError(error);
      onError?.((error as Error).message);
    }
  },

  setAppsFlierUserId(userId: string, done?: () => void) {
    attribution.setUserId(userId);
    done?.();
  },

  getDisplayQuizVariant() {
    const variant = session.user.quizVariantForToday;
    return variant ? (quizLabels[variant] ?? 'Control') : 'Unknown';
  },

  fireFAEvent(eventName: string, action: string, label?: string | null, value?: unknown) {
    if (!eventName || !action) return;
    const hasValue = value !== null && value !== undefined && !Number.isNaN(Number(value));
    screens.event(eventName, label ? { action, label, ...(hasValue && { value }) } : { action });
  },

  calculateActionCategory(eventName: string) {
    if (eventName === Constants.ITEM_EVENTS.BOOKMARK) return Constants.GA_DATA.ADD;
    return eventName === Constants.ITEM_EVENTS.RECOMMEND ? Constants.GA_DATA.RECOMMEND : undefined;
  },
  calculateCommentCategory(eventName: string) {
    if (eventName === Constants.ITEM_EVENTS.BOOKMARK) return Constants.GA_DATA.COMMENT_ADD;
    return eventName === Constants.ITEM_EVENTS.RECOMMEND ? Constants.GA_DATA.COMMENT_RECOMMEND : undefined;
  },
  calculateActionFromEmitter(name: string) {
    const { ADD_TO_LIST, DETAILS_PAGE, FEED, LIST, SEARCH } = Constants.GA_DATA;
    if (name.startsWith('CREATE_ITEM_')) return ADD_TO_LIST;
    if (name.startsWith('LIST_DETAIL_')) return LIST;
    if (name.startsWith('DETAIL_')) return DETAILS_PAGE;
    if (name === Constants.EVENT_EMITTER.SEARCH_EMITTER) return SEARCH;
    return name === Constants.EVENT_EMITTER.DISCOVER_EMITTER ? FEED : undefined;
  },

  calculateLabel(item: Item, list?: { parentId?: string } | null) {
    const category = item.categories?.[0] ?? '';
    return list?.parentId?.startsWith('System') ? category : Constants.GA_DATA.CUSTOM_DASH + category;
  },
};
