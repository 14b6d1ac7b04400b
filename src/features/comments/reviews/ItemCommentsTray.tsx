import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { withBottomTray } from '@/ui/kit/tray/withBottomTray';
import { TrayExtras } from '../components/tray/TrayExtras';
import { ItemComments } from './ItemComments';

const Content = (props: TrayContentProps<'ItemCommentsTray'>) => <ItemComments {...props} />;

export const ItemCommentsTray = withBottomTray<'ItemCommentsTray'>(
  Object.assign(Content, { defaultProps: { label: 'Reviews', extraHeight: 200 } }),
  TrayExtras,
);
export default ItemCommentsTray;
