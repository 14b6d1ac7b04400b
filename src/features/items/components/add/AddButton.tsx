import { observer } from 'mobx-react-lite';
import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { Image, StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';
import { identity } from '@/core/items/identity';
import { nameOf } from '@/core/nameOf';
import { NumberHelper } from '@/core/NumberHelper';
import { usePressGuard } from '@/core/pressGuard';
import type { Ask, Club, Done, Item, List, Suggestion } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { itemRecords } from '@/records/items/records';
import { hasVoted } from '@/records/knownPeople';
import { votesOf } from '@/records/suggestions';
import { suggestions } from '@/records/tables';
import { membership } from '@/session/membership';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { CheckMark } from '@/ui/icons/CheckMark';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { joinOrLeave, putInList, takeVoteBack, voteFor } from './addJobs';

export interface AddButtonControls {
  /** Suggests the item, as if the user had tapped the button. */
  _addSuggestion(done?: () => void): void;
}

interface Props {
  item?: Item;
  // The button's action depends on which of these are set.
  ask?: Ask;
  suggestion?: Suggestion;
  list?: List;
  club?: Club;
  onPress?: () => void;
  onSuggest?: Done<Suggestion>;
  onAddedToList?: Done<Item>;
  isUpvote?: boolean;
  suggestStyle?: boolean;
  showCount?: boolean;
  buttonRef?: Ref<AddButtonControls>;
  style?: StyleProp<ViewStyle>;
}

const isIn = (list: List, item?: Item) =>
  !!item &&
  !!list.items?.some((other) => other._id === item._id || (!!item.thirdPartyId && identity.isSameItem(other, item)));

function isAdded({ suggestion, list, club }: Props, item?: Item) {
  if (suggestion) return hasVoted(suggestion);
  if (list) return isIn(list, item);
  return !!club && membership.isMember(club._id);
}

function labelOf({ item, ask, suggestion, list, club, isUpvote }: Props, added: boolean) {
  const title = nameOf(item);
  if (suggestion || isUpvote) return added ? `Remove your vote for ${title}` : `Vote for ${title}`;
  if (list) return added ? `${title} is in the list` : `Add ${title} to the list`;
  if (club) return added ? `Leave ${nameOf(club, 'this group')}` : `Join ${nameOf(club, 'this group')}`;
  return `${ask ? 'Suggest' : 'Add'} ${title}`;
}

/** A round button that suggests an item, votes for one, adds one to a list or joins a group. */
export const AddButton = observer(function AddButton(props: Props) {
  const suggestion = suggestions.of(props.suggestion) ?? undefined;
  const { ask, list, club, isUpvote = false, suggestStyle = false, showCount, buttonRef, style } = props;
  const { askStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const [busy, setBusy] = useState(false);
  const item = itemRecords.getItem(props.item) ?? props.item;
  const added = isAdded({ ...props, suggestion }, item);
  const free = () => setBusy(false);

  const _addSuggestion = (done?: () => void) => {
    if (!ask || !props.item) return done?.();
    setBusy(true);
    const callback: Done<Suggestion> = (error, made) => {
      props.onSuggest?.(error, made);
      free();
      done?.();
    };
    if (suggestion) voteFor(suggestion, ask, props.item, callback);
    else askStore.suggest(ask, props.item, callback);
  };

  const press = usePressGuard(() => {
    if (busy) return;
    if (ask && !added) {
      props.onPress?.();
      return _addSuggestion();
    }
    if (suggestion && added) {
      setBusy(true);
      return takeVoteBack(suggestion, ask, (error, changed) => {
        props.onSuggest?.(error, changed);
        free();
      });
    }
    if (list && item && !added) {
      setBusy(true);
      putInList(item, list, (error, own) => {
        if (error || own) props.onAddedToList?.(error, own);
        free();
      });
      return props.onPress?.();
    }
    if (club) {
      setBusy(true);
      joinOrLeave(club, free);
    }
  });

  const newest = useRef(_addSuggestion);
  useEffect(() => void (newest.current = _addSuggestion));
  useImperativeHandle(buttonRef, () => ({ _addSuggestion: (done) => newest.current(done) }), []);

  const votes = added && isUpvote;
  const tint = votes ? DefaultColors.WHITE : suggestStyle ? Colors.PRIMARY_BLUE : Colors.BLACK;
  const [icon, side] = suggestStyle && !isUpvote ? [ZephrinImages.PlusButtonIcon, 30] : [ZephrinImages.UpvoteIcon, 12];

  return (
    <TouchableButton
      aria-label={labelOf(props, added)}
      aria-pressed={added}
      aria-busy={busy}
      hitSlop={2} // keeps the touch area large enough in rows that shrink the button
      style={[
        styles.circle,
        { borderColor: votes ? Colors.PERSIMMON : Colors.BLACK, opacity: busy ? 0.2 : 1 },
        added && { backgroundColor: votes ? Colors.PERSIMMON : Colors.EEEEEE },
        style,
      ]}
      onPress={press}
    >
      {added && !isUpvote ? (
        <CheckMark size={17} fill={Colors.MEDIUM_GREY} />
      ) : (
        <Image source={icon} alt="" resizeMode="contain" tintColor={tint} style={{ width: side, height: side }} />
      )}
      {showCount && isUpvote ? (
        <Text allowFontScaling={false} style={[TextStyles.small, { color: tint }]}>
          {NumberHelper.abbreviateNumber((suggestion && votesOf(suggestion)) || 1)}
        </Text>
      ) : null}
    </TouchableButton>
  );
});

const styles = StyleSheet.create({
  circle: {
    width: 48,
    height: 48,
    borderRadius: 24,
    borderWidth: 1,
    marginRight: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
