import type { Item } from '@/core/types';
import { Bands } from '@/features/discover/components/bands/Bands';
import { DataBand } from '@/features/discover/components/bands/DataBand';
import { ActionsRow } from '../actions/ActionsRow';
import { DetailsBlock } from '../actions/DetailsBlock';
import { RatedBy } from '../actions/RatedBy';
import type { useItemDetails } from '../useItemDetails';
import { Attribution } from './Attribution';
import { SimilarSection } from './SimilarSection';

interface Props {
  details: ReturnType<typeof useItemDetails>;
  own: Item;
  isEmbedded?: boolean;
  fromCreate?: boolean;
}

/** Everything below a title's header. Each part asks for what it needs, and takes no room until it has it. */
export function Sections({ details, own, isEmbedded, fromCreate }: Props) {
  const { item, data = item, category, cast, origin, ratings } = details;
  const { thirdPartyId, categories } = item;
  const band = { categories, origin, isEmbedded };
  return (
    <>
      <ActionsRow own={own} category={category} origin={origin} />
      <RatedBy ratings={ratings} />
      <DetailsBlock item={item} category={category} cast={cast} />
      {thirdPartyId && (details.hasLoaded || isEmbedded) ? (
        <>
          <DataBand {...band} bandLayout={Bands.ITEM_DISCUSSIONS(category, thirdPartyId)} />
          <SimilarSection item={item} fromCreate={fromCreate} />
          <DataBand {...band} bandLayout={Bands.ITEM_FEATURED_LISTS(category, thirdPartyId)} />
        </>
      ) : null}
      <Attribution category={category} data={data} />
    </>
  );
}
