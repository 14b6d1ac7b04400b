import { Image, StyleSheet, Text, View } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  text: string;
  /** Title of the tab. */
  place: string;
  /** Opens the filters. Omit it if the tab has none. */
  onFilters?: () => void;
}

export function NoMatch({ text, place, onFilters }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View role="status" style={styles.page}>
      <Image source={ZephrinImages.NoResultsImage} alt="" resizeMode="contain" style={styles.picture} />
      <Text style={[TextStyles.h5, TextStyles.bold, styles.text]}>
        {text ? `We didn't find a match for '${text}' in ${place}` : `We didn't find a match in ${place}.`}
      </Text>
      <Text style={[TextStyles.regular, styles.text, { color: Colors.BLACK_65 }]}>
        {text
          ? 'Check for typos, or try using fewer terms in your search.'
          : 'Widen your search by turning off some of your filters, or clear them all for a fresh start.'}
      </Text>
      {onFilters ? (
        <TouchableButton role="link" style={styles.link} onPress={onFilters}>
          <Text style={[TextStyles.regular, TextStyles.semiBold, { color: Colors.PRIMARY_BLUE }]}>
            Update my filters
          </Text>
        </TouchableButton>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: 12, paddingHorizontal: 40, paddingVertical: 32 },
  picture: { width: 160, height: 120 },
  text: { textAlign: 'center', lineHeight: 22 },
  link: { height: 44, paddingHorizontal: 16, justifyContent: 'center' },
});
