import { ItemPoster, type PosterProps } from '@/ui/kit/poster/ItemPoster';
import { ItemDogear, type ActiveStreaming } from './ItemDogear';
import { OwnRating } from './OwnRating';

interface Props extends Omit<PosterProps, 'children'> {
  /** Leaves out the label of the streaming service. */
  hideEars?: boolean;
  /** Puts that label along the lower edge. */
  showBottomEars?: boolean;
  earSize?: number;
  activeStreaming?: ActiveStreaming;
  showUserRating?: boolean;
}

/** An item's poster, with the service that has it and the user's own stars. */
export function ItemDisplayImage({
  hideEars,
  showBottomEars,
  earSize,
  activeStreaming,
  showUserRating,
  ...poster
}: Props) {
  const { item } = poster;
  return (
    <>
      <ItemPoster {...poster}>{showUserRating ? <OwnRating item={item} /> : null}</ItemPoster>
      {hideEars ? null : (
        <ItemDogear
          item={item}
          activeStreaming={activeStreaming}
          height={earSize}
          position={showBottomEars ? 'bottom' : 'top'}
        />
      )}
    </>
  );
}
