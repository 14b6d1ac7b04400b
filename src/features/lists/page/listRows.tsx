import { useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { ComposeEvent } from '@/core/events';
import type { Item, List } from '@/core/types';
import { CardCommentSection } from '@/features/comments/components/CardCommentSection';
import { push } from '@/nav/navigationRef';
import { links } from '@/platform/links';
import { TextLink } from '@/ui/kit/text/TextLink';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { ListItemCard, ListItemCardLive, ListItemCommentCard } from '../items/ListItemCard';
import type { ListPage } from './useListPage';

interface RowOptions {
  composeEventName: ComposeEvent;
  origin: string;
  isEmbedded?: boolean;
  showCommentId?: string;
}

/** The row on the Comments tab that contains the comments on the list itself. */
const ABOUT_LIST = { _id: 'aboutList' };
export const commentRows = (items: readonly Item[]): Item[] => [ABOUT_LIST, ...items];

/** Returns functions that render the rows of both tabs. Memoized, so that rows re-render only when they change. */
export function useListRows(list: List, { composeEventName, origin, isEmbedded, showCommentId }: RowOptions) {
  const { Colors } = useTheme().Theme;
  const separator = Colors.ITEM_SEPARATOR;
  return useMemo(() => {
    const look = { list, origin, composeEventName, isEmbedded };
    const style = [styles.row, { borderBottomColor: separator }];
    const Card = list.live ? ListItemCardLive : ListItemCard;
    return {
      item: (item: Item) => <Card item={item} {...look} showCommentId={showCommentId} style={[styles.card, style]} />,
      commented: (item: Item) =>
        item === ABOUT_LIST ? (
          <CardCommentSection
            item={list}
            type="list"
            {...{ composeEventName, origin, showCommentId }}
            style={[styles.about, style]}
            onPress={() => push('Comments', { list, origin })}
          />
        ) : (
          <ListItemCommentCard item={item} {...look} showCommentId={showCommentId} style={[styles.commented, style]} />
        ),
    };
  }, [list, origin, composeEventName, isEmbedded, showCommentId, separator]);
}

interface EmptyProps {
  page: ListPage;
}

export function EmptyList({ page }: EmptyProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.empty}>
      <Text style={[TextStyles.h5_5, TextStyles.bold]}>Nothing Yet.</Text>
      {page.add ? (
        <Text style={[TextStyles.regular, styles.hint]}>
          <TextLink role="button" style={[TextStyles.bold, { color: Colors.PRIMARY_BLUE }]} onPress={page.add}>
            Add something
          </TextLink>
          {' to your list. (Empty lists won’t show up for other users.)'}
        </Text>
      ) : null}
    </View>
  );
}

const LICENSES = `${Constants.KORVANTA_APP_URL}image-licensing/`;

/** Links to the licenses of the pictures. Only for lists owned by hidden VIP accounts. */
export function PictureNote({ page: { shown } }: EmptyProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { owner } = shown;
  if (owner?.status !== Constants.USER_STATUS.VIP || !owner.hidden) return null;
  return (
    <View style={styles.note}>
      <Text style={[TextStyles.small, { color: Colors.BLACK_50 }]}>
        Select images licensed under Creative Commons licenses:
      </Text>
      <TextLink
        style={[TextStyles.small, TextStyles.bold, { color: Colors.PRIMARY_BLUE }]}
        onPress={() => void links.open(LICENSES)}
      >
        Learn more
      </TextLink>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...Columns.reading, borderBottomWidth: 6 },
  card: { paddingVertical: 16, paddingHorizontal: 4 },
  about: { marginTop: 0, padding: 16 },
  // The card's content adds its own horizontal spacing.
  commented: { paddingVertical: 16, paddingHorizontal: 0 },
  empty: { alignItems: 'center', paddingHorizontal: 48, paddingTop: 48, gap: 12 },
  hint: { lineHeight: 22, textAlign: 'center' },
  note: { alignItems: 'center', padding: 20, gap: 4 },
});
