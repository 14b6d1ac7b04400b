import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { linkEvents } from '@/analytics/events/links';
import type { User } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { overlays } from '@/nav/overlays';
import { screens } from '@/nav/screens';
import { CreateActionCard } from '@/ui/kit/CreateActionCard';
import { Notice } from '@/ui/kit/Notice';
import type { TabName } from './profileFeeds';

/** On the own profile: makes something for the tab. A bare activity offers all of it. */
export function CreateAction({ tab }: { tab: TabName }) {
  return (
    <View style={styles.actions}>
      {tab !== 'Asks' ? (
        <CreateActionCard
          description="Create a new list"
          onPress={() => screens.startCreateList({ origin: 'Profile' })}
        />
      ) : null}
      {tab !== 'Lists' ? (
        <CreateActionCard
          description="Ask for recommendations"
          onPress={() => screens.startCreateAsk({ location: 'Profile' })}
        />
      ) : null}
    </View>
  );
}

const OWN: Record<TabName, string> = {
  Activity: 'No posts yet. What you review, put together and ask shows here.',
  Recs: 'No Likes yet',
  Lists: 'Get organized\n\nCollect old favorites or craft bucket lists. This space is where all your lists live.',
  Asks: "Get to askin'\n\nScore great recommendations from your community!",
  Vesk: 'No Vesk conversations yet\n\nWhen you text Vesk, your conversation history will show up here.',
};

/** Leads to the first question to the companion. */
const EmptyVesk = observer(function EmptyVesk() {
  const { veskStore } = useStores();
  useEffect(() => void veskStore.fetchVeskPhoneNumber(), [veskStore]);
  const write = () => {
    const link = veskStore.veskPhoneNumber;
    linkEvents.touchedURL({ link, type: 'SMS', origin: 'Profile | Vesk Tab' });
    overlays.openSMS(link);
  };
  return <Notice text={OWN.Vesk} action="Text Vesk" onPress={write} />;
});

/** Stands in a tab that holds nothing. */
export function EmptyTab({ tab, user, isOwn }: { tab: TabName; user: User; isOwn: boolean }) {
  if (tab === 'Vesk') return <EmptyVesk />;
  if (isOwn) {
    return (
      <>
        <Notice text={OWN[tab]} />
        {tab === 'Activity' ? <CreateAction tab={tab} /> : null}
      </>
    );
  }
  const name = user.firstName ?? user.handle ?? 'This person';
  const text = {
    Activity: 'No posts yet',
    Recs: 'No Likes yet',
    Lists: `${name} hasn't created any lists`,
    Asks: `${name} hasn't created any asks`,
  }[tab];
  return <Notice text={text} />;
}

const styles = StyleSheet.create({ actions: { paddingHorizontal: 20 } });
