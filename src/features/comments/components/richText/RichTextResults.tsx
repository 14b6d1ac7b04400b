import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { HashtagService } from '@/api/HashtagService';
import { MentionService } from '@/api/MentionService';
import { UserService } from '@/api/UserService';
import { KINDS } from '@/core/constants/kinds';
import { HashtagHelper } from '@/core/HashtagHelper';
import { MentionHelper } from '@/core/MentionHelper';
import { useNewestOnly } from '@/core/newestOnly';
import { getFullName } from '@/core/personNames';
import type { Done, Hashtag, User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { KeepFocus } from '@/platform/KeepFocus';
import { session } from '@/session/session';
import { Avatar } from '@/ui/kit/Avatar';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import type { ResultType } from './fragment';
import type { Result } from './RichTextInput';

interface Props {
  show: boolean;
  type?: ResultType;
  /** What has been typed, without its "#" or "@". */
  value?: string;
  /** What the text is about: its own tags come first. */
  sourceObjects?: object[];
  onSelectResult(result: Result): void;
  style?: StyleProp<ViewStyle>;
}

const isPerson = (result: Result): result is User => 'handle' in result;

function lookUpPeople(value: string, done: Done<User[]>) {
  const answer: Done<User[]> = (error, results) => {
    if (!error) MentionHelper.addResults({ results });
    done(error, results);
  };
  if (value) MentionService.autocomplete(value, answer);
  else UserService.getFollowing(session.userId, answer);
}

/** The hashtags or people that fit what is being typed. */
export function RichTextResults({ show, type, value = '', sourceObjects, onSelectResult, style }: Props) {
  const { Colors } = useTheme().Theme;
  const [results, setResults] = useState<Result[]>([]);
  const newest = useNewestOnly();

  const lookUp = useStable(() => {
    const done = newest<Parameters<Done<Result[]>>>((error, found) => setResults((!error && found) || []));
    if (type === KINDS.TEXT_RESULT_TYPES.MENTIONS) return lookUpPeople(value, done);
    const own = value ? [] : HashtagHelper.getCurrentTags({ sourceObjects });
    if (own.length) done(null, own as Hashtag[]);
    else HashtagService.autocomplete(value, done);
  });
  useEffect(() => {
    if (show) lookUp();
  }, [lookUp, show, type, value]);

  if (!show) return null;
  return (
    <KeepFocus style={[{ backgroundColor: Colors.WHITE }, style]}>
      <FlatList
        role="list"
        aria-label="Suggestions"
        data={results}
        keyExtractor={(result, index) => `${isPerson(result) ? result.handle : result.name}_${index}`}
        keyboardShouldPersistTaps="always"
        showsVerticalScrollIndicator={false}
        renderItem={({ item }) => (
          <ErrorBoundary of={item} fallback={null}>
            <Row result={item} onPress={() => onSelectResult(item)} />
          </ErrorBoundary>
        )}
      />
    </KeepFocus>
  );
}

function Row({ result, onPress }: { result: Result; onPress(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton style={styles.row} onPress={onPress}>
      {isPerson(result) ? (
        <>
          <Avatar user={result} size={36} />
          <View>
            <Text style={[TextStyles.h5, TextStyles.semiBold]}>{getFullName(result)}</Text>
            <Text style={[TextStyles.unlucky, { color: Colors.BLACK_65 }]}>@{result.handle}</Text>
          </View>
        </>
      ) : (
        <Text style={TextStyles.h5}>#{result.name}</Text>
      )}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 12 },
});
