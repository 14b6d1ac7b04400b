import { useEffect } from 'react';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { ExploreSearchHeader } from '@/features/search/components/header/ExploreSearchHeader';
import { TabPage } from '@/ui/kit/TabPage';

/** Questions for recommendations, and what others suggest. */
export function Asks() {
  useEffect(() => AppSessionManager.initializeSession('Ask'), []);
  return (
    <TabPage
      header={<ExploreSearchHeader origin="Asks Tab" />}
      notice={{
        title: 'Coming soon',
        text: 'Ask others what to watch, read or listen to next. What you have saved is in My Stuff.',
      }}
    />
  );
}

export default Asks;
