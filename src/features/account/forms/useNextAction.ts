import { useMemo } from 'react';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';

/**
 * Sets a form's header. Its "Next" button is disabled until the form is valid, and replaced by a spinner while the form
 * is being sent.
 */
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
