import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { CastMember } from '@/api/items/itemLookups';
import { Constants } from '@/core/Constants';
import type { FullItem } from '@/core/FullItem';
import { push } from '@/nav/navigationRef';
import { InfoIcon } from '@/ui/icons/InfoIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { Section } from '../page/Section';
import { kindOf } from '../sections/kinds';

interface Props {
  item: FullItem;
  category: string;
  cast?: CastMember[];
}

const TABS = ['Summary', 'Details'] as const;

/** Converts a tag to the form that search uses: "Action & Adventure" becomes "action_adventure". */
export const searchedTag = (tag: string) => tag.replace(' & ', '_').replace(' ', '_').toLowerCase();

export function DetailsBlock({ item, category, cast }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [tab, setTab] = useState<(typeof TABS)[number]>('Summary');
  const { Details } = kindOf(category);
  return (
    <Section>
      <View role="tablist" style={styles.tabs}>
        {TABS.map((label) => {
          const isActive = label === tab;
          const color = isActive ? Colors.BLACK : Colors.BLACK_65;
          return (
            <TouchableButton
              key={label}
              role="tab"
              aria-selected={isActive}
              hitSlop={{ top: 7, bottom: 7 }}
              style={[styles.tab, { borderBottomColor: isActive ? Colors.BLACK : 'transparent' }]}
              onPress={() => setTab(label)}
            >
              {label === 'Details' ? <InfoIcon fill={color} /> : null}
              <Text allowFontScaling={false} style={[TextStyles.h4, TextStyles.weightMedium, { color }]}>
                {label}
              </Text>
            </TouchableButton>
          );
        })}
      </View>
      <View style={tab === 'Summary' && styles.summary}>
        <Details data={item} cast={cast} showMoreDetails={tab === 'Details'} />
      </View>
      {tab === 'Summary' && item.tags?.length ? (
        <View role="group" aria-label="Tags" style={styles.tags}>
          {item.tags.map((tag) => (
            <TouchableButton
              key={tag}
              hitSlop={{ top: 9, bottom: 9 }}
              style={[styles.tag, { backgroundColor: Colors.CTA_BACKGROUND }]}
              onPress={() => push('Find', { searchValue: searchedTag(tag), defaultCategory: 'Tags' })}
            >
              <Text style={TextStyles.small}>{tag}</Text>
            </TouchableButton>
          ))}
        </View>
      ) : null}
    </Section>
  );
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row' },
  tab: {
    flex: 1,
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderBottomWidth: 4,
  },
  summary: { maxWidth: Constants.READING_WIDTH },
  tags: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 18, marginTop: 20 },
  tag: { height: 26, paddingHorizontal: 10, borderRadius: 13, justifyContent: 'center' },
});
