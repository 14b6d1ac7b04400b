import { useRef, useState } from 'react';
import { View } from 'react-native';
import type { Item } from '@/core/types';
import { Bands } from '@/features/discover/components/bands/Bands';
import { DataBand } from '@/features/discover/components/bands/DataBand';
import { shell } from '@/platform/shell';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { BuyNowBooksButton } from '../../components/buy/BuyNowBooksButton';
import type { useItemDetails } from '../../useItemDetails';
import { ActionsRow } from '../actions/ActionsRow';
import { BookReadDateView } from '../actions/BookReadDateView';
import { DetailsBlock } from '../actions/DetailsBlock';
import { RatedBy } from '../actions/RatedBy';
import { BuyBlock } from '../buy/BuyBlock';
import { CommunityReviewsSection } from '../reviews/CommunityReviews';
import { kindOf } from '../sections/kinds';
import { RatingsSection } from '../sections/Ratings';
import { Attribution } from './Attribution';
import { SimilarSection } from './SimilarSection';

interface Props {
  details: ReturnType<typeof useItemDetails>;
  own: Item;
  isEmbedded?: boolean;
  fromCreate?: boolean;
  /** Scrolls to a place below the header. In a tray there is none: what is asked for opens where it was asked for. */
  scrollTo?: (y: number) => void;
}

/** Everything below a title's header. Each part asks for what it needs, and takes no room until it has it. */
export function Sections({ details, own, isEmbedded, fromCreate, scrollTo }: Props) {
  const { item, data = item, category, cast, origin, ratings } = details;
  const { thirdPartyId, categories } = item;
  const isBook = category === 'Books';
  const { WhereToWatch, hasRatings } = kindOf(category);
  const band = { categories, origin, isEmbedded };

  const [buysHere, setBuysHere] = useState(false);
  const shopsAt = useRef<number>(undefined);
  const shops = { item, thirdPartyData: data, origin };
  const buy = () => {
    if (scrollTo) return void (shopsAt.current !== undefined && scrollTo(shopsAt.current));
    shell.animateNextLayout();
    setBuysHere(!buysHere);
  };

  return (
    <>
      <ActionsRow
        own={own}
        category={category}
        origin={origin}
        buy={
          isBook && thirdPartyId ? (
            <BuyNowBooksButton item={item} thirdPartyId={thirdPartyId} mode="dark" origin={origin} onPress={buy} />
          ) : null
        }
        afterStars={isBook && own.doneIt ? <BookReadDateView item={own} /> : null}
      >
        {buysHere ? <BuyBlock {...shops} onClose={buy} /> : null}
      </ActionsRow>
      <RatedBy ratings={ratings} />
      <DetailsBlock item={item} category={category} cast={cast} />
      {thirdPartyId && ratings ? (
        <CommunityReviewsSection item={item} category={category} ratings={ratings} origin={origin} />
      ) : null}
      {thirdPartyId && (details.hasLoaded || isEmbedded) ? (
        <>
          <DataBand {...band} bandLayout={Bands.ITEM_DISCUSSIONS(category, thirdPartyId)} />
          {isBook && !buysHere ? (
            <View onLayout={({ nativeEvent }) => void (shopsAt.current = nativeEvent.layout.y)}>
              <BuyBlock {...shops} />
            </View>
          ) : null}
          {WhereToWatch ? (
            <ErrorBoundary of={data} fallback={null}>
              <WhereToWatch data={data} category={category} />
            </ErrorBoundary>
          ) : null}
          {hasRatings ? <RatingsSection data={data} item={item} origin={origin} /> : null}
          <SimilarSection item={item} fromCreate={fromCreate} />
          <DataBand {...band} bandLayout={Bands.ITEM_FEATURED_LISTS(category, thirdPartyId)} />
        </>
      ) : null}
      <Attribution category={category} data={data} />
    </>
  );
}
