import { observer } from 'mobx-react-lite';
import { useRef, useState, type ReactNode, type RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { usePressGuard } from '@/core/pressGuard';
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
  /** Scrolls the page to a section. Omitted in a tray, where the "Buy now" button opens the list of shops in place. */
  scrollTo?: (section: RefObject<View | null>) => void;
}

/** The sections of a title's page. Sections that load their own data take up no space until the data has arrived. */
export const Sections = observer(function Sections({ details, own, isEmbedded, fromCreate, scrollTo }: Props) {
  const { item, data = item, category, cast, origin, ratings } = details;
  const { thirdPartyId, categories } = item;
  const isBook = category === 'Books';
  const { WhereToWatch, hasRatings } = kindOf(category);
  const band = { categories, origin, isEmbedded, isOptional: true };

  const [showsShopsInline, setShowsShopsInline] = useState(false);
  const shopsSection = useRef<View>(null);
  const shops = { item, thirdPartyData: data, origin };
  const buy = usePressGuard(() => {
    if (scrollTo) return scrollTo(shopsSection);
    shell.animateNextLayout();
    setShowsShopsInline(!showsShopsInline);
  });

  const canLoad = !!thirdPartyId && (details.hasLoaded || !!isEmbedded);
  const parts: Record<string, ReactNode> = {
    actions: (
      <ActionsRow
        own={own}
        category={category}
        origin={origin}
        buy={
          isBook && thirdPartyId ? (
            <BuyNowBooksButton
              item={item}
              thirdPartyId={thirdPartyId}
              mode="dark"
              origin={origin}
              isEmbedded={isEmbedded}
              style={[styles.buy, isEmbedded && styles.buyHere]}
              // If the shops haven't loaded, the button looks them up itself.
              onPress={data?.whereToBuy && (() => buy())}
            />
          ) : null
        }
        afterStars={isBook && own.doneIt ? <BookReadDateView item={own} /> : null}
      >
        {showsShopsInline ? <BuyBlock {...shops} onClose={buy} /> : null}
      </ActionsRow>
    ),
    ratedBy: <RatedBy ratings={ratings} />,
    details: <DetailsBlock item={item} category={category} cast={cast} />,
    reviews: thirdPartyId && ratings && (
      <CommunityReviewsSection item={item} category={category} ratings={ratings} origin={origin} />
    ),
    discussions: canLoad && (
      <View style={styles.band}>
        <DataBand {...band} bandLayout={Bands.ITEM_DISCUSSIONS(category, thirdPartyId)} />
      </View>
    ),
    shops: canLoad && isBook && !showsShopsInline && (
      <View ref={shopsSection}>
        <BuyBlock {...shops} />
      </View>
    ),
    watch: canLoad && WhereToWatch && <WhereToWatch data={data} category={category} />,
    otherSites: canLoad && hasRatings && <RatingsSection data={data} item={item} origin={origin} />,
    similar: canLoad && <SimilarSection item={item} fromCreate={fromCreate} />,
    lists: canLoad && (
      <View style={styles.band}>
        <DataBand {...band} bandLayout={Bands.ITEM_FEATURED_LISTS(category, thirdPartyId)} />
      </View>
    ),
    attribution: <Attribution category={category} data={data} />,
  };
  // If a section fails on an invalid record, only that section is hidden.
  return Object.entries(parts).map(([name, part]) => (
    <ErrorBoundary key={name} of={data} fallback={null}>
      {part || null}
    </ErrorBoundary>
  ));
});

const styles = StyleSheet.create({
  // Matches the height of the list button.
  buy: { flexGrow: 0, flexBasis: 120, height: 38, paddingVertical: 0, paddingHorizontal: 0, justifyContent: 'center' },
  buyHere: { flexBasis: 140 },
  // Aligns the horizontally scrolling rows, which are indented further, with the other sections.
  band: { marginLeft: Constants.FEED_SIDE - Constants.PAGE_SIDE },
});
