import dayjs from 'dayjs';
import { accountEvents } from '@/analytics/events/accounts';
import { telemetry } from '@/analytics/telemetry';
import { TVAuthService } from '@/api/TVAuthService';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Television } from '@/core/events';
import { messageOf } from '@/core/messageOf';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { setUpTelevision } from '@/features/account/setUpTelevision';
import { dialogs } from '@/platform/dialogs';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';

const NEW_ACCOUNT_MINUTES = 5;
/** Maximum wait for the server's response. */
const MAX_WAIT_MS = 12_000;
const NO_ANSWER = 'The service did not answer.';

/** Codes that the user is being asked about or has accepted. */
const handled = new Set<string>();

export function rememberTelevision() {
  CacheManager.setItem(Constants.USER_HAS_PAIRED_WITH_TV, true);
  OnboardingManager.setTVConnectModalComplete();
  telemetry.setBrazeUserProperties({ tvConnected: true });
  UserService.updateUser({ tvConnected: true });
}

function trackNewAccount() {
  const { createDate } = session.user;
  if (createDate && dayjs().isBefore(dayjs(createDate).add(NEW_ACCOUNT_MINUTES, 'minute'))) {
    accountEvents.onboardedFromTV();
  }
}

/**
 * Asks the user before linking a television, because it may belong to someone else: anyone nearby can turn one on, and
 * anyone can send a link with a code.
 */
export function linkTelevision({ code, deviceName }: Television, onLinked: (television: Television) => void) {
  setUpTelevision.forget(); // otherwise, the app would ask about the same television again
  const key = `${session.epoch} ${code}`;
  if (!code || handled.has(key)) return;
  handled.add(key);
  const forget = () => void handled.delete(key);

  const activate = () => {
    let isWaiting = true;
    const giveUp = (reason: string) => {
      if (isWaiting) refuse(reason);
      isWaiting = false;
    };
    const timer = setTimeout(() => giveUp(NO_ANSWER), MAX_WAIT_MS);
    TVAuthService.activateTV(code, ({ error, deviceName: ownName }) => {
      clearTimeout(timer);
      if (error) return giveUp(messageOf(error, NO_ANSWER));
      rememberTelevision();
      trackNewAccount();
      EventEmitterManager.emit(null, Constants.MULTIPEER.STATUS_EVENTS.VERIFIED_CODE);
      onLinked({ code, deviceName: ownName || deviceName });
    });
  };
  const refuse = session.unlessEnded((reason: string) =>
    dialogs.alert('Your TV could not be linked', reason, [
      { text: 'Cancel', style: 'cancel', onPress: forget },
      { text: 'Try again', onPress: activate },
    ]),
  );

  dialogs.alert(
    'Link your TV?',
    `${deviceName ? `'${deviceName}'` : 'A TV'} will be signed in to your account. Only agree if it is yours and shows the code ${code}.`,
    [
      { text: 'Not now', style: 'cancel', onPress: forget },
      { text: 'Link', onPress: activate },
    ],
  );
}
