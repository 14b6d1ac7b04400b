import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ListService } from '@/api/ListService';
import type { ListCard } from '@/core/cardTypes';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { recordOf } from '@/core/refs';
import { giveFeedback } from '@/features/items/components/menus/giveFeedback';
import { useStores } from '@/features/stores/StoreContext';
import { navigate } from '@/nav/navigationRef';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { ReadMore } from '@/ui/kit/ReadMore';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchArea } from '@/ui/kit/touchArea';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { wholePicture } from '@/ui/theme/wholePicture';
import { CardHalves } from '../CardFoot';
import { CardPress } from '../CardPress';
import { cardStyles } from '../cardStyles';
import { mediaTop } from '../mediaTop';
import { ViewsLine } from '../ViewsLine';
import { endsIn } from './liveListFigures';
import { RatingsPanel } from './RatingsPanel';

type LiveList = ListCard & { totalUniqueUser?: number };

const TITLE_LINES = Device.isSmallDevice() || Device.isShortDevice() ? 3 : 5;
/** On short phones, longer titles have smaller letters, because they would overlap the panel below. */
const MAX_LARGE_TITLE = Device.isShortDevice() ? 40 : Infinity;

function useListViews(listId?: string) {
  const [views, setViews] = useState(0);
  useEffect(() => {
    if (!listId) return;
    let isOpen = true;
    ListService.getListViews(listId, (error, count) => {
      if (isOpen && !error && count) setViews(count);
    });
    return () => void (isOpen = false);
  }, [listId]);
  return views;
}

export const NewTodayLiveListCard = observer(function NewTodayLiveListCard(props: {
  list: LiveList;
  searchHidden: boolean;
}) {
  const { list, searchHidden } = props;
  const { todayOrigin: origin } = useStores().todayStore;
  const { TextStyles } = useTheme().Theme;
  const { top } = useSafeAreaInsets();
  const views = useListViews(list._id);
  const owner = recordOf(list.owner);
  const ends = endsIn(list.meta?.liveListTiming?.endDate);

  const open = () =>
    navigate('ListDetailTray', {
      list: { ...list },
      origin,
      headerBackgroundGradient: DefaultColors.ASK_GRADIENTS[2],
    });
  const feedback = () =>
    giveFeedback({
      options: Constants.TODAY_FEEDBACK_LISTS_OPTIONS,
      subject: { item: list },
      todayType: 'Live List',
    });

  return (
    <CardPress style={cardStyles.card} onPress={open}>
      <Image source={ZephrinImages.TodayKVPollBackground} alt="" resizeMode="cover" style={styles.ground} />
      <CardHalves>
        <View style={[styles.head, cardStyles.column, { paddingTop: mediaTop(top, searchHidden) + 16 }]}>
          <View style={styles.row}>
            {ends ? (
              <View style={styles.pill}>
                <Text allowFontScaling={false} style={[TextStyles.small, TextStyles.weightBold, styles.text]}>
                  {ends}
                </Text>
              </View>
            ) : null}
            <View style={styles.menu}>
              <TouchableButton aria-label="Give feedback" style={touchArea(12)} onPress={feedback}>
                <Image
                  source={ZephrinImages.OverflowMenuIcon}
                  alt=""
                  tintColor={DefaultColors.WHITE}
                  style={styles.icon}
                />
              </TouchableButton>
            </View>
          </View>
          <View style={styles.owner}>
            {owner?._id ? <Avatar user={owner} size={24} enableDefaultOnPress /> : null}
            <BadgedName
              user={owner}
              enableDefaultOnPress
              textStyle={[TextStyles.unlucky, TextStyles.weightBold, styles.text]}
            />
          </View>
          <View role="heading" aria-level={2} style={styles.heading}>
            <ReadMore
              text={list.title}
              maxLength={TITLE_LINES * 20}
              numberOfLines={TITLE_LINES}
              textStyle={[
                TextStyles.defaultWithSize(32),
                styles.text,
                styles.title,
                (list.title?.length ?? 0) > MAX_LARGE_TITLE && styles.smallTitle,
              ]}
              renderTruncatedFooter={() => <Text style={styles.more}> more</Text>}
            />
          </View>
          {views ? <ViewsLine views={views} hasUnit /> : null}
        </View>
        <View style={[cardStyles.foot, cardStyles.column]}>
          <RatingsPanel items={list.items ?? []} people={list.totalUniqueUser} origin={origin} onOpen={open} />
        </View>
      </CardHalves>
    </CardPress>
  );
});

const styles = StyleSheet.create({
  ground: wholePicture,
  head: { flex: 1, paddingHorizontal: 17, gap: 14 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 32 },
  pill: {
    width: 160,
    height: 32,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(28, 28, 30, 0.35)',
  },
  menu: { marginLeft: 'auto' },
  icon: { width: 32, height: 32 },
  owner: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { color: DefaultColors.WHITE },
  title: { fontFamily: Constants.FONTS.MILLER_TEXT, lineHeight: 40 },
  smallTitle: { fontSize: 24, lineHeight: 30 },
  heading: { flexShrink: 1, overflow: 'hidden' },
  more: { fontSize: 24, opacity: 0.5 },
});
