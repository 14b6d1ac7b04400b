import { useEffect, useReducer, useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';
import { ABTestingManager } from '@/features/account/ABTestingManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { push } from '@/nav/navigationRef';
import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { stageList } from '@/session/stages/stageList';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { TextLink } from '@/ui/kit/text/TextLink';
import { useTheme } from '@/ui/theme/useTheme';
import { SettingsPage } from '../components/SettingsPage';
import { CacheKeyToggle } from './CacheKeyToggle';
import { DebugRow } from './DebugRow';

/** A list with 40 titles in the server's sample data. */
const LONG_LIST = 'd89ae2619924c2b8d327ebd8';
/** Wait before reading the values again, because resets are written in the background. */
const RELOAD_DELAY_MS = 2000;
const CACHE_RELOAD_DELAY_MS = 1000;
const CLEAR_DELAY_MS = 500;

const RESETTABLE = /onboarding\.|type|variant|ab\./i;

type Values = Record<string, unknown>;

function textOf(value: unknown) {
  if (value === null || value === undefined) return '-';
  return typeof value === 'object' ? JSON.stringify(value, null, 2) : String(value);
}

const variantsIn = (values: object) =>
  Object.keys(values).filter(
    (name) => /(Enabled|Variant)$/.test(name) && typeof (values as Values)[name] !== 'function',
  );

/** Puts the onboarding keys first, in reverse order, and omits the keys of the user's own data. */
function sorted(keys: string[]) {
  const isStage = (key: string) => key.startsWith('onboarding.');
  return [
    ...keys.filter(isStage).reverse(),
    ...keys.filter((key) => !isStage(key) && !key.includes('user.') && key !== Constants.USER),
  ];
}

/**
 * Returns the push token, the last notification, details of how it arrived, and the last silent notification's action.
 */
function useNotificationData() {
  const [notes, setNotes] = useState<unknown[]>([]);
  useEffect(() => {
    let isOpen = true;
    const keys = [session.userId, 'Last Notification', 'Last Notification eventData', 'Last Action'];
    void Promise.all(keys.map((key) => CacheManager.getItemWithPromise(key))).then((all) => isOpen && setNotes(all));
    return () => void (isOpen = false);
  }, []);
  return notes;
}

function Section({ label, children }: { label: string; children: ReactNode }) {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.section}>
      <Text role="heading" aria-level={2} style={[TextStyles.regular, TextStyles.weightBold]}>
        {label}
      </Text>
      {typeof children === 'string' ? (
        <Text selectable style={[TextStyles.regular, styles.value]}>
          {children}
        </Text>
      ) : (
        children
      )}
    </View>
  );
}

/**
 * Shows testers the app's state and lets them change some of it: the first press selects a row, the second one runs its
 * action, such as resetting the value.
 */
export function DebugView() {
  const { Colors, TextStyles } = useTheme().Theme;
  const [token, notification, handling, action] = useNotificationData();
  const [cacheKeys, setKeys] = useState<string[]>([]);
  const [selected, select] = useState<string>();
  const [busy, setBusy] = useState<string>();
  const [ageIsSet, setAge] = useReducer(() => true, false);

  const reload = useStable(() => {
    void CacheManager.getAllCacheKeys().then((keys) => {
      setKeys(sorted(keys));
      select(undefined);
      setBusy(undefined);
    });
  });
  useEffect(reload, [reload]);

  /** A row that runs `act` when pressed a second time. */
  const row = (id: string, text: string, act: () => void) => (
    <DebugRow
      key={id}
      text={text}
      highlighted={selected === id}
      isBusy={busy === id}
      onPress={() => (selected === id ? act() : select(id))}
    />
  );
  const variants = (values: object) =>
    variantsIn(values).map((name) =>
      row(name, `${name}: ${textOf((values as Values)[name])}`, () => {
        setBusy(name);
        ABTestingManager.resetVariantsForTest('', () => void setTimeout(reload, RELOAD_DELAY_MS));
      }),
    );
  const resetStage = (id: string) => {
    setBusy(id);
    OnboardingManager.resetStatusCompleteFor(id);
    setTimeout(reload, RELOAD_DELAY_MS);
  };
  const clearSoon = () => void setTimeout(() => select(undefined), CLEAR_DELAY_MS);
  const resetAge = () => {
    processState.accountAge = ageIsSet ? Number(processState.accountAge) + 1 : 0;
    setAge();
    clearSoon();
  };
  const enableTestFeed = () => {
    processState.useTodayFeedTest = true;
    EventEmitterManager.emit(null, Constants.APP_REFRESH);
    clearSoon();
  };
  const resetKey = (key: string) => {
    if (selected !== key || !RESETTABLE.test(key)) return select(key);
    setBusy(key);
    CacheManager.removeItem(key);
    setTimeout(reload, CACHE_RELOAD_DELAY_MS);
  };
  const forKey = (key: string) => ({
    cacheKey: key,
    highlighted: selected === key,
    resetting: busy === key,
    onReset: resetKey,
  });

  return (
    <SettingsPage>
      <Section label="TOKEN:">{textOf(token)}</Section>
      <Section label="LAST NOTIFICATION:">{textOf(notification)}</Section>
      <Section label="LAST NOTIFICATION DEBUG:">{textOf(handling)}</Section>
      <Section label=">LAST ACTION DEBUG:">{textOf(action)}</Section>
      <Section label="ACCOUNT AGE:">{textOf(processState.accountAge)}</Section>
      <Section label="FEED SESSION NUMBER:">{textOf(processState.feedSessionNumber)}</Section>
      <Section label="LONG LIST:">
        <TextLink
          style={[TextStyles.regular, styles.value, { color: Colors.PRIMARY_BLUE }]}
          onPress={() => push('ListDetail', { listId: LONG_LIST, origin: 'DebugView' })}
        >
          Big List
        </TextLink>
      </Section>
      <Section label="ABTestingManager variants:">{variants(ABTestingManager)}</Section>
      <Section label="Global variants:">{variants(processState)}</Section>
      <Section label="Onboarding settings:">
        {row('AccountAge', `Account Age: ${textOf(processState.accountAge)}`, resetAge)}
        {row('TodayReset', `Today Feed Test: ${processState.useTodayFeedTest}`, enableTestFeed)}
        {stageList.all.map(({ id, complete }) => row(id, `${id}: ${complete}`, () => resetStage(id)))}
      </Section>
      <Section label="Cache:">
        {cacheKeys.map((key) => (
          <CacheKeyToggle key={key} {...forKey(key)} />
        ))}
      </Section>
      <Section label="User:">
        <CacheKeyToggle {...forKey(Constants.USER)} expandValue />
      </Section>
    </SettingsPage>
  );
}

DebugView.navigationOptions = NavigationHeaders.defaultHeader();

export default DebugView;

const styles = StyleSheet.create({
  section: { paddingVertical: 12, gap: 4 },
  value: { lineHeight: 19 },
});
