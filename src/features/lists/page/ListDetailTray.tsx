import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { listEvents } from '@/analytics/events/lists';
import { Constants } from '@/core/Constants';
import { messageOf } from '@/core/messageOf';
import type { List } from '@/core/types';
import { useStable } from '@/core/useStable';
import { TrayExtras } from '@/features/comments/components/tray/TrayExtras';
import { listSharing } from '@/features/sharing/listSharing';
import { screens } from '@/nav/screens';
import { ListWithAdverts } from '@/ui/adverts/ListWithAdverts';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Loader } from '@/ui/kit/Loader';
import { Notice } from '@/ui/kit/Notice';
import { FloatingButton } from '@/ui/kit/page/FloatingButton';
import { PageTabs } from '@/ui/kit/page/PageTabs';
import { PagedList } from '@/ui/kit/PagedList';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { withBottomTray } from '@/ui/kit/tray/withBottomTray';
import { useTheme } from '@/ui/theme/useTheme';
import { ListOwner } from './ListOwner';
import { commentRows, EmptyList, useListRows } from './listRows';
import { useListLabels } from './useListLabels';
import { useListPage, useWholeList, type WholeList } from './useListPage';

type Props = TrayContentProps<'ListDetailTray'>;

const Content = observer(function Content(props: Props) {
  const whole = useWholeList(props.route.params);
  const { known, isWhole, feed } = whole;
  if (known && (isWhole || known.title)) return <Lists key={known._id} {...props} list={known} whole={whole} />;
  return feed.error ? (
    <Notice text={messageOf(feed.error, 'It could not be loaded.')} onRetry={feed.retry} />
  ) : (
    <Loader wrapperStyle={styles.loader} />
  );
});

/** The first items and comments of a list, with a button that opens its page if there are more. */
const Lists = observer(function Lists({ whole, ...props }: Props & { list: List; whole: WholeList }) {
  const { tray, layoutHeight, composeEvents, route } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const page = useListPage(props.list, whole, props, true);
  const { shown, items, origin } = page;
  const { list, owner, title } = shown;
  const rows = useListRows(list, { composeEventName: composeEvents.show, origin, isEmbedded: true });
  const labels = useListLabels(list);
  const [tab, setTab] = useState(0);

  const add = useStable(() => page.add?.());
  const canAdd = !!page.add && !tab;
  useEffect(() => {
    tray.float(canAdd ? <FloatingButton text="Add to list" onPress={add} /> : null);
    return () => tray.float(null);
  }, [tray, canAdd, add]);

  const change = (next: number) => {
    if (next && next !== tab) listEvents.viewedListComments({ list });
    setTab(next);
  };
  const handleSeeAll = () => {
    tray.close();
    const { origin: from } = route.params ?? {};
    screens.openListDetail({ list: { ...list }, listId: list._id, origin: from, forComments: tab === 1 });
  };
  const share = () => {
    tray.close();
    listSharing.showItemSharePreviewTray({ list, origin });
  };
  const look = { fixed: true, label: tab ? 'Comments' : 'Items', tray: { handleSeeAll, layoutHeight } } as const;
  return (
    <View>
      <View style={[styles.head, { borderColor: Colors.BLACK_15 }]}>
        <View style={styles.beside}>
          <ListOwner list={list} owner={owner} tint={Colors.BLACK} hidesAvatar />
        </View>
        <Text role="heading" numberOfLines={1} style={[TextStyles.h5_5, TextStyles.semiBold, styles.title]}>
          {title}
        </Text>
        {list.description ? (
          <Text numberOfLines={3} style={TextStyles.regular}>
            {list.description}
          </Text>
        ) : null}
        {list.live ? null : (
          <TouchableButton aria-label="Share" hitSlop={12} style={styles.share} onPress={share}>
            <Image source={ZephrinImages.TodayIconShareButton} alt="" tintColor={Colors.BLACK} style={styles.icon} />
          </TouchableButton>
        )}
      </View>
      {list.live ? null : <PageTabs labels={labels} active={tab} onChange={change} />}
      {tab ? (
        <PagedList
          key="comments"
          {...look}
          feed={{ ...items, rows: commentRows(items.rows) }}
          row={rows.commented}
          empty=""
        />
      ) : (
        <ListWithAdverts
          key="items"
          {...look}
          adverts={page.adverts}
          feed={items}
          row={rows.item}
          empty={<EmptyList page={page} />}
        />
      )}
    </View>
  );
});

export const ListDetailTray = withBottomTray<'ListDetailTray'>(
  Object.assign(Content, { defaultProps: { extraHeight: 200 } }) as typeof Content,
  TrayExtras,
);
export default ListDetailTray;

const styles = StyleSheet.create({
  loader: { height: 300 },
  head: { paddingHorizontal: Constants.PAGE_SIDE, paddingBottom: 12, borderBottomWidth: 1 },
  beside: { marginRight: 44 },
  title: { marginTop: 12, marginBottom: 8, marginRight: 44 },
  share: { position: 'absolute', top: 0, right: 16 },
  icon: { width: 34, height: 34 },
});
