import { useEffect, useState } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { HashtagService } from '@/api/HashtagService';
import { MentionService } from '@/api/MentionService';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { HashtagHelper } from '@/core/HashtagHelper';
import { MentionHelper, withoutFullStop } from '@/core/MentionHelper';
import { useNewestOnly } from '@/core/newestOnly';
import { getFullName } from '@/core/personNames';
import type { Done, Hashtag, User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { Person } from '@/features/people/components/Person';
import { push } from '@/nav/navigationRef';
import { KeepFocus } from '@/platform/KeepFocus';
import { session } from '@/session/session';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useSuggestionKeys } from '@/ui/kit/useSuggestionKeys';
import { useTheme } from '@/ui/theme/useTheme';
import { HashtagListItem } from '../HashtagListItem';
import { fragmentAt, type ResultType } from './fragment';
import type { Result } from './RichTextInput';

interface Props {
  show: boolean;
  type?: ResultType;
  /** The typed text without "#" or "@". */
  value?: string;
  /** Records whose hashtags are suggested until the user types something after the "#". */
  sourceObjects?: object[];
  onSelectResult(result: Result): void;
  onPeopleFound?(people: User[], typed: string): void;
  style?: StyleProp<ViewStyle>;
}

const { HASHTAGS, MENTIONS } = Constants.TEXT_RESULT_TYPES;
const isPerson = (result: Result): result is User => 'handle' in result;

const beginsWith = ({ handle, firstName, lastName }: User, typed: string) =>
  [handle, firstName, lastName].some((name) => name?.toLowerCase().startsWith(typed));

function lookUpPeople(value: string, done: Done<User[]>) {
  const callback: Done<User[]> = (error, results) => {
    if (!error) MentionHelper.addResults({ results });
    done(error, results);
  };
  if (value) MentionService.autocomplete(withoutFullStop(value), callback);
  else UserService.getFollowing(session.userId, callback);
}

function inviteFriend() {
  const shareUrl = Constants.INVITE_URL + (session.user.handle ?? session.userId);
  const text =
    'Join me on Korvanta and get personalized daily picks for TV, movies, books, podcasts, and more. You in?';
  EventEmitterManager.emit(null, Constants.EVENTS.SUSPEND_COMMENT_TOAST);
  push('RichShareModal', {
    origin: 'Today',
    share: { title: 'Invite a friend' },
    text: { message: `${text}\n${shareUrl}`, subject: 'Join me on Korvanta', shareUrl },
    optionsRef: (row) => void setTimeout(() => row?.flashScrollIndicators(), 500),
  });
}

export function RichTextResults(props: Props) {
  const { show, type, value = '', sourceObjects, onSelectResult, onPeopleFound, style } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  // Results are stored with their type, so that users never appear as suggestions for a "#".
  const [found, setFound] = useState<{ type?: ResultType; results: Result[]; isBusy: boolean }>({
    results: [],
    isBusy: false,
  });
  const newest = useNewestOnly();

  const { results, isBusy } = found;
  // The Return key picks the first person, unless the typed handle is complete. In that case, the key does what it
  // usually does, such as sending the comment.
  const firstFor = (text: string) => {
    const typed = withoutFullStop(text).toLowerCase();
    const isNamed = results.some((result) => isPerson(result) && result.handle?.toLowerCase() === typed);
    if (type !== MENTIONS || !typed || isNamed) return -1;
    return text === value ? 0 : results.findIndex((result) => isPerson(result) && beginsWith(result, typed));
  };
  const { reached, restart } = useSuggestionKeys({
    results: show ? results : [],
    choose: onSelectResult,
    first: firstFor(value),
    // Fast typists press Return before there are suggestions for the whole word.
    correct(reached, textBeforeCaret) {
      const now = fragmentAt(textBeforeCaret, textBeforeCaret.length);
      if (now?.type !== type) return -1;
      return now?.value === value ? reached : firstFor(now?.value ?? '');
    },
  });

  const lookUp = useStable(() => {
    restart();
    setFound((before) => ({ type, results: before.type === type ? before.results : [], isBusy: true }));
    const done = newest<Parameters<Done<Result[]>>>((error, results) =>
      setFound({ type, results: (!error && results) || [], isBusy: false }),
    );
    if (type === MENTIONS) {
      return lookUpPeople(value, (error, found) => {
        if (value && found) onPeopleFound?.(found, value);
        done(error, found);
      });
    }
    const own = value ? [] : HashtagHelper.getCurrentTags({ sourceObjects });
    if (own.length) done(null, own as Hashtag[]);
    else HashtagService.autocomplete(value, done);
  });
  useEffect(() => {
    if (show) lookUp();
  }, [lookUp, show, type, value]);

  const selected = results[reached];
  if (!show || (type === HASHTAGS && !results.length && !isBusy)) return null;
  return (
    <KeepFocus style={[{ backgroundColor: Colors.WHITE }, style]}>
      {/* Announces the suggestion that Return would pick. */}
      <Text aria-live="polite" style={styles.spoken}>
        {selected && !isBusy ? (isPerson(selected) ? getFullName(selected) : selected.name) : ''}
      </Text>
      <FlatList
        role="list"
        aria-label={type === MENTIONS ? 'People to mention' : 'Hashtags'}
        aria-busy={isBusy}
        data={results}
        extraData={reached}
        keyExtractor={(result, index) => `${isPerson(result) ? result.handle : result.name}_${index}`}
        keyboardShouldPersistTaps="always"
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        windowSize={5}
        style={styles.list}
        renderItem={({ item, index }) => (
          <ErrorBoundary of={item} fallback={null}>
            <View aria-current={index === reached} style={index === reached && { backgroundColor: Colors.EEEEEE }}>
              {isPerson(item) ? (
                <Person
                  person={item}
                  forMentions
                  activeMention={`@${value}`}
                  avatarSize={36}
                  origin="RichTextResults"
                  style={styles.person}
                  onPress={() => onSelectResult(item)}
                />
              ) : (
                <TouchableButton style={styles.tag} onPress={() => onSelectResult(item)}>
                  <HashtagListItem tag={item} />
                </TouchableButton>
              )}
            </View>
          </ErrorBoundary>
        )}
        ListEmptyComponent={
          isBusy ? (
            <View style={styles.busy}>
              <ActivityIndicator aria-label="Loading" size="small" color={Colors.PRIMARY_BLUE} />
            </View>
          ) : null
        }
        ListFooterComponent={
          type === MENTIONS ? (
            <TouchableButton style={styles.invite} onPress={inviteFriend}>
              <Text style={[TextStyles.h3, { color: Colors.PRIMARY_BLUE }]}>+</Text>
              <Text style={[TextStyles.h5, { color: Colors.PRIMARY_BLUE }]}>Invite a friend</Text>
            </TouchableButton>
          ) : null
        }
      />
    </KeepFocus>
  );
}

const styles = StyleSheet.create({
  spoken: { position: 'absolute', width: 1, height: 1, opacity: 0, overflow: 'hidden', pointerEvents: 'none' },
  // By default, a list takes up all available height.
  list: { flexGrow: 0 },
  person: { height: 60 },
  tag: { paddingHorizontal: Constants.PAGE_SIDE },
  busy: { height: 60, justifyContent: 'center' },
  invite: {
    minHeight: 48,
    paddingHorizontal: Constants.PAGE_SIDE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
  },
});
