import { observer } from 'mobx-react-lite';
import { UserService } from '@/api/UserService';
import { messageOf } from '@/core/messageOf';
import { dialogs } from '@/platform/dialogs';
import { ownSettings } from '@/records/ownSettings';
import { ProfileSettingsToggleSection } from './ProfileSettingsToggleSection';

const DESCRIPTION =
  'When your account is private, only people you approve can see your activity, recommendations, and lists. ' +
  "Your existing followers won't be affected.";

function setPrivate(isPrivate: boolean) {
  const send = isPrivate ? UserService.markProfilePrivate : UserService.unmarkProfilePrivate;
  ownSettings.change(
    {
      show: { isPrivate },
      send: (done) => send(({ success, error }) => done(success ? null : (error ?? { code: 'NO_SUCCESS' }))),
      callerShowsError: true,
    },
    (error) => {
      if (!error) return;
      dialogs.alert('Oops', messageOf(error, 'This could not be changed.'), [{ text: 'OK' }]);
    },
  );
}

export const ProfileSettingsPrivacySection = observer(function ProfileSettingsPrivacySection() {
  return (
    <ProfileSettingsToggleSection
      title="Private account"
      description={DESCRIPTION}
      active={!!ownSettings.shown.isPrivate}
      onPress={setPrivate}
    />
  );
});
