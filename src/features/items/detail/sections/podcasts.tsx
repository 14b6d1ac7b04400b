import { display } from '@/core/items/display';
import { NumberHelper } from '@/core/NumberHelper';
import { Description, Facts, WebsiteRow } from './Facts';
import { HeaderText } from './HeaderText';
import type { DetailsProps, HeaderProps } from './kinds';

export const PodcastsHeaderSection = ({ data, tintColor }: HeaderProps) => (
  <HeaderText title={data.title} lines={[display.getDisplaySubcategories(data)]} kind="Podcast" tintColor={tintColor} />
);

export function PodcastsDetailsSection({ data, showMoreDetails }: DetailsProps) {
  if (!showMoreDetails) return <Description text={data.description} />;
  const released = data.release_date ?? data.releaseDate?.slice(0, 10);
  return (
    <>
      <Facts
        facts={[
          ['Artist Name', data.artistName],
          ['Advisory Rating', data.contentAdvisoryRating],
        ]}
      />
      <Facts
        facts={[
          ['Release Date', released],
          ['Episodes', data.trackCount],
        ]}
      />
      <Facts
        facts={[['Price', data.trackPrice === undefined ? null : NumberHelper.abbreviateNumber(data.trackPrice)]]}
      />
      <WebsiteRow url={data.website} />
    </>
  );
}
