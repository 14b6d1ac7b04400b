import { useMemo } from 'react';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';

/** Gives a form its header with "Next" at the right: grey until the form can be sent, a spinner while it is on its way. */
export function useNextAction(
  title: string,
  submit: () => void,
  { enabled, busy }: { enabled: boolean; busy: boolean },
) {
  const options = useMemo(() => {
    const header = NavigationHeaders.shadowHeader(title);
    if (busy) return { ...header, ...NavigationHeaders.rightLoader() };
    return { ...header, ...NavigationHeaders.mainAction('Next', enabled ? submit : null) };
  }, [title, busy, enabled, submit]);

  useHeaderOptions(options);
}
