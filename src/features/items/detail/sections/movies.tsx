import { Fragment } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { FullItem, Maker } from '@/core/FullItem';
import { display } from '@/core/items/display';
import { NumberHelper } from '@/core/NumberHelper';
import { push } from '@/nav/navigationRef';
import { TextLink } from '@/ui/kit/text/TextLink';
import { useTheme } from '@/ui/theme/useTheme';
import { Description, Facts, WebsiteRow } from './Facts';
import { HeaderText } from './HeaderText';
import type { DetailsProps, HeaderProps } from './kinds';
import { Starring } from './Starring';

const short = NumberHelper.abbreviateNumber;
const MAX_DIRECTORS = 10;

export const MoviesHeaderSection = ({ data, tintColor }: HeaderProps) => (
  <HeaderText
    title={data.title}
    lines={[display.getDisplaySubcategories(data)]}
    kind="Movie"
    detail={[data.release_date?.split('-')[0], data.contentRating].filter(Boolean).join(', ')}
    tintColor={tintColor}
  />
);

export function MoviesDetailsSection({ data, showMoreDetails, cast }: DetailsProps) {
  if (!showMoreDetails) return <Description text={data.description} />;
  return (
    <>
      <Facts
        facts={[
          ['MPAA Rating', data.contentRating],
          ['Status', data.status],
        ]}
      />
      <Facts
        facts={[
          ['Release Date', data.release_date],
          ['Runtime', data.runtime],
        ]}
      />
      <Facts
        facts={[
          ['Budget', data.budget && short(data.budget)],
          ['Revenue', data.revenue && short(data.revenue)],
        ]}
      />
      <Directors directors={directorsOf(data)} />
      <Starring cast={cast} />
      <WebsiteRow url={data.homepage} />
    </>
  );
}

/** Returns the first ten directors. IMDb's list takes precedence. */
export function directorsOf({ imdbCastCrew, credits }: FullItem): Maker[] {
  const credited = () => (credits?.crew ?? []).filter(({ job }) => job === 'Director').map(({ name }) => name);
  return (imdbCastCrew?.director ?? credited()).slice(0, MAX_DIRECTORS);
}

function Directors({ directors }: { directors: Maker[] }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [first] = directors;
  if (!first) return null;
  if (typeof first === 'string') return <Facts facts={[['Director(s)', directors.join(', ')]]} />;
  if (!first.imdbId) return null;
  return (
    <View style={styles.people}>
      <Text style={[TextStyles.regular, { color: Colors.BLACK_65 }]}>Director(s)</Text>
      <Text style={[TextStyles.h5, styles.names]}>
        {directors.map((director, at) => {
          const { name, imdbId } = typeof director === 'string' ? { name: director } : director;
          const searchValue = `imdb_director:${imdbId}:${name}`;
          return (
            <Fragment key={`${imdbId}${name}`}>
              {at ? ', ' : null}
              {imdbId ? (
                <TextLink
                  style={{ color: Colors.PRIMARY_BLUE }}
                  onPress={() => push('SearchModal', { searchValue, defaultCategory: 'Screenplay' })}
                >
                  {name}
                </TextLink>
              ) : (
                name
              )}
            </Fragment>
          );
        })}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ people: { marginTop: 20, gap: 8 }, names: { lineHeight: 24 } });
