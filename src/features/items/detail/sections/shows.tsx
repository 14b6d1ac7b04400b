import { display } from '@/core/items/display';
import { NumberHelper } from '@/core/NumberHelper';
import { Description, Facts, WebsiteRow } from './Facts';
import { HeaderText } from './HeaderText';
import type { DetailsProps, HeaderProps } from './kinds';
import { Starring } from './Starring';

const short = NumberHelper.abbreviateNumber;
const MAX_PRODUCERS = 10;

export const ShowsHeaderSection = ({ data, tintColor }: HeaderProps) => (
  <HeaderText
    title={data.title}
    lines={[display.getDisplaySubcategories(data)]}
    kind="TV Series"
    detail={data.contentRating}
    tintColor={tintColor}
  />
);

export function ShowsDetailsSection({ data, showMoreDetails, cast }: DetailsProps) {
  if (!showMoreDetails) return <Description text={data.description} />;
  const producers = (data.credits?.crew ?? []).filter(({ job }) => job === 'Executive Producer');
  const names = producers.slice(0, MAX_PRODUCERS).map(({ name }) => name);
  return (
    <>
      <Facts
        facts={[
          ['Parental Guide', data.contentRating],
          ['Status', data.status],
        ]}
      />
      <Facts
        facts={[
          ['First Air Date', data.first_air_date],
          ['Last Air Date', data.last_air_date],
        ]}
      />
      <Facts
        facts={[
          ['Seasons', data.number_of_seasons && short(data.number_of_seasons)],
          ['Episodes', data.number_of_episodes && short(data.number_of_episodes)],
        ]}
      />
      {names.length ? <Facts facts={[['Executive Producer(s)', names.join(', ')]]} /> : null}
      <Starring cast={cast} />
      <WebsiteRow url={data.homepage} />
    </>
  );
}
