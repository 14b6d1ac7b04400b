import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { display } from '@/core/items/display';
import { plainText } from '@/core/text/plainText';
import { ReadMore } from '@/ui/kit/ReadMore';
import { useTheme } from '@/ui/theme/useTheme';
import { WebsiteRow } from './Facts';
import { HeaderText } from './HeaderText';
import type { DetailsProps, HeaderProps } from './kinds';

/** The header for saved web links and for categories without a header of their own. */
export function MiscHeaderSection({ data, tintColor, isBeside }: HeaderProps) {
  const word = Constants.TRUE_SINGULAR_CATEGORY[data.categories?.[0] ?? ''];
  const kind = !word || word === 'Misc' ? 'Web Link' : word;
  const subcategories = display.getDisplaySubcategories(data);
  const { TextStyles } = useTheme().Theme;
  const color = { color: tintColor };
  if (isBeside) return <HeaderText title={data.title} lines={[subcategories]} kind={kind} tintColor={tintColor} />;
  return (
    <View style={styles.header}>
      <Text
        role="heading"
        aria-level={1}
        allowFontScaling={false}
        numberOfLines={6}
        style={[TextStyles.h2, TextStyles.bold, TextStyles.center, color]}
      >
        {data.title}
      </Text>
      <View style={styles.row}>
        <Text allowFontScaling={false} style={[TextStyles.regular, TextStyles.bold, color]}>
          {kind}
        </Text>
        {subcategories ? (
          <>
            <View style={[styles.dot, { backgroundColor: tintColor }]} />
            <Text allowFontScaling={false} numberOfLines={2} style={[TextStyles.regular, styles.subcategories, color]}>
              {subcategories}
            </Text>
          </>
        ) : null}
      </View>
    </View>
  );
}

export function MiscDetailsSection({ data: { id, description, url } }: DetailsProps) {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.details}>
      <Text role="heading" aria-level={2} style={[TextStyles.h4, TextStyles.semiBold]}>
        Description
      </Text>
      {description ? (
        <View style={styles.text}>
          <ReadMore text={plainText(description)} numberOfLines={5} textStyle={[TextStyles.h6, styles.line]} />
        </View>
      ) : null}
      <WebsiteRow
        url={url}
        onOpen={(address) => EventEmitterManager.emit(id ?? null, Constants.EVENTS.LOAD_URI, address)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { alignSelf: 'stretch', alignItems: 'center', gap: 12, marginHorizontal: 48, pointerEvents: 'none' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  dot: { width: 6, height: 6, borderRadius: 3, opacity: 0.25 },
  subcategories: { flexShrink: 1 },
  details: { marginTop: 20 },
  text: { marginTop: 20 },
  line: { lineHeight: 22 },
});
