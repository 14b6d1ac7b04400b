import { ButtonStyles, ColorStyles, FormStyles, ShadowStyles } from '@/ui/theme/fixedStyles';
import { Layout } from '@/ui/theme/layoutStyles';
import { TextStyles } from '@/ui/theme/textStyles';
import { WalkthroughStyles } from '@/ui/theme/walkthroughStyles';

/** The style sheets that don't follow theme changes. Each is created when it is first read. */
export const Styles = {
  get TextStyles() {
    return TextStyles;
  },
  get ButtonStyles() {
    return ButtonStyles;
  },
  get Layout() {
    return Layout;
  },
  get Form() {
    return FormStyles;
  },
  get ColorStyles() {
    return ColorStyles;
  },
  get ShadowStyles() {
    return ShadowStyles;
  },
  get WalkthroughStyles() {
    return WalkthroughStyles;
  },
};
