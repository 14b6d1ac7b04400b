import { Image, StyleSheet, Text, View } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import type { Band } from '@/api/feeds/BandCall';
import { Constants } from '@/core/Constants';
import { push } from '@/nav/navigationRef';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ChevronRightIcon } from '@/ui/icons/Chevrons';
import { Glyph } from '@/ui/icons/Glyph';
import { MoreButton } from '@/ui/kit/MoreButton';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ShadowStyles } from '@/ui/theme/fixedStyles';
import { useTheme } from '@/ui/theme/useTheme';
import { bandCategory } from './bandCategory';
import { BandPlaceholder } from './BandPlaceholder';
import { BaseBand, type BandProps } from './BaseBand';
import { ClubBandCard } from './ClubBandCard';
import type { Group } from './groupLook';

const { WIDTH, HEIGHT } = Constants.DISCOVER_CARD_DIMENSIONS.CLUB;
const FOOTER_HEIGHT = 65;

const singular = (category = '') =>
  category === 'TV & Movies' ? 'TV & Movie' : (Constants.SINGULAR_CATEGORY[category] ?? category);

const order = ({ isPrivate }: Group) => (isPrivate === false ? 0 : isPrivate ? 1 : 2);

/** Reports the user's groups to analytics, and sorts the public ones first. */
function arrange(band: Band): Band {
  const groups = band.data as Group[];
  groupEvents.trackClubMemberships({ clubs: groups });
  return { ...band, data: [...groups].sort((one, other) => order(one) - order(other)) };
}

export function ClubsBand(props: BandProps) {
  const { bandLayout, categories, origin } = props;
  const category = bandCategory(categories);
  const showAll = () => push('ListOfClubs', { title: `${category} Groups`, category, origin });
  return (
    <BaseBand<Group>
      {...props}
      isEmbedded={false}
      BandItem={ClubBandCard}
      bandItemWidth={WIDTH}
      itemMargin={8}
      title={`My ${singular(category)} Groups`}
      BandPlaceholder={<BandPlaceholder itemWidth={WIDTH} itemHeight={HEIGHT} extraHeight={FOOTER_HEIGHT} />}
      configureBandOnLoad={arrange}
      renderBandEndItem={() => <AllGroups onPress={showAll} />}
      renderBandEmptyComponent={() => <ClubsEmptyBand {...{ categories, origin }} bandKey={bandLayout.key} />}
      renderBandFooterItem={() => <SeeAll onPress={showAll} />}
      onBandItemView={(club, { title }) =>
        groupEvents.viewedClubCard({ club, origin: `${origin} | ${title}`, Category: category })
      }
    />
  );
}

function AllGroups({ onPress }: { onPress(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton
      aria-label="All Groups"
      style={[ShadowStyles.showAllGroups, styles.all, { backgroundColor: Colors.ITEM_BACKGROUND }]}
      onPress={onPress}
    >
      <Text allowFontScaling={false} style={[TextStyles.defaultWithSize(13), TextStyles.semiBold]}>
        All Groups
      </Text>
      <ChevronRightIcon size={12} fill={Colors.BLACK} />
    </TouchableButton>
  );
}

function SeeAll({ onPress }: { onPress(): void }) {
  const { Colors } = useTheme().Theme;
  return (
    <View style={[styles.footer, { borderColor: Colors.BLACK_15 }]}>
      <View style={styles.more}>
        <MoreButton
          text="See All"
          icon={<Image source={ZephrinImages.CommunityIcon} alt="" tintColor={Colors.BLACK} style={styles.icon} />}
          onPress={onPress}
        />
      </View>
    </View>
  );
}

interface EmptyProps {
  bandKey?: string;
  categories?: string[];
  origin?: string;
}

export function ClubsEmptyBand({ bandKey, categories, origin }: EmptyProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const category = bandCategory(categories);
  return (
    <TouchableButton
      role="link"
      style={[styles.discover, { borderColor: Colors.BLACK_15 }]}
      onPress={() => push('ListOfClubs', { title: 'Discover groups', bandkey: bandKey, category, origin })}
    >
      <Text
        numberOfLines={1}
        style={[TextStyles.defaultWithSize(17), TextStyles.semiBold, styles.words, { color: Colors.PRIMARY_BLUE }]}
      >
        Discover {singular(category)} groups
      </Text>
      <Glyph name="arrowRight" size={24} color={Colors.PRIMARY_BLUE} />
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  all: {
    width: WIDTH,
    height: HEIGHT,
    borderRadius: 4,
    padding: 9,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
  },
  footer: { alignItems: 'center', paddingBottom: 24, borderBottomWidth: StyleSheet.hairlineWidth },
  more: { width: '90%' },
  icon: { width: 25, height: 25, resizeMode: 'contain' },
  discover: {
    height: 52,
    marginHorizontal: Constants.PAGE_SIDE,
    marginBottom: 8,
    paddingHorizontal: 16,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    alignItems: 'center',
  },
  words: { flex: 1 },
});
