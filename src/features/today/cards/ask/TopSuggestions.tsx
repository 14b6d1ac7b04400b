import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Device } from '@/core/Device';
import type { Ask } from '@/core/types';
import { screens } from '@/nav/screens';
import { Blur } from '@/platform/Blur';
import { WalkthroughAnchor } from '@/platform/WalkthroughAnchor';
import { suggesterOf } from '@/records/knownPeople';
import { byVotes, countVotes, suggestionsOf, votesOf } from '@/records/suggestions';
import { Avatar } from '@/ui/kit/Avatar';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { OutlineButton } from '../OutlineButton';
import { Poster, posterHeight, PosterRow } from '../PosterRow';
import { ViewsLine } from '../ViewsLine';

interface Props {
  ask: Ask;
  views: number;
  origin: string;
  onOpen(): void;
}

const MAX_POSTERS = 12;
const [WIDTH, GAP] = Device.isSmallerIOSScreen() ? [43, 6] : [63, 8];

export const TopSuggestions = observer(function TopSuggestions({ ask, views, origin, onOpen }: Props) {
  const votes = countVotes(ask);
  const { TextStyles } = useTheme().Theme;
  const all = byVotes(suggestionsOf(ask)).filter(({ itemInfo }) => itemInfo);
  const more = all.length - MAX_POSTERS;
  const text = [TextStyles.unlucky, styles.text];

  return (
    <View style={styles.box}>
      {Device.isAndroid() ? null : <Blur blurType="light" blurAmount={4} style={StyleSheet.absoluteFill} />}
      <View style={[StyleSheet.absoluteFill, styles.shade]} />
      <Text style={[TextStyles.h5, TextStyles.semiBold, styles.text]}>Top Suggestions</Text>
      {all.length ? (
        <PosterRow label="Suggestions" step={WIDTH + GAP}>
          {all.slice(0, MAX_POSTERS).map((suggestion) => {
            const { _id, itemInfo } = suggestion;
            const { suggester } = suggesterOf(suggestion);
            const votes = votesOf(suggestion);
            return (
              <Poster
                key={_id}
                item={itemInfo!}
                width={WIDTH}
                gap={GAP}
                hint={`${votes} ${votes === 1 ? 'vote' : 'votes'}`}
                onPress={() => void screens.gotoItemDetailTray({ item: { ...itemInfo! }, origin })}
              >
                <View style={styles.label}>
                  {votes ? <Text style={[TextStyles.mSmall, TextStyles.weightBold, styles.text]}>{votes}</Text> : null}
                  {suggester ? <Avatar user={suggester} size={18} /> : null}
                </View>
              </Poster>
            );
          })}
          {more > 0 ? (
            <TouchableButton
              aria-label={more === 1 ? '1 more suggestion' : `${more} more suggestions`}
              style={[styles.more, { height: posterHeight(ask.categories?.[0], WIDTH) }]}
              onPress={() => screens.openAskDetail({ ask: { ...ask }, origin })}
            >
              <Text style={[TextStyles.regular, styles.text]}>{`+ ${more}`}</Text>
            </TouchableButton>
          ) : null}
        </PosterRow>
      ) : null}
      <View style={styles.counts}>
        {views > 1 ? <ViewsLine views={views} /> : null}
        <Text style={text}>{votes === 1 ? '1 vote so far' : `${votes} votes so far`}</Text>
      </View>
      <WalkthroughAnchor id={ask.shouldLoadTutorial ? 'onboarding.today.ask.HiddenGem' : undefined}>
        <OutlineButton text="Suggest or vote" onPress={onOpen} />
      </WalkthroughAnchor>
    </View>
  );
});

const styles = StyleSheet.create({
  box: { borderRadius: 8, overflow: 'hidden', padding: 16, gap: 12 },
  shade: { backgroundColor: 'rgba(0, 0, 0, 0.3)' },
  text: { color: DefaultColors.WHITE },
  label: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    padding: 3,
    borderTopRightRadius: 4,
    backgroundColor: DefaultColors.PITCH_BLACK_90,
  },
  more: {
    width: WIDTH,
    opacity: 0.7,
    borderRadius: 4,
    borderWidth: 1,
    borderColor: DefaultColors.WHITE,
    alignItems: 'center',
    justifyContent: 'center',
  },
  counts: { flexDirection: 'row', gap: 12, alignItems: 'center' },
});
