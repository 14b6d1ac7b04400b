import { useEffect } from 'react';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { invitationLinks } from '@/features/people/invitationLinks';
import { ExploreSearchHeader } from '@/features/search/components/header/ExploreSearchHeader';
import { focus } from '@/session/focus';
import { TabPage } from '@/ui/kit/TabPage';

const SETTLE_MS = 1000;

/** Lists, groups and discussions of everybody. */
export function Community() {
  useEffect(() => {
    AppSessionManager.initializeSession('Community');
    // Somebody may have invited the user before they signed in. Whoever only passes by is not held up.
    const timer = setTimeout(() => {
      if (focus.tab === 'Community') void invitationLinks.referralInvitedbyCheck();
    }, SETTLE_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <TabPage
      header={<ExploreSearchHeader origin="Community" />}
      notice={{
        title: 'Coming soon',
        text: 'Lists, groups and discussions of the community. What you have saved is in My Stuff.',
      }}
    />
  );
}

export default Community;
