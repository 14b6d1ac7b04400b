import { TabPage } from '@/ui/kit/TabPage';

/** What the people that the user follows watch, read and listen to. */
export const FriendsFeed = () => (
  <TabPage
    title="Friends"
    notice={{
      title: 'Coming soon',
      text: 'What your friends watch, read and listen to. What you have saved is in My Stuff.',
    }}
  />
);

export default FriendsFeed;
