import { discoverEvents } from '@/analytics/events/discover';
import { discussionEvents } from '@/analytics/events/discussions';
import type { Band } from '@/api/feeds/BandCall';
import { Constants } from '@/core/Constants';
import type { Discussion } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { bandCategory } from './bandCategory';
import { BandPlaceholder } from './BandPlaceholder';
import { BandShowAll } from './BandShowAll';
import { BaseBand, type BandProps } from './BaseBand';
import { DiscussionBandCard } from './DiscussionBandCard';

const { WIDTH, HEIGHT } = Constants.DISCOVER_CARD_DIMENSIONS.DISCUSSION;
const SEE_ALL_THRESHOLD = 5;
const MAX_DISCUSSIONS = 25;

/**
 * Moves the newest discussions to the front, as many as the band displays. It might omit them otherwise, because their
 * order is random.
 */
function withNewest(band: Band): Band {
  const dateOf = ({ createDate = '' }: Discussion) => createDate;
  const discussions = band.data as Discussion[];
  const oldestShown = discussions.map(dateOf).sort().at(-MAX_DISCUSSIONS) ?? '';
  const isShown = (one: Discussion) => dateOf(one) >= oldestShown;
  return { ...band, data: [...discussions.filter(isShown), ...discussions.filter((one) => !isShown(one))] };
}

export function DiscussionsBand(props: BandProps) {
  const { categories, origin } = props;
  const showAll = (band: Band) => {
    discoverEvents.pressedDiscoverBandShowMore({ band, categories, origin });
    const { title, data, key, category } = band;
    push('ListOfDiscussions', { title, data: data as Discussion[], key, category });
  };
  return (
    <BaseBand<Discussion>
      {...props}
      BandItem={DiscussionBandCard}
      bandItemWidth={WIDTH}
      BandPlaceholder={<BandPlaceholder itemWidth={WIDTH} itemHeight={HEIGHT} />}
      maxItemsToShow={MAX_DISCUSSIONS}
      configureBandOnLoad={withNewest}
      renderBandEndItem={(band) =>
        band.data.length > SEE_ALL_THRESHOLD ? <BandShowAll style={styles.end} onPress={() => showAll(band)} /> : null
      }
      onBandItemView={(discussion, { title }) =>
        discussionEvents.viewedDiscussionCard({
          discussion,
          origin: `${origin} | ${title}`,
          Category: bandCategory(categories),
        })
      }
    />
  );
}

const styles = { end: { width: 100, height: HEIGHT } };
