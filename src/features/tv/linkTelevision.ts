import dayjs from 'dayjs';
import { accountEvents } from '@/analytics/events/accounts';
import { telemetry } from '@/analytics/telemetry';
import { TVAuthService } from '@/api/TVAuthService';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import type { Television } from '@/core/events';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { dialogs } from '@/platform/dialogs';
import { CacheManager } from '@/session/cache/CacheManager';
import { running } from '@/session/process';
import { session } from '@/session/session';

const NEW_ACCOUNT_MINUTES = 5;

function remember() {
  CacheManager.setItem(Constants.USER_HAS_PAIRED_WITH_TV, true);
  OnboardingManager.setTVConnectModalComplete();
  const { createDate } = session.user;
  if (createDate && dayjs().isBefore(dayjs(createDate).add(NEW_ACCOUNT_MINUTES, 'minute'))) {
    accountEvents.onboardedFromTV();
  }
  telemetry.setBrazeUserProperties({ tvConnected: true });
  UserService.updateUser({ tvConnected: true });
}

/** Lets a television into the account, if the user agrees: whoever made the link may be somebody else. */
export function linkTelevision({ code, deviceName }: Television, onLinked: () => void) {
  const sameSession = session.watch();
  running.connectedTV = null; // asked about once
  if (!code) return;
  const activate = () => {
    if (!sameSession()) return;
    TVAuthService.activateTV(code, ({ error }) => {
      if (error || !sameSession()) return;
      remember();
      onLinked();
    });
  };
  dialogs.alert(
    'Link your TV?',
    `'${deviceName || 'A TV'}' will be signed in to your account. Only agree if it is yours.`,
    [
      { text: 'Not now', style: 'cancel' },
      { text: 'Link', onPress: activate },
    ],
  );
}
