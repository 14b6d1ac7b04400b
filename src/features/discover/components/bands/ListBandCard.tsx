import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import type { BandLayout } from '@/api/feeds/BandCall';
import { rgba } from '@/core/colors';
import { Constants } from '@/core/Constants';
import { ListEvent } from '@/core/models/ListEvent';
import type { Item, List } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { shownList, type ShownList } from '@/features/lists/components/shownList';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { Gradient } from '@/platform/Gradient';
import { pictureColors } from '@/platform/pictureColors';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { SponsoredBadge } from '@/ui/kit/SponsoredBadge';
import { titleSizeFor } from '@/ui/kit/text/useTitleSize';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { providerOf } from './providerOf';

interface Props {
  data: List;
  origin?: string;
  bandLayout?: BandLayout;
  /** URL of the streaming service's logo. */
  logo?: string;
  width?: number | '100%';
  height?: number;
  hideOverflowMenu?: boolean;
}

const { WIDTH, HEIGHT } = Constants.DISCOVER_CARD_DIMENSIONS.LIST;
const PADDING = 20;
const { NEW_STREAMING, LEAVING_STREAMING } = Constants.DISCOVER_BANDS;
const CORNERS = { start: { x: 0, y: 0 }, end: { x: 1, y: 1 } };

/** Returns two translucent colors taken from a picture, or an empty array until they are known. */
function usePalette(picture?: string) {
  const [palette, setPalette] = useState<string[]>([]);
  useEffect(() => {
    let isOpen = true;
    if (picture)
      pictureColors(picture, { count: 2, noWhite: true }).then(
        (colors) => isOpen && setPalette(colors.map((color) => rgba(color, 0.3))),
        () => {}, // without these colors, the card has no gradient
      );
    return () => void (isOpen = false);
  }, [picture]);
  return palette;
}

export const ListBandCard = observer(function ListBandCard(props: Props) {
  const { data, origin, bandLayout, logo, width = WIDTH, height = HEIGHT } = props;
  const shown = shownList(data);
  const { list, items, title, categories } = shown;
  const palette = usePalette(items[0]?.image);
  if (!items.length) return <View style={{ width, height }} />;

  const isSquare = Constants.ITEM_IMAGE_SCALING[categories[0] ?? ''] === 1;
  const service = logo && !isSquare ? providerOf(title) : undefined;
  const isNew = bandLayout?.key === NEW_STREAMING;
  const colors = service && isNew ? service.colors : palette;
  return (
    <View role="article" aria-label={`List: ${title}`} style={[styles.card, { width, height }]}>
      <TouchableButton
        role="link"
        aria-label={`List: ${title}`}
        activeOpacity={0.6}
        style={StyleSheet.absoluteFill}
        onPress={() => push('ListDetail', { listId: list._id, itemsPopulated: false, origin })}
      >
        <Collage items={items} isSquare={isSquare} />
        {colors.length > 1 ? (
          <Gradient colors={colors as [string, string]} {...CORNERS} style={StyleSheet.absoluteFill} />
        ) : null}
        {service && bandLayout?.key !== LEAVING_STREAMING ? null : (
          <View style={[StyleSheet.absoluteFill, styles.dark]} />
        )}
        {service ? (
          <ZephrinImage
            source={{ uri: logo! }}
            resizeMode="contain"
            tintColor={service.isWhite || (isNew && service.isWhiteWhenNew) ? DefaultColors.WHITE : undefined}
            style={StyleSheet.absoluteFill}
          />
        ) : null}
      </TouchableButton>
      {service ? null : <TitleBlock shown={shown} isOwned={!logo} />}
      {props.hideOverflowMenu ? null : (
        <TouchableButton
          aria-label={`More about ${title}`}
          hitSlop={8}
          style={styles.more}
          onPress={() => overlays.openActions(new ListEvent({ list }), { origin: `${origin} List View` })}
        >
          <Image
            source={ZephrinImages.OverflowMenuIcon}
            alt=""
            tintColor={isNew && service?.isPale ? DefaultColors.BLACK : DefaultColors.WHITE}
            style={styles.dots}
          />
        </TouchableButton>
      )}
      {list.sponsored ? <SponsoredBadge type="today" style={styles.sponsored} /> : null}
    </View>
  );
});

/** A large poster with a column of smaller ones next to it. They fill the column even if there are only a few. */
export function Collage({ items, isSquare }: { items: Item[]; isSquare: boolean }) {
  const [first, ...others] = items.slice(0, isSquare ? 4 : 5);
  const upper = others.slice(0, isSquare ? 1 : 2);
  const lower = others.slice(upper.length);
  const cells = (row: Item[], flex: number) =>
    row.length ? (
      <View style={[styles.row, { flex }]}>
        {row.map((item) => (
          <Cell key={item._id ?? item.thirdPartyId} item={item} />
        ))}
      </View>
    ) : null;
  return (
    <View style={[StyleSheet.absoluteFill, styles.row]}>
      <Cell item={first!} flex={isSquare ? 1.6 : 1} />
      {upper.length ? (
        <View style={styles.column}>
          {cells(upper, isSquare ? 1.8 : 1)}
          {cells(lower, 1)}
        </View>
      ) : null}
    </View>
  );
}

const Cell = ({ item, flex = 1 }: { item: Item; flex?: number }) => (
  <View style={[styles.cell, { flex }]}>
    <ItemDisplayImage item={item} hideEars style={styles.picture} />
  </View>
);

function TitleBlock({ shown: { title, owner }, isOwned }: { shown: ShownList; isOwned: boolean }) {
  const { TextStyles } = useTheme().Theme;
  const isPublisher = owner?.status === Constants.USER_STATUS.PUBLISHER;
  const size = titleSizeFor(title, 32, WIDTH - 2 * PADDING);
  return (
    <View style={[StyleSheet.absoluteFill, styles.block]}>
      <Text
        aria-hidden
        allowFontScaling={false}
        numberOfLines={3}
        style={[TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, size), styles.title]}
      >
        {title}
      </Text>
      {isOwned && owner ? (
        <>
          <View style={styles.rule} />
          <View style={styles.owner}>
            {isPublisher ? (
              <Text allowFontScaling={false} style={[TextStyles.regular, styles.white]}>
                from{' '}
              </Text>
            ) : (
              <Avatar user={owner} size={24} style={styles.avatar} enableDefaultOnPress />
            )}
            <BadgedName
              user={owner}
              enableDefaultOnPress
              limitLines={1}
              textStyle={[TextStyles.semiBold, styles.white, styles.name]}
              verifiedBadgeStyle={styles.badge}
            />
          </View>
        </>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 8, overflow: 'hidden' },
  row: { flexDirection: 'row' },
  column: { flex: 1 },
  cell: { flex: 1, overflow: 'hidden' },
  picture: { resizeMode: 'cover' },
  dark: { backgroundColor: DefaultColors.PITCH_BLACK_50 },
  block: { padding: PADDING, justifyContent: 'center', pointerEvents: 'box-none' },
  title: { color: DefaultColors.WHITE, pointerEvents: 'none' },
  rule: { width: '25%', height: 1, marginVertical: 12, backgroundColor: DefaultColors.WHITE, pointerEvents: 'none' },
  owner: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', maxWidth: '100%' },
  avatar: { marginRight: 10 },
  white: { color: DefaultColors.WHITE },
  name: { lineHeight: 20 },
  badge: { width: 12, height: 12 },
  more: { position: 'absolute', top: 0, right: 0 },
  dots: { width: 32, height: 32 },
  sponsored: { position: 'absolute', top: 4, left: 0, borderTopLeftRadius: 0 },
});
