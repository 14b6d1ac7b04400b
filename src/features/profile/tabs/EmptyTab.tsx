import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { getShortName } from '@/core/personNames';
import type { User } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { screens } from '@/nav/screens';
import { Glyph } from '@/ui/icons/Glyph';
import { VeskLogo } from '@/ui/icons/VeskLogo';
import { CreateActionCard } from '@/ui/kit/CreateActionCard';
import { useTheme } from '@/ui/theme/useTheme';
import { LinkedText } from '../LinkedText';
import { MIN_ITEMS_OF_OTHERS, type Category, type TabName } from './profileFeeds';

/** Cards that create a list or an ask. The Lists and Asks tabs show only the matching card. */
export function CreateAction({ tab }: { tab: TabName }) {
  return (
    <View style={styles.actions}>
      {tab !== 'Asks' ? (
        <CreateActionCard
          description="Create a new list"
          onPress={() => screens.startCreateList({ origin: 'Profile' })}
        />
      ) : null}
      {tab !== 'Lists' ? (
        <CreateActionCard
          description="Ask for recommendations"
          onPress={() => screens.startCreateAsk({ location: 'Profile' })}
        />
      ) : null}
    </View>
  );
}

const POSTS = {
  Activity: ['No posts yet', ['button below to post something']],
  Recs: ['No Likes yet', ['button below to', 'post something you Like']],
} satisfies Partial<Record<TabName, [string, string[]]>>;

/** The empty state for posts and likes. `hint` is empty on other users' profiles. */
function NoPosts({ title, hint }: { title: string; hint: string[] }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.posts}>
      <Text allowFontScaling={false} style={[TextStyles.h2, TextStyles.weightBold, { color: Colors.BLACK_30 }]}>
        {title}
      </Text>
      {hint.length ? (
        <View style={styles.hint}>
          <View style={styles.line}>
            <Text style={TextStyles.h5}>Tap the</Text>
            <View style={[styles.plus, { borderColor: Colors.BLACK }]}>
              <Glyph name="plus" size={20} color={Colors.BLACK} />
            </View>
            <Text style={TextStyles.h5}>{hint[0]}</Text>
          </View>
          {hint[1] ? <Text style={TextStyles.h5}>{hint[1]}</Text> : null}
        </View>
      ) : null}
    </View>
  );
}

function EmptyMessage({ title, logo, children }: { title?: string; logo?: ReactNode; children: ReactNode }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.nothing}>
      {logo}
      {title ? <Text style={[TextStyles.h4, TextStyles.weightMedium, styles.text]}>{title}</Text> : null}
      <Text style={[TextStyles.regular, styles.text, { color: Colors.BLACK_65 }]}>{children}</Text>
    </View>
  );
}

const NoChats = observer(function NoChats() {
  const { veskPhoneNumber } = useStores().veskStore;
  return (
    <EmptyMessage title="No Vesk conversations yet" logo={<VeskLogo />}>
      <LinkedText texting={{ words: 'Text Vesk', number: veskPhoneNumber }} origin="Profile | Vesk Tab">
        {`When you email Vesk at ${Constants.VESK_EMAIL},\nor Text Vesk, or chat at\n ${Constants.KORVANTA_APP_URL}, your conversation history will show up here.`}
      </LinkedText>
    </EmptyMessage>
  );
});

interface Props {
  tab: TabName;
  user: User;
  isOwn: boolean;
  category: Category;
  /** Whether the user has lists that are hidden because they have few titles. */
  hasShortLists: boolean;
}

export function EmptyTab({ tab, user, isOwn, category, hasShortLists }: Props) {
  if (tab === 'Vesk') return <NoChats />;
  if (tab === 'Activity' || tab === 'Recs') {
    const [title, hint] = POSTS[tab];
    return (
      <>
        <NoPosts title={title} hint={isOwn ? hint : []} />
        {isOwn ? <CreateAction tab={tab} /> : null}
      </>
    );
  }
  if (!isOwn) {
    const kind = category === 'All' ? '' : `${category} `;
    const length = tab === 'Lists' && hasShortLists ? ` with ${MIN_ITEMS_OF_OTHERS} or more titles` : '';
    return (
      <EmptyMessage>{`${getShortName(user)} hasn't created any ${kind}${tab.toLowerCase()}${length}`}</EmptyMessage>
    );
  }
  return tab === 'Lists' ? (
    <EmptyMessage title="Get organized">
      Collect old favorites or craft bucket lists. This space is where all your lists live.
    </EmptyMessage>
  ) : (
    <EmptyMessage title="Get to askin'">Score great recommendations from your community!</EmptyMessage>
  );
}

const styles = StyleSheet.create({
  actions: { paddingHorizontal: Constants.PAGE_SIDE },
  posts: { minHeight: 180, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 20 },
  hint: { alignItems: 'center', gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  plus: { width: 30, height: 30, borderRadius: 15, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  nothing: { minHeight: 400, alignItems: 'center', gap: 15, padding: 40 },
  text: { textAlign: 'center', lineHeight: 21 },
});
