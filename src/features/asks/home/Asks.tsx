import { useEffect } from 'react';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { ActionButton } from '@/features/newPost/ActionButton';
import { TabPage } from '@/ui/kit/TabPage';

/** Questions for recommendations, and what others suggest. */
export function Asks() {
  useEffect(() => AppSessionManager.initializeSession('Ask'), []);
  return (
    <TabPage
      title="Asks"
      action={<ActionButton origin="Asks Tab" />}
      notice={{
        title: 'Coming soon',
        text: 'Ask others what to watch, read or listen to next. What you have saved is in My Stuff.',
      }}
    />
  );
}

export default Asks;
