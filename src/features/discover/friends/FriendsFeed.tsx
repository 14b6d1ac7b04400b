import { TabPage } from '@/ui/kit/TabPage';

/** What the people that the user follows watch, read and listen to. */
export const FriendsFeed = () => (
  <TabPage
    title="Friends"
    coming="What your friends watch, read and listen to will come here. What you have saved is in My Stuff."
  />
);

export default FriendsFeed;
