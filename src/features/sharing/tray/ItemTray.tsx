import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { itemEvents } from '@/analytics/events/items';
import { ItemService } from '@/api/ItemService';
import { Constants } from '@/core/Constants';
import { CommentEvent } from '@/core/models/CommentEvent';
import type { Item } from '@/core/types';
import { CommentCallToAction } from '@/features/comments/components/CommentCallToAction';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { itemRecords } from '@/records/items/records';
import { session } from '@/session/session';
import { ToggleRow } from '@/ui/kit/ToggleRow';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { kept, uploadCard } from '../cardPicture';
import { FollowersOnly } from '../FollowersOnly';
import type { IsWanted } from '../useOneShare';
import { ItemShareCard } from './ItemShareCard';
import { SHARE_TRAY, ShareTray } from './ShareTray';
import { useCardPictures } from './useCardPictures';
import { useOwnReview, type Choice } from './useOwnReview';

/** Returns the file name and folder for the uploaded card. */
function placeOf(item: Item, { review, isShared }: Choice) {
  const folder = `item/${item.categories?.[0]}/${item.thirdPartyId}`;
  return isShared ? [`${review?.id}.jpg`, `${folder}/user/${session.userId}`] : ['default.jpg', folder];
}

export const ItemTray = observer(function ItemTray({
  item: given,
  ...screen
}: Pick<ScreenProps<'CoreActionShareTray'>, 'navigation' | 'route'> & { item: Item }) {
  const { comment, origin } = screen.route.params ?? {};
  const own = itemRecords.getItem(given);
  const item = { ...given, image: given.image ?? own?.image, imageBackdrop: given.imageBackdrop ?? own?.imageBackdrop };
  const { Colors, TextStyles } = useTheme().Theme;
  const card = useRef<View>(null);
  const uploaded = useRef<{ choice: Choice; url: string }>(undefined);
  const { only, arrived } = useCardPictures([item.image, item.imageBackdrop]);
  const { review, isShared, ...choices } = useOwnReview(item, comment);

  /**
   * Uploads the card. Starts over if the user has edited the review or toggled "Share with review" in the meantime, so
   * that the picture, the review and the link match.
   */
  const prepare = async (isWanted: IsWanted) => {
    await arrived();
    for (;;) {
      const choice = await choices.settled(isWanted);
      if (!isWanted()) return null;
      const isNew = uploaded.current?.choice !== choice;
      const [name = '', path = ''] = placeOf(item, choice);
      const url = isNew ? await uploadCard(card.current, name, path) : uploaded.current!.url;
      if (!isWanted()) return null;
      if (!choices.isNewest(choice)) continue;
      const reviewId = choice.isShared ? choice.review?.id : null;
      if (url) {
        await kept((done) =>
          ItemService.generateShareImage(item.categories?.[0] ?? '', item.thirdPartyId!, reviewId, url, isNew, done),
        );
      }
      if (!choices.isNewest(choice)) continue;
      if (url) uploaded.current = { choice, url };
      return { item: given, shareWithComment: choice.isShared, origin };
    }
  };

  const edit = () =>
    overlays.open(
      'commentComposer',
      new CommentEvent({
        item,
        commentId: review?._id,
        comment: review as never,
        modalHeader: 'Edit',
        callback: choices.look,
        origin: SHARE_TRAY,
      }),
    );
  const write = () =>
    push('AddShareComment', { item: given, origin: SHARE_TRAY, autoFocus: true, callback: choices.look });
  const toggle = () => {
    choices.toggle();
    itemEvents.trackItemShareToggle({ item: given, origin });
  };

  const picture = (
    <View ref={card} collapsable={false}>
      <ItemShareCard
        item={{ ...item, image: only(item.image), imageBackdrop: only(item.imageBackdrop) }}
        review={isShared ? review?.comment : null}
        rating={own?.rating}
        isNew={!review}
      />
    </View>
  );
  return (
    <ShareTray
      {...screen}
      word={Constants.SINGULAR_SHARE[item.categories?.[0] ?? ''] ?? 'Title'}
      shared={{ item: given, origin }}
      prepare={prepare}
      onCommentComplete={choices.look}
      onHandedOn={({ shareWithComment }) =>
        shareWithComment
          ? itemEvents.trackItemSharedWithComment({ item: given, origin, comment: review })
          : itemEvents.trackItemSharedWithoutComment({ item: given, origin })
      }
    >
      {review ? (
        <View style={styles.own}>
          <TouchableButton aria-label="Edit your review" hitSlop={12} style={styles.edit} onPress={edit}>
            <Text style={[TextStyles.regular, { color: Colors.PRIMARY_BLUE }]}>Edit</Text>
          </TouchableButton>
          {picture}
          <ToggleRow label="Share with review" isOn={isShared} onChange={toggle}>
            <Text style={TextStyles.h5}>Share with review</Text>
          </ToggleRow>
          {isShared ? <FollowersOnly shared={{ owner: session.user }} act="see the review" /> : null}
        </View>
      ) : (
        <View style={[styles.outline, { borderColor: Colors.E5E5EA }]}>
          {picture}
          <CommentCallToAction textOnly textSize={14} style={styles.write} onPress={write} />
        </View>
      )}
    </ShareTray>
  );
});

const styles = StyleSheet.create({
  own: { gap: 12 },
  edit: { alignSelf: 'flex-end' },
  outline: { borderWidth: 1, borderRadius: 8, margin: -6, padding: 5 },
  write: { paddingHorizontal: 8, paddingVertical: 12 },
});
