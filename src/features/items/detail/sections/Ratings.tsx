import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import { itemEvents } from '@/analytics/events/items';
import { ItemService } from '@/api/ItemService';
import type { OutsideRating } from '@/api/routes/items';
import type { FullItem } from '@/core/FullItem';
import { useLoadOnce } from '@/nav/useLoadOnce';
import { links } from '@/platform/links';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { StarIcon } from '@/ui/icons/StarIcon';
import { Separator } from '@/ui/kit/Separator';
import { useTheme } from '@/ui/theme/useTheme';
import { Section } from '../page/Section';
import { LinkRow } from './LinkRow';

interface Props {
  data: FullItem;
  item: FullItem;
  origin?: string;
}

/** How a site displays its scores. */
type Form = 'percent' | 'scale' | 'stars';

interface Site {
  key: string;
  logo: ImageSourcePropType;
  form: Form;
}

/** The sites whose ratings of movies and shows are displayed, in order. */
const FILM_SITES = (): Site[] => [
  { key: 'rottenTomatoesAudienceRating', logo: ZephrinImages.RottenTomatoesSmall, form: 'percent' },
  { key: 'imdbRating', logo: ZephrinImages.IMDBSmall, form: 'scale' },
  { key: 'tmdbRating', logo: ZephrinImages.TMDBSmall, form: 'percent' },
];
const BOOK_SITES = (): Site[] => [
  { key: 'goodreadsRating', logo: ZephrinImages.GoodreadsLogo, form: 'stars' },
  { key: 'googleRating', logo: ZephrinImages.GoogleIcon, form: 'stars' },
];

/** Returns the title's rating on Google Books or TMDB, which the catalog record already contains. */
function ownRating({ categories, thirdPartyId, ...data }: FullItem): OutsideRating | undefined {
  const { vote_average: vote, volumeInfo_averageRating: average } = data;
  if (categories?.[0] === 'Books') {
    if (!average) return undefined;
    const url = data.volumeInfo_infoLink;
    return { ratingObjectKey: 'googleRating', ratingProvider: 'Google', ratingValue: average, ratingScale: 5, url };
  }
  if (!vote) return undefined;
  const kind = categories?.[0] === 'Movies' ? 'movie' : 'tv';
  return {
    ratingObjectKey: 'tmdbRating',
    ratingProvider: 'TMDb',
    ratingUnit: '%',
    ratingValue: typeof vote === 'number' ? vote * 10 : vote.replace('%', ''),
    url: categories?.[0] && `https://www.themoviedb.org/${kind}/${thirdPartyId}`,
  };
}

/**
 * Returns the ratings to show, ordered by site. For each site, the catalog record's own rating comes first. Sites send
 * 0 for titles that nobody has rated, such as movies that aren't out yet.
 */
function shownRatings(data: FullItem, sent: OutsideRating[], sites: Pick<Site, 'key'>[]) {
  const own = ownRating(data);
  const all = (own ? [own, ...sent] : sent).filter(({ ratingValue }) => Number(ratingValue) > 0);
  return sites.flatMap(({ key }) => all.filter(({ ratingObjectKey }) => ratingObjectKey === key));
}

/** Formats a score the way its site does: "72%", "7.3/10", "4.3/5". */
export function scoreOf({ ratingValue, ratingUnit = '', ratingScale }: OutsideRating, form: Form) {
  const value = Number(ratingValue);
  // Correct rounding errors such as 72.99999999999999.
  if (form === 'percent') return { score: `${Math.trunc(Number(value.toFixed(6)))}${ratingUnit}`, scale: '' };
  return { score: String(form === 'stars' ? Math.round(value * 10) / 10 : value), scale: `/${ratingScale}` };
}

export function RatingsSection({ data, item, origin }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const category = data.categories?.[0]?.toLowerCase();
  const found = useLoadOnce<Record<string, OutsideRating>>((done) => {
    if (category)
      ItemService.getItemRatings(data.thirdPartyId ?? '', category, (error, sent) => done(error, sent ?? {}));
  });
  const sites = category === 'books' ? BOOK_SITES() : FILM_SITES();
  const ratings = found ? shownRatings(data, Object.values(found), sites) : [];
  if (!ratings.length) return null;

  const open = (ratingUrl: string) => {
    itemEvents.clickedItemRating({ item, ratingUrl, origin });
    void links.open(ratingUrl);
  };
  return (
    <Section title="Ratings">
      <Separator />
      {ratings.map((rating, at) => {
        const { logo, form } = sites.find(({ key }) => key === rating.ratingObjectKey)!;
        const { score, scale } = scoreOf(rating, form);
        const { ratingProvider: site, url } = rating;
        const link = url && site === 'IMDb' ? `${url}${url.includes('?') ? '&' : '?'}ref_korvanta` : url;
        return (
          <LinkRow
            key={`${rating.ratingObjectKey}${at}`}
            label={site}
            name={`${site}: ${score}${scale}`}
            onPress={link ? () => open(link) : undefined}
            mark={
              <View style={styles.mark}>
                <Image source={logo} alt="" resizeMode="contain" style={styles.logo} />
                <View style={styles.score}>
                  {form === 'stars' ? <StarIcon size={18} color={Colors.STAR_GOLD} type="full" /> : null}
                  <Text allowFontScaling={false} style={[TextStyles.h4, TextStyles.semiBold]}>
                    {score}
                    <Text style={[TextStyles.regular, { color: Colors.BLACK_50 }]}>{scale}</Text>
                  </Text>
                </View>
              </View>
            }
          />
        );
      })}
    </Section>
  );
}

const styles = StyleSheet.create({
  mark: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  logo: { width: 28, height: 28 },
  score: { width: 80, flexDirection: 'row', alignItems: 'center', gap: 4 },
});
