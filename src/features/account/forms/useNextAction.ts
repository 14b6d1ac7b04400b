import { useMemo } from 'react';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useTheme } from '@/ui/theme/useTheme';

/** Gives a form its header with "Next" at the right: grey until the form can be sent, a spinner while it is on its way. */
export function useNextAction(
  title: string,
  submit: () => void,
  { enabled, busy }: { enabled: boolean; busy: boolean },
) {
  const { Colors, TextStyles } = useTheme().Theme;

  const options = useMemo(() => {
    const header = NavigationHeaders.shadowHeader(title);
    if (busy) return { ...header, ...NavigationHeaders.rightLoader() };
    const color = enabled ? Colors.PRIMARY_BLUE : Colors.BLACK_40;
    const style = [TextStyles.h5_5, TextStyles.weightMedium, { color }];
    return { ...header, ...NavigationHeaders.rightTextActionWithStyle('Next', enabled ? submit : null, style) };
  }, [title, busy, enabled, submit, Colors, TextStyles]);

  useHeaderOptions(options);
}
