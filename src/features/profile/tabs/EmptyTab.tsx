import { StyleSheet, View } from 'react-native';
import type { User } from '@/core/types';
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
  Vesk: 'No Vesk conversations yet',
};

/** Stands in a tab that holds nothing. */
export function EmptyTab({ tab, user, isOwn }: { tab: TabName; user: User; isOwn: boolean }) {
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
    Vesk: '',
  }[tab];
  return <Notice text={text} />;
}

const styles = StyleSheet.create({ actions: { paddingHorizontal: 20 } });
