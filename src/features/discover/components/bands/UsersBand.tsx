import { peopleEvents } from '@/analytics/events/people';
import type { SuggestedUser } from '@/core/types';
import { bandCategory } from './bandCategory';
import { BandPlaceholder } from './BandPlaceholder';
import { BaseBand, type BandProps } from './BaseBand';
import { UserBandCard } from './UserBandCard';

export const UsersBand = (props: BandProps) => (
  <BaseBand<SuggestedUser>
    {...props}
    isEmbedded={false}
    BandItem={UserBandCard}
    bandItemWidth={260}
    BandPlaceholder={<BandPlaceholder itemWidth={260} itemHeight={240} />}
    onBandItemView={(user, { title }) =>
      peopleEvents.viewedSuggestedUserCard({
        user,
        origin: `${props.origin} | ${title}`,
        Category: bandCategory(props.categories),
      })
    }
  />
);
