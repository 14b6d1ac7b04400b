import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { listEvents } from '@/analytics/events/lists';
import { SparkService } from '@/api/SparkService';
import { getFullName } from '@/core/personNames';
import type { List } from '@/core/types';
import { CoverTiles } from '@/features/items/components/images/CoverTiles';
import { useStores } from '@/features/stores/StoreContext';
import { createScreenCheck } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { screens } from '@/nav/screens';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TaggedWords } from '@/ui/kit/text/TaggedWords';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { shownList, type ShownList } from './shownList';

interface Props {
  /** A proposed list if `isAutoList` is set. */
  list?: List;
  origin?: string;
  onPress?(list: List): void;
  /** Shows "By Ann" and whether the list is private. */
  showAuthor?: boolean;
  /** Shows "12 movies". Ignored with `showAuthor`. */
  showCount?: boolean;
  darkBackground?: boolean;
  disableTouch?: boolean;
  /** Adds buttons to accept or dismiss a proposed list. */
  isAutoList?: boolean;
  dismissList?(list: List): void;
  thumbnailSize?: number;
  renderMessage?(): ReactNode;
  activeHashtag?: string;
  paddingHorizontal?: number;
  detailsWrapperStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

export const CompressedListView = observer(function CompressedListView({ list: copy, ...props }: Props) {
  const { onPress, isAutoList = false, disableTouch = false, paddingHorizontal = 0, style } = props;
  const { Colors } = useTheme().Theme;
  if (!copy) return null;

  const shown = shownList(copy);
  const content = [styles.row, { paddingHorizontal }, isAutoList && [styles.auto, { backgroundColor: Colors.F0F0F1 }]];
  if (isAutoList) return <AutoList {...props} shown={shown} style={[content, style]} />;
  const inside = (
    <>
      <CoverTiles items={shown.items} size={props.thumbnailSize} />
      <Details {...props} shown={shown} />
    </>
  );
  if (disableTouch || !onPress) return <View style={[content, style]}>{inside}</View>;
  return (
    <TouchableButton
      aria-label={`List: ${shown.title}, ${detailOf(shown, props)}`}
      style={[content, style]}
      onPress={() => onPress(shown.list)}
    >
      {inside}
    </TouchableButton>
  );
});

const authorOf = ({ isOwn, owner }: ShownList) => (isOwn ? 'me' : getFullName(owner ?? {}));

/** Returns "12 movies", "1 movie", or "12 items" if the category is unknown. */
function countOf({ items, count }: ShownList) {
  const [noun] = [items[0]?.categories ?? []].flat();
  const things = noun?.toLowerCase() ?? 'items';
  return `${count} ${count === '1' ? things.replace(/s$/, '') : things}`;
}

const detailOf = (shown: ShownList, { showAuthor }: Props) =>
  showAuthor && authorOf(shown) ? `by ${authorOf(shown)}${shown.list.isPrivate ? ', private' : ''}` : countOf(shown);

type DetailsProps = Omit<Props, 'list'> & { shown: ShownList; onTitle?: () => void; children?: ReactNode };

function Details({ shown, onTitle, children, ...props }: DetailsProps) {
  const { showAuthor, showCount, darkBackground, isAutoList, activeHashtag, renderMessage } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const grey = { color: darkBackground ? DefaultColors.WHITE : Colors['8E8E93'] };
  const line = [TextStyles.unlucky, grey];
  const author = isAutoList ? 'your recommendations' : authorOf(shown);

  return (
    <View style={[styles.details, props.detailsWrapperStyle]}>
      <Text
        numberOfLines={2}
        onPress={onTitle}
        style={[TextStyles.h5_5, TextStyles.semiBold, styles.title, darkBackground && { color: DefaultColors.WHITE }]}
      >
        <TaggedWords tag={activeHashtag}>{shown.title}</TaggedWords>
      </Text>
      {showAuthor ? (
        <View style={styles.line}>
          {author ? (
            <Text numberOfLines={1} style={[line, styles.author]}>
              {isAutoList ? 'Inspired by ' : 'By '}
              <Text style={TextStyles.semiBold}>{author}</Text>
            </Text>
          ) : null}
          {shown.list.isPrivate && !isAutoList ? (
            <>
              {author ? <Text style={line}>|</Text> : null}
              <Image source={ZephrinImages.SmallLock} alt="" tintColor={grey.color} style={styles.lock} />
              <Text style={line}>Private</Text>
            </>
          ) : null}
        </View>
      ) : showCount ? (
        <Text style={line}>{countOf(shown)}</Text>
      ) : null}
      {renderMessage?.()}
      {children}
    </View>
  );
}

/** A list that the server proposes. Accepting it opens the form for a new list. */
function AutoList({ shown, style, ...props }: DetailsProps) {
  const { origin, dismissList } = props;
  const { listStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const { list: spark, items, title, categories } = shown;
  const from = `Saves | ${origin || 'My Stuff'}`;

  const accept = () => {
    listEvents.claimedAutolist({ spark, origin: from });
    const isSameScreen = createScreenCheck();
    const callback = (created?: List | null) => {
      if (!created?._id) return;
      if (!created.isPrivate && isSameScreen()) {
        overlays.open('shareList', { list: created, fromSpark: true, origin });
      }
      listStore.updateSparks(spark._id, created._id);
    };
    screens.gotoCreateList(categories[0] ?? '', { spark, items, title, origin: from, callback });
  };
  const dismiss = () => {
    listEvents.dismissedAutolist({ spark, origin: from });
    SparkService.dismissSpark(spark);
    dismissList?.(spark);
  };
  const blue = { color: Colors.PRIMARY_BLUE };

  return (
    <View style={style}>
      <View>
        <CoverTiles items={shown.items} size={props.thumbnailSize} />
        <TouchableButton aria-label={`Accept ${title}`} style={styles.add} hitSlop={7} onPress={accept}>
          <Image source={ZephrinImages.AddNewIcon} alt="" tintColor={Colors.PRIMARY_BLUE} style={styles.plus} />
        </TouchableButton>
      </View>
      <Details {...props} shown={shown} onTitle={accept}>
        <View style={styles.buttons}>
          <TouchableButton style={[styles.pill, { backgroundColor: Colors.WHITE }]} hitSlop={4} onPress={accept}>
            <Text style={[TextStyles.unlucky, TextStyles.semiBold, blue]}>Accept this list</Text>
          </TouchableButton>
          <TouchableButton hitSlop={14} onPress={dismiss}>
            <Text style={[TextStyles.unlucky, blue]}>Dismiss</Text>
          </TouchableButton>
        </View>
      </Details>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 16 },
  auto: { minHeight: 138 },
  details: { flex: 1, marginLeft: 19, gap: 4 },
  title: { lineHeight: 20 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  author: { flexShrink: 1 },
  lock: { width: 10, height: 12 },
  add: {
    position: 'absolute',
    alignSelf: 'center',
    top: '50%',
    marginTop: -15,
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: DefaultColors.WHITE,
  },
  plus: { width: 14, height: 14 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 19, rowGap: 8, marginTop: 8 },
  pill: { width: 132, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
});
