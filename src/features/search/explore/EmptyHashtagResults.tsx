import { useEffect, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { HashtagService } from '@/api/HashtagService';
import { Constants } from '@/core/Constants';
import type { Hashtag } from '@/core/types';
import { HashtagListItem } from '@/features/comments/components/HashtagListItem';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { useTheme } from '@/ui/theme/useTheme';

/** Suggests trending tags when a search for a tag finds nothing. */
export function EmptyHashtagResults({ searchValue, origin }: { searchValue: string; origin: string }) {
  const { TextStyles } = useTheme().Theme;
  const [tags, setTags] = useState<Hashtag[]>([]);
  useEffect(() => {
    let isOpen = true;
    HashtagService.getTrendingHashtags((_error, found) => void (isOpen && Array.isArray(found) && setTags(found)));
    return () => void (isOpen = false);
  }, []);
  return (
    <View style={styles.page}>
      <Image source={ZephrinImages.NoResultsImage} alt="" resizeMode="contain" style={styles.picture} />
      <Text role="status" numberOfLines={4} style={[TextStyles.h5, TextStyles.bold, styles.text]}>
        No posts found with the tag #{searchValue.replace(/^#/, '')}. Search for a similar tag?
      </Text>
      {tags.map((tag) => (
        <HashtagListItem key={tag._id} tag={tag} clickable showFollow newButton origin={origin} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: Constants.PAGE_SIDE, paddingVertical: 32 },
  picture: { width: 160, height: 120, alignSelf: 'center' },
  text: { textAlign: 'center', lineHeight: 22, marginVertical: 24 },
});
