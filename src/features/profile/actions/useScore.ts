import { useEffect } from 'react';
import { UserService } from '@/api/UserService';
import type { User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { settings } from '@/platform/settings';
import { shake } from '@/platform/shake';
import { session } from '@/session/session';

const VIEWERS = settings.SCORE_VIEWER_HANDLES.split(/[\s,]+/).filter(Boolean);
const NO_SCORE = '    ¯\\_(ツ)_/¯    ';

/** When the user shakes the phone, shows how well their taste matches the profile owner's. For selected users only. */
export function useScore(user: User | undefined, navigation: ScreenProps['navigation']) {
  const show = useStable(() => {
    const { handle: own = '' } = session.user;
    // Other open profiles detect the shake too, so react only on the frontmost one.
    if (!navigation.isFocused() || !user?.handle || user.handle === own || !VIEWERS.includes(own)) return;
    UserService.findPeopleKorvantaScore(user.handle, (error, score) => {
      const hasScore = !error && score !== null && score !== undefined;
      overlays.simpleAlert(
        hasScore ? `Korvanta Score (Visible for ${VIEWERS.join(' and ')} only) => ${score}` : NO_SCORE,
      );
    });
  });
  useEffect(() => (VIEWERS.length ? shake.onShake(show) : undefined), [show]);
}
