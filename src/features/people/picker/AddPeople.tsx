import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { wholeFeed } from '@/core/PagedFeed';
import { getFullName } from '@/core/personNames';
import { usePressGuard } from '@/core/pressGuard';
import type { User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { UserManager } from '@/records/UserManager';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { NameSearch, useNameSearch } from '../components/NameSearch';

type Props = ScreenProps<'AddPeople'>;
type Chosen = ReadonlyMap<string, User>;

/** Lets the user select people. Passes the selection to `onSelected` each time the page loses focus. */
export const AddPeople = observer(function AddPeople({ route }: Props) {
  const { Colors } = useTheme().Theme;
  const { users: all = [], selectedUsers = [], disableUnselect = false, ...params } = route.params ?? {};
  const { selectText = 'Add', selectedText = 'Added', searchPlaceholder = '', onSelected, onClosed } = params;
  // The user may have blocked someone whose profile they opened from here.
  const users = all.filter(({ _id }) => !UserManager.hasBlocked(_id));
  const { found, search } = useNameSearch(users);
  const [chosen, setChosen] = useState<Chosen>(
    () => new Map(users.filter(({ _id }) => selectedUsers.includes(_id)).map((user) => [user._id, user])),
  );

  const passOn = useStable(() => onSelected?.([...chosen.values()].filter(({ _id }) => !UserManager.hasBlocked(_id))));
  useFocusEffect(useCallback(() => passOn, [passOn]));
  const close = useStable(() => onClosed?.());
  useEffect(() => close, [close]);

  const toggle = (user: User) => {
    const next = new Map(chosen);
    if (!next.delete(user._id)) next.set(user._id, user);
    setChosen(next);
  };
  return (
    <View style={[styles.ground, { backgroundColor: Colors.WHITE }]}>
      <View style={styles.page}>
        <NameSearch {...search} placeholder={searchPlaceholder} style={styles.search} />
        <PagedList
          key={search.value} // resets the scroll position
          feed={wholeFeed(found, ({ _id }) => _id)}
          row={(user) => {
            const isChosen = chosen.has(user._id);
            return (
              <Choice
                user={user}
                isChosen={isChosen}
                text={isChosen ? selectedText : selectText}
                disabled={isChosen && disableUnselect}
                onToggle={() => toggle(user)}
              />
            );
          }}
          label="People"
          empty={search.value ? `Nobody here is called “${search.value}”.` : 'There is nobody to choose yet.'}
          placeholder={82}
          fixed
          keyboardDismissMode="on-drag"
          contentContainerStyle={styles.list}
        />
      </View>
    </View>
  );
});

export default Object.assign(AddPeople, {
  navigationOptions: ({ route }: Pick<Props, 'route'>) => NavigationHeaders.shadowHeader(route.params?.headerTitle),
});

interface ChoiceProps {
  user: User;
  isChosen: boolean;
  text: string;
  disabled: boolean;
  onToggle(): void;
}

function Choice({ user, isChosen, text, disabled, onToggle }: ChoiceProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const color = isChosen ? Colors.BLACK_50 : Colors.PRIMARY_BLUE;
  const toggle = usePressGuard(onToggle);
  return (
    <View style={[styles.card, { backgroundColor: Colors.WHITE, boxShadow: `0px 0px 5px ${Colors.ITEM_SHADOW}` }]}>
      <TouchableButton style={styles.who} onPress={() => push('ProfileDetail', { userId: user._id })}>
        <Avatar user={user} size={55} />
        <View style={styles.words}>
          <BadgedName user={user} limitLines={2} textStyle={[TextStyles.bold, { color: Colors.BLACK }]} />
          {user.handle ? (
            <Text allowFontScaling={false} numberOfLines={1} style={[TextStyles.small, { color: Colors.BLACK_50 }]}>
              @{user.handle}
            </Text>
          ) : null}
        </View>
      </TouchableButton>
      <TouchableButton
        aria-label={`${text} ${getFullName(user)}`.trim()}
        aria-pressed={isChosen}
        disabled={disabled}
        hitSlop={10}
        style={styles.choice}
        onPress={() => toggle()}
      >
        <Text allowFontScaling={false} style={[TextStyles.h5, !isChosen && TextStyles.bold, { color }]}>
          {text}
        </Text>
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1 },
  page: { ...Columns.reading, flex: 1 },
  search: { marginHorizontal: 15, marginVertical: 15, borderRadius: 5 },
  list: { paddingHorizontal: 15, paddingTop: 6, paddingBottom: 24 },
  card: {
    height: 74,
    marginBottom: 8,
    padding: 10,
    borderRadius: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  who: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  words: { flex: 1, gap: 2 },
  choice: { height: '100%', justifyContent: 'center', paddingHorizontal: 6 },
});
