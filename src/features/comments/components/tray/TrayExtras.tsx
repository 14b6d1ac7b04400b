import { Constants } from '@/core/Constants';
import type { Ask, Item } from '@/core/types';
import type { TrayOverProps } from '@/ui/kit/tray/TrayContent';
import { CommentField } from '../CommentScreenWrapper';
import { TrayAskButtons } from './TrayAskButtons';
import { TrayReviewButton } from './TrayReviewButton';

/** Everything that floats above a tray: the comment field, and the buttons for the tray's ask or item. */
export function TrayExtras({ navigation, route, isOpen }: TrayOverProps) {
  const { item, ask, origin, showReviewCTA } = (route.params ?? {}) as {
    item?: Item;
    ask?: Ask;
    origin?: string;
    showReviewCTA?: boolean;
  };
  return (
    <>
      {ask && isOpen ? <TrayAskButtons ask={ask} /> : null}
      {showReviewCTA && item ? <TrayReviewButton item={item} origin={origin} /> : null}
      <CommentField
        navigation={navigation}
        composeEventName={Constants.TODAYFEED_COMPOSE_EVENT}
        closeEvent="closeHomeFeedComposeEvent"
        origin={origin}
      />
    </>
  );
}
