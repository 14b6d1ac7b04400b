import { observer } from 'mobx-react-lite';
import type { Item } from '@/core/types';
import { BookmarkButton } from '@/features/items/actions/BookmarkButton';
import { DislikeButton } from '@/features/items/actions/DislikeButton';
import { DoneItButton } from '@/features/items/actions/DoneItButton';
import { ItemActions } from '@/features/items/actions/fan/ItemActions';
import { ItemLikeButton } from '@/features/items/actions/ItemLikeButton';
import { NewBookmarkButton } from '@/features/items/actions/NewBookmarkButton';
import { NewRecommendButton } from '@/features/items/actions/NewRecommendButton';
import { ShareItButton } from '@/features/items/actions/ShareItButton';
import { StarRating } from '@/features/items/components/ratings/StarRating';
import { itemRecords } from '@/records/items/records';
import { Row } from '../Row';
import type { Samples } from '../Section';

const film: Item = { thirdPartyId: '584363', thirdPartyProvider: 'TMDB', categories: ['Movies'], title: 'A film' };

const Single = observer(function Single() {
  const item = itemRecords.getItem(film) ?? film;
  const common = { item, showText: true, origin: 'Builders' };
  return (
    <Row>
      <NewBookmarkButton {...common} />
      <DoneItButton {...common} />
      <NewRecommendButton {...common} />
      <DislikeButton {...common} />
      <ShareItButton {...common} />
    </Row>
  );
});

export const itemButtons: Samples = {
  'Buttons of an item': Single,
  'ItemActions: the main button opens into three': () => (
    <ItemActions item={film} showSave showShare origin="Builders" />
  ),
  'ItemActions of a live list': () => (
    <ItemActions
      item={film}
      isLiveList
      hideMain
      showLike
      showDislike
      showSave
      showButtonText={false}
      buttonVariant="itemActionVariants.outline"
      buttonSize={48}
    />
  ),
  'BookmarkButton, ItemLikeButton': () => (
    <Row>
      <BookmarkButton item={film} />
      <ItemLikeButton item={film} simple />
      <ItemLikeButton item={film} />
    </Row>
  ),
  StarRating: () => <StarRating item={film} dark />,
};
