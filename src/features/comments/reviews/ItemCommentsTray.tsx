import type { TrayContentProps } from '../components/tray/TrayContent';
import { withBottomTray } from '../components/withBottomTray';
import { ItemComments } from './ItemComments';

const Content = (props: TrayContentProps<'ItemCommentsTray'>) => <ItemComments {...props} />;

/** The same reviews in a tray. */
export const ItemCommentsTray = withBottomTray<'ItemCommentsTray'>(
  Object.assign(Content, { defaultProps: { extraHeight: 200 } }),
);
export default ItemCommentsTray;
