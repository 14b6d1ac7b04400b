import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View } from 'react-native';
import { ListService } from '@/api/ListService';
import { Constants } from '@/core/Constants';
import { NumberHelper } from '@/core/NumberHelper';
import { isPublisher } from '@/features/people/components/PostOwner';
import { useLoadOnce } from '@/nav/useLoadOnce';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { SponsoredBadge } from '@/ui/kit/SponsoredBadge';
import { clipText } from '@/ui/kit/text/clipText';
import { ParsedHyperlinkText } from '@/ui/kit/text/ParsedHyperlinkText';
import { useTitleSize } from '@/ui/kit/text/useTitleSize';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { ListBookmarkButton } from '../components/ListBookmarkButton';
import { ListLike } from '../components/ListLike';
import { ListOwner } from './ListOwner';
import type { ListPage } from './useListPage';

const { LIST_TITLE, LIST_DESCRIPTION } = Constants.STRING_LENGTHS;
/** Titles of at least this length are displayed smaller if there is a description below them. */
const LONG_TITLE_LENGTH = 50;

interface Props {
  page: ListPage;
  tint: string;
}

export const ListHeader = observer(function ListHeader({ page, tint }: Props) {
  const { list, title, owner, isOwn } = page.shown;
  const { TextStyles } = useTheme().Theme;
  const text = typeof list.description === 'string' ? list.description : '';
  const color = { color: tint };
  const isLong = !!text && title.length >= LONG_TITLE_LENGTH;
  const size = useTitleSize(title, isLong ? { fontSize: 32, lineHeight: 36 } : { fontSize: 42, lineHeight: 44 });
  const link = [styles.link, color];
  return (
    <View style={styles.content}>
      <View role="heading" style={styles.through}>
        <ParsedHyperlinkText
          isOverList
          style={[TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, 42), size, color]}
          hyperlinkStyle={link}
        >
          {clipText(title, LIST_TITLE, Infinity)}
        </ParsedHyperlinkText>
      </View>
      {text ? (
        <ParsedHyperlinkText isOverList style={[TextStyles.regular, styles.text, color]} hyperlinkStyle={link}>
          {clipText(text, LIST_DESCRIPTION, Infinity)}
        </ParsedHyperlinkText>
      ) : null}
      {list.live ? null : (
        <>
          <View style={[styles.rule, { backgroundColor: tint }]} />
          <ListOwner list={list} owner={owner} tint={tint} />
          <ViewCount id={list._id} tint={tint} isIndented={!isPublisher(owner)} />
          {isOwn ? (
            <TouchableButton aria-label="Edit list" hitSlop={8} style={styles.edit} onPress={page.edit}>
              <Image source={ZephrinImages.EditPencil} alt="" tintColor={tint} style={styles.pencil} />
            </TouchableButton>
          ) : (
            <View style={[styles.row, styles.actions]}>
              <ListLike
                list={list}
                origin={page.origin}
                size={36}
                inactiveColor={DefaultColors.WHITE}
                textColor={DefaultColors.WHITE}
                onListFieldsUpdate={page.markNew}
              />
              <ListBookmarkButton
                list={list}
                origin={page.origin}
                size={36}
                inactiveColor={DefaultColors.WHITE}
                textColor={DefaultColors.WHITE}
                onBookmarkUpdate={page.markNew}
              />
              {list.sponsored ? <SponsoredBadge /> : null}
            </View>
          )}
        </>
      )}
    </View>
  );
});

/** The number of views. Takes up space even while it is loading, so that the header keeps its height. */
function ViewCount({ id, tint, isIndented }: { id: string; tint: string; isIndented: boolean }) {
  const { TextStyles } = useTheme().Theme;
  const views = useLoadOnce<number>((done) => ListService.getListViews(id, done));
  return (
    <Text style={[TextStyles.unlucky, TextStyles.italic, styles.views, { color: tint }, isIndented && styles.indented]}>
      {views ? `${NumberHelper.abbreviateRoughly(views)} ${views === 1 ? 'view' : 'views'}` : ''}
    </Text>
  );
}

const styles = StyleSheet.create({
  content: {
    ...Columns.reading,
    flex: 1,
    justifyContent: 'center',
    padding: Constants.PAGE_SIDE,
    paddingBottom: 12,
    pointerEvents: 'box-none',
  },
  through: { pointerEvents: 'box-none' },
  text: { lineHeight: 18, marginTop: 12 },
  link: { textDecorationLine: 'underline' },
  rule: { width: 78, height: 1, marginTop: 12, marginBottom: 16 },
  row: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 8, pointerEvents: 'box-none' },
  views: { minHeight: 16, marginTop: 4 },
  indented: { marginLeft: 30 },
  edit: { alignSelf: 'flex-start', marginTop: 12 },
  pencil: { width: 24, height: 24 },
  actions: { marginTop: 8, marginLeft: -8 },
});
