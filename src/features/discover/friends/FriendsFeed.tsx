import { ExploreSearchHeader } from '@/features/search/components/header/ExploreSearchHeader';
import { TabPage } from '@/ui/kit/TabPage';

/** What the people that the user follows watch, read and listen to. */
export const FriendsFeed = () => (
  <TabPage
    header={<ExploreSearchHeader origin="Friends Feed" />}
    notice={{
      title: 'Coming soon',
      text: 'What your friends watch, read and listen to. What you have saved is in My Stuff.',
    }}
  />
);

export default FriendsFeed;
