import { useMemo } from 'react';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useTheme } from '@/ui/theme/useTheme';

/** Puts "Next" at the right of the header: grey until the form can be sent, a spinner while it is on its way. */
export function useNextAction(submit: () => void, { enabled, busy }: { enabled: boolean; busy: boolean }) {
  const { Colors, TextStyles } = useTheme().Theme;

  const options = useMemo(() => {
    if (busy) return NavigationHeaders.rightLoader();
    const color = enabled ? Colors.PRIMARY_BLUE : Colors.BLACK_40;
    const style = [TextStyles.h5_5, TextStyles.weightMedium, { color }];
    return NavigationHeaders.rightTextActionWithStyle('Next', enabled ? submit : null, style);
  }, [busy, enabled, submit, Colors, TextStyles]);

  useHeaderOptions(options);
}
