import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { ComposeEvent } from '@/core/events';
import type { Ask, Suggestion as SuggestionRecord } from '@/core/types';
import { CardCommentSection } from '@/features/comments/components/CardCommentSection';
import { FeedbackHelper } from '@/features/items/components/menus/FeedbackHelper';
import { push } from '@/nav/navigationRef';
import { Gradient } from '@/platform/Gradient';
import { ClubContextView } from '@/ui/kit/ClubContextView';
import { byWhom } from '@/ui/kit/name/displayName';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { AskWords } from './AskWords';
import { NumSuggestions } from './NumSuggestions';
import { shownAsk } from './shownAsk';
import { Suggestion } from './Suggestion';
import { TopPosters } from './TopPosters';

interface Props {
  ask: Ask;
  origin?: string;
  composeEventName?: ComposeEvent;
  /** Hides the author, for use below a header that names them. */
  hideUser?: boolean;
  /** Displays this suggestion instead of the ask's comments and the number of suggestions. */
  showSuggestion?: SuggestionRecord;
  feedStyleCard?: boolean;
}

const MAX_LENGTH = 118;

export const AskCard = observer(function AskCard({ ask: copy, ...props }: Props) {
  const { origin, composeEventName, hideUser, showSuggestion, feedStyleCard } = props;
  const shown = shownAsk(copy);
  const { ask, owner, isOwn, text, category } = shown;
  const [gradient] = useState(() => DefaultColors.getAskGradientFromId(ask._id));
  const thing = category === 'TV & Movies' ? 'show or movie' : shown.singular.toLowerCase();
  // Members of private groups also post texts that don't ask for anything.
  const deed = shown.club?.isPrivate
    ? 'started a conversation'
    : `is ${ask.poll ? 'polling' : 'looking'} for a ${thing}`;

  const open = () =>
    push('AskDetail', {
      ask: { ...ask },
      suggestionId: showSuggestion?._id,
      origin,
      headerBackgroundGradient: gradient,
    });
  const showMenu = () => FeedbackHelper.showPersonalFeedbackOptions({ ask: { ...ask }, user: owner, category, origin });

  return (
    <View role="article" aria-label={byWhom('Ask', owner)} style={[styles.card, hideUser && styles.flush]}>
      {hideUser ? null : (
        <View style={[styles.side, styles.author]}>
          <ClubContextView
            user={owner}
            club={shown.club}
            sponsored={ask.sponsored}
            actionText={` ${deed}`}
            showOverflow={!isOwn}
            overflowPress={showMenu}
          />
        </View>
      )}
      <TouchableButton role="link" aria-label={text} onPress={open}>
        <Gradient colors={gradient} start={{ x: 0, y: 0 }} end={{ x: 1.1, y: 1.1 }} style={styles.ground}>
          <View style={styles.question}>
            <AskWords size={20} lines={4} maxLength={MAX_LENGTH}>
              {text}
            </AskWords>
          </View>
          <TopPosters shown={shown} style={styles.posters} />
        </Gradient>
        {showSuggestion ? null : (
          <View style={[styles.side, styles.count]}>
            <NumSuggestions shown={shown} />
          </View>
        )}
      </TouchableButton>
      {showSuggestion ? (
        <Suggestion
          ask={ask}
          suggestion={showSuggestion}
          disableRecBy
          {...{ origin, composeEventName, feedStyleCard }}
        />
      ) : (
        <View style={styles.side}>
          <CardCommentSection
            item={ask}
            type="ask"
            {...{ composeEventName, origin }}
            onPress={() => push('Comments', { ask: { ...ask }, origin })}
          />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  card: { paddingVertical: 24 },
  flush: { paddingTop: 0 },
  side: { paddingHorizontal: Constants.PAGE_SIDE },
  author: { marginBottom: 16 },
  ground: { height: 208, paddingTop: 12, paddingHorizontal: 28 },
  question: { flex: 1, justifyContent: 'center' },
  posters: { height: 40 },
  count: { alignItems: 'flex-end', paddingTop: 16 },
});
