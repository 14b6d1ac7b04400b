import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { push } from '@/nav/navigationRef';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ChevronRightIcon } from '@/ui/icons/Chevrons';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

const KINDS = [
  { label: 'TV & Movies', icon: 'categoryTVMovie' },
  { label: 'Books', icon: 'categoryBooks' },
  { label: 'Restaurants', icon: 'categoryRestaurants' },
  { label: 'Places', icon: 'categoryPlaces' },
  { label: 'Podcasts', icon: 'categoryPodcasts' },
  { label: 'Web Link', icon: 'categoryOther', category: 'Misc' },
] as const;

/** Asks for the category of a new list. Opened only by links. */
export function CreateList() {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <ScrollView style={{ backgroundColor: Colors.WHITE }} contentContainerStyle={styles.page}>
      <Text
        role="heading"
        aria-level={2}
        style={[TextStyles.unlucky, TextStyles.semiBold, styles.title, { color: Colors.BLACK_65 }]}
      >
        WHAT KIND OF LIST ARE YOU MAKING?
      </Text>
      {KINDS.map(({ label, icon, ...kind }) => (
        <View key={label}>
          <Separator />
          <TouchableButton
            style={styles.row}
            onPress={() =>
              push('CreateListDetail', {
                category: 'category' in kind ? kind.category : label,
                origin: 'Create List Deeplink',
              })
            }
          >
            <Image source={ZephrinImages[icon]} alt="" style={styles.picture} />
            <Text style={[TextStyles.h4, styles.label]}>{label}</Text>
            <ChevronRightIcon fill={Colors.BLACK_50} />
          </TouchableButton>
        </View>
      ))}
    </ScrollView>
  );
}
CreateList.navigationOptions = NavigationHeaders.defaultHeader('Create new list');

export default CreateList;

const styles = StyleSheet.create({
  page: { ...Columns.reading, paddingBottom: 28 },
  title: { padding: 20 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: Constants.PAGE_SIDE,
    paddingVertical: 10,
  },
  picture: { width: 60, height: 60 },
  label: { flex: 1 },
});
