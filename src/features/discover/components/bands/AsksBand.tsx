import { askEvents } from '@/analytics/events/asks';
import { discoverEvents } from '@/analytics/events/discover';
import type { Band } from '@/api/feeds/BandCall';
import { Constants } from '@/core/Constants';
import { TextHelper } from '@/core/TextHelper';
import type { Ask } from '@/core/types';
import { navigate } from '@/nav/navigationRef';
import { AskBandCard, type AskBandEntry } from './AskBandCard';
import { AskBandFilters } from './AskBandFilters';
import { bandCategory } from './bandCategory';
import { BandPlaceholder } from './BandPlaceholder';
import { BandShowAll } from './BandShowAll';
import { BaseBand, type BandProps } from './BaseBand';

const { WIDTH, HEIGHT } = Constants.DISCOVER_CARD_DIMENSIONS.ASK_LARGE;
const { RECENT_ASKS_V2, RECENT_KORVANTA_ASKS } = Constants.DISCOVER_BANDS;
const MAX_ASKS = 25;
const SEE_ALL_THRESHOLD = 5;
const GENRES_HEIGHT = 38;

export function withInvitation(band: Band): Band {
  const data = band.data as AskBandEntry[];
  const [first] = data;
  if (!first || band.key === RECENT_KORVANTA_ASKS) return band;
  const category = TextHelper.autoCapitalize(band.category ?? '');
  const noun = band.category === 'screenplay' ? 'TV & Movie' : (Constants.SINGULAR_CATEGORY[category] ?? category);
  const title = band.title === 'Asks' ? `Latest ${noun} Asks` : band.title;
  if (data.some((entry) => 'type' in entry && entry.type === 'create_ask')) return { ...band, title };
  const invitation = { type: 'create_ask' as const, categories: first.categories };
  const place = data.length > 2 ? 2 : 1;
  return { ...band, title, data: [...data.slice(0, place), invitation, ...data.slice(place)] };
}

export function AsksBand(props: BandProps) {
  const { bandLayout, categories = [], origin, round } = props;
  const category = bandCategory(categories);
  const showAll = (band: Band) => {
    discoverEvents.pressedDiscoverBandShowMore({ band, categories, origin });
    const { title, key } = band;
    navigate('ListOfAsks', { title, key, category, hideHeader: true, origin });
  };
  return (
    <BaseBand<AskBandEntry>
      {...props}
      isEmbedded={false}
      BandItem={AskBandCard}
      bandItemWidth={WIDTH}
      BandPlaceholder={
        <BandPlaceholder
          itemWidth={WIDTH}
          itemHeight={HEIGHT}
          extraHeight={bandLayout.key === RECENT_ASKS_V2 ? GENRES_HEIGHT : 0}
        />
      }
      maxItemsToShow={MAX_ASKS}
      configureBandOnLoad={withInvitation}
      renderBandTopComponent={({ title }) =>
        bandLayout.key === RECENT_ASKS_V2 ? (
          <AskBandFilters
            categories={categories}
            bandKey={RECENT_ASKS_V2}
            showAll
            refreshCount={round}
            origin={`${origin} | ${title}`}
          />
        ) : null
      }
      renderBandEndItem={(band) =>
        band.data.length > SEE_ALL_THRESHOLD ? <BandShowAll style={styles.end} onPress={() => showAll(band)} /> : null
      }
      onBandItemView={(ask, { title }) =>
        askEvents.viewedAskCard({ ask: ask as Ask, origin: `${origin} | ${title}`, Category: category })
      }
    />
  );
}

const styles = { end: { width: 100, height: HEIGHT } };
