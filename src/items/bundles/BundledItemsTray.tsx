import { withBottomTray } from '@/app/stores/withBottomTray';
import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { BundledItemsView } from './BundledItemsView';

const Content = (props: TrayContentProps<'BundledItemsTray'>) => <BundledItemsView {...props} />;

/** The same items in a tray. */
export const BundledItemsTray = withBottomTray<'BundledItemsTray'>(
  Object.assign(Content, { defaultProps: { extraHeight: 200 } }),
);
export default BundledItemsTray;
