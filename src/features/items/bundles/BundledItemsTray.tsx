import type { TrayContentProps } from '@/features/comments/components/tray/TrayContent';
import { withBottomTray } from '@/features/comments/components/withBottomTray';
import { BundledItemsView } from './BundledItemsView';

const Content = (props: TrayContentProps<'BundledItemsTray'>) => <BundledItemsView {...props} />;

/** The same items in a tray. */
export const BundledItemsTray = withBottomTray<'BundledItemsTray'>(
  Object.assign(Content, { defaultProps: { extraHeight: 200 } }),
);
export default BundledItemsTray;
