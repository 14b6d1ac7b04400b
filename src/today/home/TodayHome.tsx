import { useEffect } from 'react';
import { AppSessionManager } from '@/app/session/AppSessionManager';
import { TabPage } from '@/app/tabbar/TabPage';

/** The first tab: cards with what to watch, read and listen to today. */
export function TodayHome() {
  useEffect(() => AppSessionManager.initializeSession('Today'), []);
  return (
    <TabPage
      title="Today"
      coming="Your daily picks of films, shows, books and podcasts will come here. What you have saved is in My Stuff."
    />
  );
}

export default TodayHome;
