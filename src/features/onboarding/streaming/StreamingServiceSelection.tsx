import { observer } from 'mobx-react-lite';
import { useEffect, useLayoutEffect, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { useNewestOnly } from '@/core/newestOnly';
import { usePressGuard } from '@/core/pressGuard';
import type { ProviderGroup } from '@/core/Provider';
import type { Failure } from '@/core/types';
import { useStable } from '@/core/useStable';
import { AuthManager } from '@/features/account/AuthManager';
import { StreamingServiceHelper } from '@/features/tv/StreamingServiceHelper';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import type { RouteParams, ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { offerToSave } from '@/nav/useUnsavedBack';
import { isSessionError } from '@/records/showChangeError';
import { session } from '@/session/session';
import { Chip } from '@/ui/kit/Chip';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { choices } from '../choices';
import { ProviderCard } from './ProviderCard';

type Screen = ScreenProps<'StreamingServiceSelection'>;

const HEADER = NavigationHeaders.shadowHeader('Streaming Preferences');
const FILTERS: { type: ProviderGroup | 'all'; title: string }[] = [
  { type: 'all', title: 'All Services' },
  { type: 'popular', title: 'Popular' },
  { type: 'free', title: 'Free' },
  { type: 'paid', title: 'Buy/Rent' },
];
/** Gives the previous page time to appear. */
const TOAST_DELAY_MS = 500;

function tellChange(isFirst: boolean, origin: string, tell?: (message: string) => void) {
  if (tell) return tell(isFirst ? 'Streaming Services Set' : 'Updated Streaming Services');
  const toast = {
    position: 'flex-start',
    toastType: 'Updated Preferred Streaming Services',
    origin,
    duration: 4500,
    pointerEvents: 'auto',
    bodyText: 'Your preferred streaming services have been updated!',
  } as const;
  setTimeout(() => overlays.showToast(toast), TOAST_DELAY_MS);
}

export const StreamingServiceSelection = observer(function StreamingServiceSelection({ navigation, route }: Screen) {
  const { origin = 'Onboarding', actionText = 'Next', finishCallback, ...params } = route.params ?? {};
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const [filter, setFilter] = useState<ProviderGroup | 'all'>('popular');
  const [isSaving, setSaving] = useState(false);
  const newest = useNewestOnly();
  const leadsOn = params.isOnboarding || params.fromGenreSelection;

  useEffect(() => {
    track('Streaming Service Selection Loaded', { origin });
    // Saving replaces the whole list, so first load what the user has selected on another device.
    AuthManager.refreshCurrentUser();
  }, [origin]);
  // Outside the setup, discard what the user selected before leaving without saving, because it would look saved.
  useLayoutEffect(() => {
    if (!leadsOn) void choices.restored.then(() => choices.discardServices());
  }, [leadsOn]);

  const services = choices.selectedStreamingServices;
  const before = session.user.streamingServices ?? [];
  const isChanged = services.length !== before.length || services.some((one) => !before.includes(one));
  const save = usePressGuard(() => {
    track('Streaming Service Selection Screen - Next Touched', {
      Location: origin,
      Services: services,
      'Num Services Set': services.length,
      'Streaming Service Preferences Set': services.length > 0,
    });
    setSaving(true);
    const leave = newest((error?: Failure | null) => {
      setSaving(false);
      if (error) {
        if (isSessionError(error)) return;
        const message = "We're experiencing issues at the moment. Please try again later.";
        return overlays.simpleAlert('Whoops', message);
      }
      if (leadsOn) return push('RecSelection', route.params as RouteParams['RecSelection']);
      if (isChanged) tellChange(!before.length, origin, finishCallback as (message: string) => void);
      closeSelf({ navigation, route });
    });
    UserService.updateStreamingServices([...services], (error) => {
      if (!error) choices.markServicesSaved(services);
      leave(error);
    });
  });
  const isUnsaved = isChanged && !leadsOn && !isSaving;
  const goBack = useStable(() => {
    const close = () => closeSelf({ navigation, route });
    if (!isUnsaved) return close();
    offerToSave(() => save(), close);
  });
  useBack(() => {
    track('Back Button on Streaming Service Selection Screen', { origin });
    goBack();
  });
  useHeaderOptions(
    useMemo(() => {
      const action = isSaving ? NavigationHeaders.rightLoader() : NavigationHeaders.mainAction(actionText, save);
      const back = { ...NavigationHeaders.backHandler(goBack), ...NavigationHeaders.withoutSwipe(isUnsaved) };
      return { ...HEADER, ...back, ...action };
    }, [actionText, isSaving, isUnsaved, goBack, save]),
  );

  const providers =
    filter === 'all'
      ? StreamingServiceHelper.getProvidersForSelection()
      : StreamingServiceHelper.getFilteredProvidersForSelection(filter);
  return (
    <ScrollView
      style={{ backgroundColor: Colors.WHITE }}
      contentContainerStyle={[styles.page, { paddingBottom: bottom + 32 }]}
    >
      {origin === 'Onboarding' ? (
        <View style={[styles.box, { backgroundColor: Colors.CTA_BACKGROUND }]}>
          <Text role="heading" aria-level={2} style={[TextStyles.h4, TextStyles.semiBold]}>
            What are your preferred streaming services?
          </Text>
          <Text style={[TextStyles.regular, styles.text, { color: Colors.BLACK_65 }]}>
            Get prioritized recommendations from services you subscribe to.
          </Text>
        </View>
      ) : (
        <Text style={[TextStyles.regular, styles.text]}>
          We won&apos;t totally hide stuff from other services, if we really think it&apos;s a good match!
        </Text>
      )}
      <View style={styles.filters}>
        {FILTERS.map(({ type, title }) => (
          <Chip
            key={type}
            text={title}
            isOn={type === filter}
            color={Colors.PRIMARY_BLUE}
            onPress={() => setFilter(type)}
          />
        ))}
      </View>
      <View style={styles.grid}>
        {providers.map((provider) => (
          <ProviderCard key={provider.watchAvailabilityKey} provider={provider} />
        ))}
      </View>
    </ScrollView>
  );
});

export default Object.assign(StreamingServiceSelection, { navigationOptions: HEADER });

const styles = StyleSheet.create({
  page: { ...Columns.reading, padding: Constants.PAGE_SIDE, gap: 20 },
  box: { borderRadius: 12, padding: 16, gap: 4 },
  text: { lineHeight: 20 },
  filters: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -8, rowGap: 16 },
});
