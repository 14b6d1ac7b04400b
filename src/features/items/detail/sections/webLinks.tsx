import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { display } from '@/core/items/display';
import { unescapeHtml } from '@/core/text/unescapeHtml';
import { ReadMore } from '@/ui/kit/ReadMore';
import { useTheme } from '@/ui/theme/useTheme';
import { WebsiteRow } from './Facts';
import { HeaderText } from './HeaderText';
import type { DetailsProps, HeaderProps } from './kinds';

/** The title of a saved web link, and of whatever else has no page of its own kind. */
export function MiscHeaderSection({ data, tintColor }: HeaderProps) {
  const kind = Constants.TRUE_SINGULAR_CATEGORY[data.categories?.[0] ?? ''];
  return (
    <HeaderText
      title={data.title}
      lines={[display.getDisplaySubcategories(data)]}
      kind={!kind || kind === 'Misc' ? 'Web Link' : kind}
      tintColor={tintColor}
    />
  );
}

/** What is known of a saved web link, and the way to it. */
export function MiscDetailsSection({ data: { id, description, url } }: DetailsProps) {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.details}>
      <Text role="heading" aria-level={2} style={[TextStyles.h4, TextStyles.semiBold]}>
        Description
      </Text>
      {description ? (
        <View style={styles.text}>
          <ReadMore text={unescapeHtml(description)} numberOfLines={5} textStyle={[TextStyles.h6, styles.line]} />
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
  details: { marginTop: 20 },
  text: { marginTop: 20 },
  line: { lineHeight: 22 },
});
