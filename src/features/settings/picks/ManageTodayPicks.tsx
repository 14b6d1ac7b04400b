import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, Text } from 'react-native';
import { notificationEvents } from '@/analytics/events/notifications';
import { telemetry } from '@/analytics/telemetry';
import { PreferenceService } from '@/api/PreferenceService';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { AuthManager } from '@/features/account/AuthManager';
import { StreamingServiceHelper } from '@/features/tv/StreamingServiceHelper';
import type { ScreenProps } from '@/nav/params';
import { ownSettings, type Settings } from '@/records/ownSettings';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useTheme } from '@/ui/theme/useTheme';
import { SettingsPage } from '../components/SettingsPage';
import { SwitchRow } from '../components/SwitchRow';

const isExcluded = ({ todaySettings }: Settings, service: string) =>
  !!todaySettings?.excludedStreamingServices?.includes(service.toLowerCase());

function flipQuizzes(showQuiz: boolean) {
  if (showQuiz) notificationEvents.enabledTodayQuizzes();
  else notificationEvents.disabledTodayQuizzes();
  ownSettings.change({
    show: ({ todaySettings }) => ({ todaySettings: { ...todaySettings, showQuiz } }),
    send: (done) => UserService.updateShowQuiz(showQuiz, done),
  });
}

/** Includes or excludes a streaming service. Sends all excluded ones, because the server replaces its list. */
function flipService(services: readonly string[], provider: string, setting: boolean, location?: string) {
  notificationEvents.reportStreamingSetting({ provider, setting, location });
  const excludedFrom = (known: Settings) =>
    services.filter((service) => (service === provider ? !setting : isExcluded(known, service)));
  ownSettings.change({
    show: (known) => ({
      todaySettings: {
        ...known.todaySettings,
        excludedStreamingServices: excludedFrom(known).map((service) => service.toLowerCase()),
      },
    }),
    send(done, known) {
      const excluded = excludedFrom(known);
      telemetry.setBrazeUserProperties({ excludedTodayStreamingServices: excluded });
      PreferenceService.excludeServices(excluded, ({ error }) => done(error));
    },
  });
}

export const ManageTodayPicks = observer(function ManageTodayPicks({ route }: ScreenProps<'ManageTodayPicks'>) {
  const { origin } = route.params ?? {};
  const { TextStyles } = useTheme().Theme;
  const services = StreamingServiceHelper.getContentPreferenceServices();
  const settings = ownSettings.shown;

  useEffect(() => {
    notificationEvents.openedManageTodayPicks({ origin });
    // Load the latest list of excluded services. Each change sends the whole list, so an outdated one would undo
    // changes that the user has made on another device.
    AuthManager.refreshCurrentUser();
    return () => AuthManager.refreshCurrentUser();
  }, [origin]);

  return (
    <SettingsPage>
      <SwitchRow title="See Quizzes" isOn={settings.todaySettings?.showQuiz !== false} onChange={flipQuizzes} />
      <Text style={[TextStyles.unlucky, styles.text]}>
        To customize which “Coming to Streaming” and “Leaving Streaming” lists you see in your Today tab, please select
        your streaming services below.
      </Text>
      {services.map((service) => (
        <SwitchRow
          key={service}
          title={service}
          isOn={!isExcluded(settings, service)}
          onChange={(isOn) => flipService(services, service, isOn, origin)}
        />
      ))}
    </SettingsPage>
  );
});

Object.assign(ManageTodayPicks, { navigationOptions: NavigationHeaders.defaultHeader('Manage Today Picks') });

export default ManageTodayPicks;

const styles = StyleSheet.create({ text: { maxWidth: Constants.FORM_WIDTH, lineHeight: 19, paddingVertical: 16 } });
