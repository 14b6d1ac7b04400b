import { event, members } from '../event';
import { fields, origin, user } from '../parts';

const type = fields({ Type: 'type' });

export const alertEvents = members({
  alertShown: event('Alert Shown', type, origin),
  alertDismissed: event('Alert Dismissed', type, origin),
  alertButtonPressed: event('Alert Button Pressed', type, fields({ 'Button Text': 'buttonText' }), origin),
  shownToast: event('Toast Shown', fields({ Type: 'toastType' }), origin),

  trackWalkthrough: event(({ name }: { name: string }) => name, user, type),
  trackStreamingModalViewed: event(
    ({ viewed, dismissed }: { viewed?: boolean; dismissed?: boolean }) =>
      `Streaming Devices Announcement Modal${(viewed && ' Shown') || (dismissed && ' Dismissed') || ''}`,
    user,
  ),
  trackTabsTutorial: tutorial('Shown'),
  trackTabsTutorialExit: tutorial('Skipped'),
});

function tutorial(what: string) {
  return (page: number, diamonds?: boolean) => {
    const pages = ['Intro', 'Today', `Community ${diamonds ? 'Diamonds' : 'People'}`, 'Discover', 'My Stuff'];
    event(`Full Screen Tutorial ${what}`, { Location: 'Onboarding', Feature: pages[page] }, user)();
  };
}
