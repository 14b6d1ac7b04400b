import { useEffect } from 'react';
import { AppSessionManager } from '@/app/session/AppSessionManager';
import { TabPage } from '@/app/tabbar/TabPage';

/** Lists, groups and discussions of everybody. */
export function Community() {
  useEffect(() => AppSessionManager.initializeSession('Community'), []);
  return (
    <TabPage
      title="Community"
      coming="Lists, groups and discussions of the community will come here. What you have saved is in My Stuff."
    />
  );
}

export default Community;
