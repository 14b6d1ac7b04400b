import { useMemo } from 'react';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';

/**
 * Sets a form's header. Until the form is valid, its "Next" button is gray and displays `missing` when pressed. While
 * the form is being sent, a spinner replaces the button.
 */
export function useNextAction(
  title: string,
  submit: () => void,
  { enabled, busy, missing }: { enabled: boolean; busy: boolean; missing?: string },
) {
  const options = useMemo(() => {
    const header = NavigationHeaders.shadowHeader(title);
    if (busy) return { ...header, ...NavigationHeaders.rightLoader() };
    return { ...header, ...NavigationHeaders.mainAction('Next', enabled ? submit : null, missing) };
  }, [title, busy, enabled, missing, submit]);

  useHeaderOptions(options);
}
