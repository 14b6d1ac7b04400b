import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { feedEvents } from '@/analytics/events/feeds';
import { Constants } from '@/core/Constants';
import { getShortName } from '@/core/personNames';
import type { Item, RatedItem } from '@/core/types';
import { useStable } from '@/core/useStable';
import { push } from '@/nav/navigationRef';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { MoreButton } from '@/ui/kit/MoreButton';
import { TextLink } from '@/ui/kit/text/TextLink';
import { useTheme } from '@/ui/theme/useTheme';
import { BundleRow } from './BundleRow';

export type BundledItem = RatedItem | { source: RatedItem };

interface Props {
  items: BundledItem[];
  origin?: string;
  hideUserHeader?: boolean;
}

const SEE_ALL_THRESHOLD = 3;
const LINKS = [Constants.DISPLAY_CATEGORY.MISC, 'Misc', 'Miscellaneous'];

/** Returns the kind of items for use within a sentence, such as "tv shows or movies". */
function kindOf({ categories = [] }: Item) {
  if (categories.includes('Movies') || categories.includes('Shows')) return 'tv shows or movies';
  const [category = 'things'] = categories;
  return LINKS.includes(category) ? 'links' : category.toLowerCase();
}

export function BundledItemsCard({ items, origin, hideUserHeader }: Props) {
  const { TextStyles } = useTheme().Theme;
  const rated = items.map((entry) => ('source' in entry ? entry.source : entry));
  const reportView = useStable(() => void feedEvents.viewedBundledItemsCard({ bundle: items, origin }));
  useEffect(reportView, [reportView]);
  const [sample] = rated;
  if (!sample) return null;

  const user = hideUserHeader ? undefined : sample.sourceUser;
  const deed = `rated ${items.length} ${kindOf(sample)}`;
  const title = user && `${getShortName(user)} ${deed}`;
  const open = () => push('BundledItemsView', { items: rated, title, origin, renderBasicItem: true });
  return (
    <View style={styles.card}>
      {user ? (
        <View style={styles.header}>
          <Avatar user={user} size={40} enableDefaultOnPress />
          <BadgedName
            user={user}
            inlined
            enableDefaultOnPress
            limitLines={2}
            style={styles.name}
            textStyle={TextStyles.bold}
            getAppendedText={() => (
              <TextLink style={[TextStyles.regular, styles.plain]} onPress={open}>
                {` ${deed}`}
              </TextLink>
            )}
          />
        </View>
      ) : null}
      <BundleRow items={rated} showRatings />
      {items.length > SEE_ALL_THRESHOLD ? (
        <View style={styles.all}>
          <MoreButton text="See all" onPress={open} />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 16, paddingBottom: 24 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: Constants.FEED_SIDE,
    marginBottom: 20,
  },
  name: { flex: 1 },
  plain: { fontWeight: 'normal' },
  all: { marginTop: 20, marginHorizontal: Constants.PAGE_SIDE },
});
