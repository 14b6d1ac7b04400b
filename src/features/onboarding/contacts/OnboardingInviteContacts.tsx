import { useEffect, useMemo, useRef } from 'react';
import { onboardingEvents } from '@/analytics/events/onboarding';
import { useStable } from '@/core/useStable';
import { useAddressBook } from '@/features/people/addressBook';
import { InviteContactsView } from '@/features/people/components/InviteContactsView';
import { useBack } from '@/nav/useBack';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { setUpFlow } from '../setUpFlow';

const HEADER = { ...NavigationHeaders.defaultHeader(''), ...NavigationHeaders.noWayBack() };
const ORIGIN = { origin: 'Onboarding' };

export function OnboardingInviteContacts() {
  const invited = useRef(0);
  const left = useRef(false);
  const goOn = useStable(() => {
    if (left.current) return;
    left.current = true;
    onboardingEvents.nextPressedOnInviteConnectedContacts({ count: invited.current, ...ORIGIN });
    setUpFlow.navigateToFinishOnboarding();
  });
  // Skip the screen if the contacts can't be read.
  const { contacts, contactsOnKorvanta, contactsLoaded, read } = useAddressBook(goOn);

  useEffect(() => {
    onboardingEvents.viewedInvitedConnectedContactsScreen(ORIGIN);
    void read();
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the screen opens
  }, []);
  const isEmpty = contactsLoaded && !contacts.length && !contactsOnKorvanta.length;
  useEffect(() => {
    if (isEmpty) goOn();
  }, [isEmpty, goOn]);

  useBack(() => {});
  useHeaderOptions(useMemo(() => ({ ...HEADER, ...NavigationHeaders.mainAction('Done', goOn) }), [goOn]));

  return (
    <InviteContactsView
      userCanAccessContacts
      contactsLoaded={contactsLoaded && !isEmpty}
      contacts={contacts}
      contactsOnKorvanta={contactsOnKorvanta}
      onRetry={() => void read()}
      onInvite={() => void (invited.current += 1)}
      origin={ORIGIN.origin}
    />
  );
}
OnboardingInviteContacts.navigationOptions = HEADER;

export default OnboardingInviteContacts;
