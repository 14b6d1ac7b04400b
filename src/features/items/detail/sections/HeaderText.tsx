import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  title?: string;
  authors?: string[];
  /** Lines below the title. Empty ones are skipped. */
  lines?: (string | undefined)[];
  kind: string;
  detail?: string;
  tintColor: string;
}

export function HeaderText({ title, authors, lines = [], kind, detail, tintColor }: Props) {
  const { TextStyles } = useTheme().Theme;
  const color = { color: tintColor };
  return (
    <View style={styles.block}>
      <Text
        role="heading"
        aria-level={1}
        allowFontScaling={false}
        numberOfLines={6}
        style={[TextStyles.h3, TextStyles.semiBold, styles.title, color]}
      >
        {title}
      </Text>
      {authors?.length ? (
        <Text allowFontScaling={false} numberOfLines={2} style={[TextStyles.regular, styles.line, color]}>
          by <Text style={TextStyles.italic}>{authors.join(', ')}</Text>
        </Text>
      ) : null}
      {lines.filter(Boolean).map((line) => (
        <Text key={line} allowFontScaling={false} numberOfLines={2} style={[TextStyles.regular, styles.line, color]}>
          {line}
        </Text>
      ))}
      <View style={styles.row}>
        <Text allowFontScaling={false} style={[TextStyles.regular, TextStyles.bold, styles.line, color]}>
          {kind}
        </Text>
        {detail ? (
          <Text allowFontScaling={false} style={[TextStyles.regular, styles.line, color]}>
            {detail}
          </Text>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 4 },
  title: { lineHeight: 25 },
  line: { lineHeight: 18 },
  row: { flexDirection: 'row', gap: 10 },
});
