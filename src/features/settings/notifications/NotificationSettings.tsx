import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { notificationEvents } from '@/analytics/events/notifications';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';
import { permissionFlows } from '@/features/account/permissionFlows';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { ownSettings } from '@/records/ownSettings';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { SettingsPage } from '../components/SettingsPage';
import { SwitchRow } from '../components/SwitchRow';
import { EnableNotifications } from './EnableNotifications';
import { PUSH_SETTINGS } from './pushSettings';

/** Returns whether a kind of notification is on. All are on by default. */
const isOn = (name: string) => ownSettings.shown.settings?.find((setting) => setting?.name === name)?.value !== false;

function flip(name: string, value: boolean) {
  // Tell the marketing service before the server responds, because the user may close the app.
  notificationEvents.setMarketingOptOut(name, value);
  ownSettings.change(
    {
      show: ({ settings = [] }) => ({
        settings: [...settings.filter((setting) => setting?.name !== name), { name, value }],
      }),
      send: (done) => UserService.updateSetting(name, value, (settings) => done(null, settings), done),
    },
    (error) => {
      if (error) notificationEvents.setMarketingOptOut(name, isOn(name));
      else notificationEvents.reportNotificationSetting({ setting: [name, value] });
    },
  );
}

/** Returns whether the system allows notifications, or undefined until this is known. */
function usePermission(onGranted: () => void) {
  const [isGranted, setGranted] = useState<boolean>();
  const update = useStable((granted: boolean) => {
    setGranted(granted);
    if (granted) onGranted();
  });
  useEffect(() => {
    let isOpen = true;
    const check = () => permissionFlows.isAuthorized((granted) => isOpen && update(granted));
    check();
    if (Device.isIOS()) void permissionFlows.requestPermissions().then(check);
    const subscription = EventEmitterManager.addListener(null, Constants.APP_EVENTS.RESUME, check);
    return () => {
      isOpen = false;
      subscription.remove();
    };
  }, [update]);
  return isGranted;
}

/** Closes itself once notifications are allowed, if it was opened from an in-app message. */
export const NotificationSettings = observer(function NotificationSettings(
  screen: ScreenProps<'NotificationSettings'>,
) {
  const { fromMessage } = screen.route.params ?? {};
  const isGranted = usePermission(() => fromMessage && closeSelf(screen));
  useEffect(() => {
    if (fromMessage) track('Notification Permission - Loaded', { location: fromMessage });
    UserService.getSettings();
  }, [fromMessage]);

  if (!isGranted) return <SettingsPage head={isGranted === false && <EnableNotifications />} />;
  return (
    <SettingsPage>
      {Object.entries(PUSH_SETTINGS).map(([name, title]) => (
        <SwitchRow key={name} title={title} isOn={isOn(name)} onChange={(value) => flip(name, value)} />
      ))}
    </SettingsPage>
  );
});

Object.assign(NotificationSettings, { navigationOptions: NavigationHeaders.defaultHeader('Push notifications') });

export default NotificationSettings;
