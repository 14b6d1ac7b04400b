import { StyleSheet, Text, View } from 'react-native';
import { plainText } from '@/core/text/plainText';
import { links } from '@/platform/links';
import { isWebLink } from '@/platform/schemes';
import { ChevronRightIcon } from '@/ui/icons/Chevrons';
import { ReadMore } from '@/ui/kit/ReadMore';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

export type Fact = readonly [label: string, value?: string | number | null];

export function Facts({ facts }: { facts: readonly Fact[] }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.row}>
      {facts.map(([label, value]) => (
        <View key={label} style={styles.fact}>
          <Text style={[TextStyles.regular, { color: Colors.BLACK_65 }]}>{label}</Text>
          <Text style={[TextStyles.h5, styles.value]}>{value || '-'}</Text>
        </View>
      ))}
    </View>
  );
}

/** "#1 bestseller" isn't a hashtag. An invisible character after the "#" keeps it from becoming a link. */
const RANK = /#(?=\d)/g;

interface DescriptionProps {
  text?: string;
  /** Changes the text after the HTML has been removed. */
  format?: (text: string) => string;
}

export function Description({ text, format = (plain) => plain }: DescriptionProps) {
  const { TextStyles } = useTheme().Theme;
  if (!text) return null;
  return (
    <View style={styles.below}>
      <ReadMore
        text={format(plainText(text)).replace(RANK, '#\u2060')}
        maxLength={500}
        useParsed
        textStyle={[TextStyles.h6, styles.text]}
        buttonStyle={TextStyles.bold}
      />
    </View>
  );
}

/** Links to the website of a title. Renders nothing for an invalid URL. */
export function WebsiteRow({ url, onOpen }: { url?: string; onOpen?: (url: string) => void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  if (!url || !isWebLink(url)) return null;
  const open = () => {
    onOpen?.(url);
    void links.open(url);
  };
  return (
    <View style={styles.below}>
      <Separator />
      <TouchableButton role="link" style={styles.site} onPress={open}>
        <Text style={[TextStyles.regular, TextStyles.bold, styles.label]}>Website</Text>
        <Text numberOfLines={2} style={[TextStyles.regular, styles.address]}>
          {url}
        </Text>
        <ChevronRightIcon fill={Colors.BLACK} />
      </TouchableButton>
      <Separator />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, marginTop: 20 },
  fact: { flex: 1, gap: 8 },
  value: { lineHeight: 21 },
  below: { marginTop: 20 },
  text: { lineHeight: 22 },
  site: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 12 },
  label: { width: '30%' },
  // Long URLs have no spaces to break at.
  address: { flex: 1, minWidth: 0, lineHeight: 18, ...({ overflowWrap: 'anywhere' } as object) },
});
