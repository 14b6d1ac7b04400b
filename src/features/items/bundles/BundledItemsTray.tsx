import { TrayExtras } from '@/features/comments/components/tray/TrayExtras';
import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { withBottomTray } from '@/ui/kit/tray/withBottomTray';
import { BundledItemsView } from './BundledItemsView';

const Content = (props: TrayContentProps<'BundledItemsTray'>) => <BundledItemsView {...props} />;

export const BundledItemsTray = withBottomTray<'BundledItemsTray'>(
  Object.assign(Content, { defaultProps: { label: 'Posts', extraHeight: 200 } }),
  TrayExtras,
);
export default BundledItemsTray;
