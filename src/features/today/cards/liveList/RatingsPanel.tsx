import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Device } from '@/core/Device';
import { screens } from '@/nav/screens';
import { Blur } from '@/platform/Blur';
import { isByBlocked } from '@/records/isGone';
import { withOwnRating } from '@/records/items/withOwnRating';
import { session } from '@/session/session';
import { Avatar } from '@/ui/kit/Avatar';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { OutlineButton } from '../OutlineButton';
import { Poster, PosterRow } from '../PosterRow';
import { withoutRepeats } from '../withoutRepeats';
import { ratingsLine, someVoters, type RatedItem } from './liveListFigures';

interface Props {
  items: RatedItem[];
  /** Number of people who have rated items in the list. */
  people?: number;
  origin: string;
  onOpen(): void;
}

const [WIDTH, GAP] = Device.isShortDevice() ? [64, 6] : [84, 8];

const hasOwnRating = (items: RatedItem[]) =>
  items.some(({ userLikes }) => userLikes?.some(({ _id }) => _id === session.userId));

export const RatingsPanel = observer(function RatingsPanel({ items, people = 0, origin, onOpen }: Props) {
  const { TextStyles } = useTheme().Theme;
  const [voters] = useState(() => someVoters(items));
  const shownVoters = voters.filter((user) => !isByBlocked({ owner: user }));
  const rated = items.map(withOwnRating);
  const peopleNow = people + Number(hasOwnRating(rated)) - Number(hasOwnRating(items));
  return (
    <View style={styles.panel}>
      {Device.isAndroid() ? null : <Blur blurType="light" blurAmount={3} style={StyleSheet.absoluteFill} />}
      <View style={[StyleSheet.absoluteFill, styles.shine]} />
      <View style={styles.row}>
        <View style={styles.faces}>
          {shownVoters.map((user, at) => (
            <View key={user._id} style={[at > 0 && styles.next, { zIndex: shownVoters.length - at }]}>
              <Avatar user={user} size={24} />
            </View>
          ))}
        </View>
        <Text style={[TextStyles.unlucky, TextStyles.semiBold, styles.text]}>{ratingsLine(rated, peopleNow)}</Text>
      </View>
      <PosterRow label="Items of the list" step={WIDTH + GAP}>
        {withoutRepeats(items).map((item) => (
          <Poster
            key={`${item.type}_${item._id}_${item.thirdPartyId}`}
            item={{ ...item, ...item.itemInfo }}
            width={WIDTH}
            gap={GAP}
            onPress={() => void screens.gotoItemDetailTray({ item, origin })}
          />
        ))}
      </PosterRow>
      <OutlineButton text="Rate your favorites" onPress={onOpen} />
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { borderRadius: 8, overflow: 'hidden', padding: 16, gap: 14 },
  shine: { backgroundColor: 'rgba(255, 255, 255, 0.1)' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  faces: { flexDirection: 'row' },
  next: { marginLeft: -10 },
  text: { color: DefaultColors.WHITE, lineHeight: 18 },
});
