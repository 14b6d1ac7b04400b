import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { UserService } from '@/api/UserService';
import { messageOf } from '@/core/messageOf';
import { dialogs } from '@/platform/dialogs';
import { oneByOne } from '@/session/oneByOne';
import { session } from '@/session/session';
import { ProfileSettingsToggleSection } from './ProfileSettingsToggleSection';

const MEANING =
  'When your account is private, only people you approve can see your activity, recommendations, and lists. ' +
  "Your existing followers won't be affected.";

/** Outlives the section, so that what was chosen last also arrives last. */
const inTurn = oneByOne();

/** Whether everybody may see the user's profile. The switch moves at once, and back when the service refuses. */
export const ProfileSettingsPrivacySection = observer(function ProfileSettingsPrivacySection() {
  const [chosen, setChosen] = useState<boolean>();
  const flips = useRef(0);

  const choose = (isPrivate: boolean) => {
    const flip = (flips.current += 1);
    const sameSession = session.watch();
    setChosen(isPrivate);
    inTurn('privacy', (done) => {
      const send = isPrivate ? UserService.markProfilePrivate : UserService.unmarkProfilePrivate;
      send(({ success, error }) => {
        done();
        if (flip !== flips.current || !sameSession()) return;
        setChosen(undefined);
        if (!success) dialogs.alert('Oops', messageOf(error, 'This could not be changed.'), [{ text: 'OK' }]);
      });
    });
  };

  return (
    <ProfileSettingsToggleSection
      title="Private account"
      description={MEANING}
      active={chosen ?? !!session.user.isPrivate}
      onPress={choose}
    />
  );
});
