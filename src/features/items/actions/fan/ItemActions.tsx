import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';
import { UserService } from '@/api/UserService';
import { KINDS } from '@/core/constants/kinds';
import type { Item, List } from '@/core/types';
import { itemSharing } from '@/features/sharing/itemSharing';
import { WalkthroughAnchor } from '@/platform/WalkthroughAnchor';
import { useOwnItem } from '../../detail/useOwnItem';
import type { ItemButtonProps } from '../buttonProps';
import { DislikeButton } from '../DislikeButton';
import { DoneItButton } from '../DoneItButton';
import { NewBookmarkButton } from '../NewBookmarkButton';
import { NewRecommendButton } from '../NewRecommendButton';
import { ShareItButton } from '../ShareItButton';
import type { ItemChange } from '../useMark';
import { CHOICE_CLOSE_MS, useFan } from './useFan';
import { useFanWalkthrough, type FanWalkthrough } from './useFanWalkthrough';

export interface ItemActionsProps extends FanWalkthrough {
  item: Item;
  origin?: string;
  /** Called with every change. `item` is set only in live lists. */
  onItemUpdate?: (change: ItemChange, item?: Item) => void;
  isLiveList?: boolean;
  showSave?: boolean;
  showShare?: boolean;
  showLike?: boolean;
  showDislike?: boolean;
  hideMain?: boolean;
  renderLeftComponent?: () => ReactNode;
  renderRightComponent?: () => ReactNode;
  buttonSize?: number;
  moodButtonSize?: number;
  buttonStyle?: ViewStyle;
  buttonVariant?: string;
  enableShadow?: boolean;
  activeIconColor?: string;
  inactiveIconColor?: string;
  showButtonText?: boolean;
  showCreateTip?: boolean;
  showDoneItCallout?: boolean;
  showSaveCallout?: boolean;
  enableAutoclose?: boolean;
  extraTrackingProps?: object;
  list?: List;
  quiz?: ItemButtonProps['quiz'];
  isSuggestion?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A row of actions on an item. The main button marks it as done and opens a fan of buttons to like or dislike it. */
export const ItemActions = observer(function ItemActions(props: ItemActionsProps) {
  const { item, origin = 'Unknown', onItemUpdate, isLiveList, isSuggestion, extraTrackingProps = {} } = props;
  const { buttonSize = 60, moodButtonSize = 48, renderLeftComponent, renderRightComponent } = props;
  const { walkthroughRateId } = props;
  const fanWidth = useWindowDimensions().width * 0.6;
  const record = useOwnItem(item);
  const own = item._id === KINDS.TUTORIAL_ITEM ? item : record;

  const fan = useFan({
    buttonSize,
    moodButtonSize,
    isCentered: !!renderLeftComponent && !!props.showSave !== !!renderRightComponent,
    closesItself: props.enableAutoclose ?? true,
    fanWidth: walkthroughRateId ? fanWidth : undefined,
    startsAtRest: !!props.walkthroughMainId,
  });
  useFanWalkthrough(props, fan.openToStay, fan.close);

  const tell = (change: ItemChange) => {
    UserService.logInfluence(item);
    const { recommended = false, disliked = false, bookmarked = false } = change.doneIt === false ? {} : change;
    const update = { ...change, recommended, disliked, bookmarked };
    if (isLiveList) onItemUpdate?.(update, { ...own, ...update });
    else onItemUpdate?.(update);
    fan.closeIn(CHOICE_CLOSE_MS);
  };
  const markDone = (change: ItemChange) => {
    UserService.logInfluence(item);
    onItemUpdate?.(change);
    fan.open();
  };
  const mood = { recommended: !!own.recommended, disliked: !!own.disliked };
  const share = () => {
    tell({ sharedIt: true, ...mood, bookmarked: !!own.bookmarked });
    itemSharing.showItemSharePreviewTray({ item: own, origin, extraProps: extraTrackingProps });
  };

  const common = {
    item: own,
    origin,
    extraTrackingProps,
    showText: props.showButtonText ?? true,
    variant: props.buttonVariant,
    enableShadow: props.enableShadow ?? false,
    activeIconColor: props.activeIconColor,
    inactiveIconColor: props.inactiveIconColor,
    showCreateTip: props.showCreateTip ?? true,
    style: props.buttonStyle,
  };
  const { look } = fan;
  const big = { ...common, size: buttonSize };
  const moods = {
    ...common,
    size: moodButtonSize,
    onValueUpdate: tell,
    style: [props.buttonStyle, { transform: [{ scale: look.scale }] }],
  };
  const beside = [{ opacity: look.others, transform: [{ translateX: look.shift }] }];

  // If the item is already done, the main button only opens the fan.
  const opener = own.doneIt ? { onPress: fan.open } : {};
  const main = own.recommended ? (
    <NewRecommendButton {...big} {...opener} onValueUpdate={tell} />
  ) : own.disliked ? (
    <DislikeButton {...big} {...opener} onValueUpdate={tell} />
  ) : (
    <DoneItButton {...big} {...opener} onValueUpdate={markDone} />
  );

  return (
    <View style={props.style} onLayout={({ nativeEvent }) => fan.onRowLayout(nativeEvent.layout.width)}>
      <View style={[styles.row, fan.state !== 'row' && styles.resting]}>
        {renderLeftComponent ? (
          <Animated.View style={{ opacity: look.others, transform: [{ translateX: look.counterShift }] }}>
            {renderLeftComponent()}
          </Animated.View>
        ) : null}
        {props.hideMain ? null : (
          <Animated.View
            style={{ opacity: look.main, transform: [{ translateX: look.shift }] }}
            onLayout={({ nativeEvent }) => fan.onMainLayout(nativeEvent.layout.x)}
          >
            <WalkthroughAnchor id={props.walkthroughMainId}>{main}</WalkthroughAnchor>
          </Animated.View>
        )}
        {props.showLike ? (
          <Animated.View style={beside}>
            <NewRecommendButton {...moods} />
          </Animated.View>
        ) : null}
        {props.showDislike ? (
          <Animated.View style={beside}>
            <DislikeButton {...moods} />
          </Animated.View>
        ) : null}
        {props.showSave ? (
          <Animated.View style={beside}>
            <WalkthroughAnchor id={props.walkthroughSaveId}>
              <NewBookmarkButton
                {...big}
                quiz={props.quiz}
                showCallout={props.showSaveCallout}
                {...(isSuggestion && { inlineText: true, activeText: 'Saved', inactiveText: 'Save' })}
                onValueUpdate={(change) => tell({ ...change, ...mood })}
              />
            </WalkthroughAnchor>
          </Animated.View>
        ) : null}
        {props.showShare ? (
          <Animated.View style={beside}>
            <ShareItButton {...big} onValueUpdate={share} />
          </Animated.View>
        ) : null}
        {renderRightComponent ? <Animated.View style={beside}>{renderRightComponent()}</Animated.View> : null}
      </View>

      {fan.state === 'row' ? null : (
        <WalkthroughAnchor
          id={walkthroughRateId}
          style={walkthroughRateId ? [styles.explained, { width: fanWidth }] : styles.over}
        >
          <Animated.View
            style={[
              styles.fan,
              fan.state === 'moving' && styles.resting,
              { opacity: look.fan, paddingHorizontal: fan.inset },
            ]}
          >
            <Animated.View style={{ transform: [{ translateX: look.left }] }}>
              <DislikeButton {...moods} />
            </Animated.View>
            <DoneItButton {...big} showCallout={props.showDoneItCallout} onValueUpdate={tell} />
            <Animated.View style={{ transform: [{ translateX: look.right }] }}>
              <NewRecommendButton {...moods} />
            </Animated.View>
          </Animated.View>
        </WalkthroughAnchor>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-around', pointerEvents: 'box-none' },
  over: { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  explained: { position: 'absolute', top: -20, height: 100, alignSelf: 'center', pointerEvents: 'box-none' },
  fan: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  resting: { pointerEvents: 'none' },
});
