import { useEffect } from 'react';
import { createScreenCheck } from '@/nav/navigationRef';
import { screens } from '@/nav/screens';
import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { withBottomTray } from '@/ui/kit/tray/withBottomTray';
import { EventDetailView } from './EventDetailView';

function Content({ route, tray }: TrayContentProps<'EventDetailTray'>) {
  const { event, club, onClubEventUpdate } = route.params ?? {};
  useEffect(() => tray.followContent(), [tray]);
  const reopen = () => screens.gotoClubEventTray({ event, club, onClubEventUpdate }, createScreenCheck());
  return (
    <EventDetailView
      viewParams={{ ...route.params, isFullScreen: false }}
      toggleModal={tray.close}
      scroll={tray.scroll}
      resumeModal={() => setTimeout(reopen)} // wait, because the linked page calls this just before it closes
    />
  );
}

export const EventDetailTray = withBottomTray<'EventDetailTray'>(
  Object.assign(Content, { defaultProps: { label: 'Event', reach: 0.85, isBare: true, scrollsItself: true } }),
);
export default EventDetailTray;
