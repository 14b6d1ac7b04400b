import { isVorlinBuild } from '@/core/build';
import { Constants } from '@/core/Constants';
import { getRandomCoinColor } from '@/core/getRandomCoinColor';
import { NumberHelper } from '@/core/NumberHelper';
import type { User } from '@/core/types';
import { settings } from '@/platform/settings';
import { processState } from './processState';
import { session } from './session';

const SCREENPLAY = ['Shows', 'Show', 'Movies', 'Movie', 'Screenplay'];
/** Country code, area code (optionally in parentheses), and the number in one or two parts. */
const PHONE = /^\+?[1-9]\d{0,2}[-.\s]?\(?\d{1,4}\)?[-.\s]?\d{1,4}[-.\s]?\d{1,9}$/;
const TIKTOK_SOURCES = /promotely|bytedance/i;

export const checks = {
  abbreviateNumber: NumberHelper.abbreviateNumber,
  getProperCategory: (category: string) => (SCREENPLAY.includes(category) ? 'TV & Movies' : category),
  getProperCategoryTitle: (category: string) => (SCREENPLAY.includes(category) ? 'TV Show or Movie' : category),

  getRandomInt: (max: number) => Math.floor(Math.random() * Math.floor(max)),
  getRandomCoinColor,

  getUserAge: () => (session.user.birthYear ? new Date().getFullYear() - session.user.birthYear : undefined),

  userHasUnlockedCategory(category: string, { interestProfile }: User) {
    if (!interestProfile) return false;
    const keys = ['screenplay', 'Shows', 'Movies'].includes(category) ? ['Shows', 'Movies'] : [category];
    return keys.some((key) => !!interestProfile[key]);
  },

  isValidHandleFormat: (handle: string) => !/korvanta/i.test(handle) && /^[\w.-]+$/.test(handle),

  isValidPhoneNumber(text: string) {
    const digits = text.replace(/\D/g, '').length;
    return PHONE.test(text) && digits >= 10 && digits <= 15;
  },

  isVorlinBuild,
  isVesk: (userId?: string | null) => !!userId && userId === Constants.VESK_ID,
  isDebug: () => settings.ENVIRONMENT !== 'prod',

  isTikTokUser: () => TIKTOK_SOURCES.test(String(processState.appsflyerAttribution?.media_source ?? '')),
  isFromArcadeCampaign: () =>
    [processState.appsflyerAttribution, processState.appsflyerAttributionMock]
      .map((record) => record?.media_source)
      .concat(session.user.mediaSource)
      .some((source) => String(source ?? '').toLowerCase() === 'arcadeappdownload'),
  isYoungTikTokUser() {
    const age = checks.getUserAge();
    return !!age && age <= Constants.MAX_AGE_FOR_YOUNG_TIKTOK_DEMO && checks.isTikTokUser();
  },

  convertRotationToGradientProps(degrees: number) {
    const at = (turn: number) => 0.5 + 0.5 * Math.sin(((degrees - turn) * Math.PI) / 180);
    const [x, y] = [at(180), at(270)];
    return { start: { x, y }, end: { x: 1 - x, y: 1 - y } };
  },
};
