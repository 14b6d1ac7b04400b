import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { SuggestedUser } from '@/core/types';
import { UserManager } from '@/records/UserManager';
import { useTheme } from '@/ui/theme/useTheme';
import { BandRow } from './BandRow';
import { UserBandCard } from './UserBandCard';

interface Props {
  title: string;
  users: SuggestedUser[];
  categories: string[];
  origin?: string;
}

const WIDTH = 260;
const LAYOUT = { type: 'user' };
const nothing = () => {};

export const PeopleRow = observer(function PeopleRow({ title, users, categories, origin }: Props) {
  const { TextStyles } = useTheme().Theme;
  const welcome = users.filter(({ _id }) => !UserManager.hasBlocked(_id));
  if (!welcome.length) return null;
  return (
    <View role="region" aria-label={title} style={styles.people}>
      <Text role="heading" aria-level={2} style={[TextStyles.h4, TextStyles.semiBold, styles.title]}>
        {title}
      </Text>
      <BandRow<SuggestedUser>
        entries={welcome.map((entry) => ({ key: entry._id, entry }))}
        BandItem={UserBandCard}
        itemWidth={WIDTH}
        bandLayout={LAYOUT}
        place={users}
        isEmbedded={false}
        onCardsSeen={nothing}
        {...{ categories, origin }}
      />
    </View>
  );
});

const styles = StyleSheet.create({ people: { paddingTop: 24 }, title: { paddingHorizontal: Constants.PAGE_SIDE } });
