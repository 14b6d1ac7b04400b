import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { MarkdownSimple } from '@/ui/kit/MarkdownSimple';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';
import { ItemDisplayImage } from '../../components/images/ItemDisplayImage';
import type { Subject } from './cardReport';

const LISTS = ['Auto List', 'List', 'BLM List'];
const WIDTH = 80;

export function SubjectSummary({ subject, todayType }: { subject: Subject; todayType: string }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const ratio = Constants.ITEM_IMAGE_SCALING[subject.categories?.[0] ?? ''] ?? 1;
  const reason = todayType === 'Asks' ? subject.askText : subject.reasonText;
  return (
    <View style={styles.row}>
      {LISTS.includes(todayType) ? (
        <View style={styles.mosaic}>
          {(subject.items ?? []).slice(0, 4).map(({ image }, index) => (
            <ZephrinImage key={`${index} ${image}`} source={{ uri: image }} resizeMode="cover" style={styles.tile} />
          ))}
        </View>
      ) : (
        <View style={[styles.picture, { height: WIDTH * ratio, borderColor: Colors.BLACK_08 }]}>
          <ItemDisplayImage item={subject} hideEars />
        </View>
      )}
      <View style={styles.words}>
        {subject.title ? (
          <Text numberOfLines={2} style={[TextStyles.h5, TextStyles.semiBold, styles.title]}>
            {subject.title}
          </Text>
        ) : null}
        {reason ? (
          <MarkdownSimple
            separator="**"
            separatorStyle="em"
            numberOfLines={Device.isSmallerScreen() ? 3 : 4}
            styles={{ text: [TextStyles.regular, styles.reason], em: styles.stressed }}
          >
            {reason}
          </MarkdownSimple>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', flexDirection: 'row', marginLeft: 10, marginRight: 17, marginVertical: 10 },
  mosaic: { width: WIDTH, height: WIDTH, flexDirection: 'row', flexWrap: 'wrap' },
  tile: { width: WIDTH / 2, height: WIDTH / 2 },
  picture: { width: WIDTH, borderWidth: StyleSheet.hairlineWidth, borderRadius: 4 },
  words: { flex: 1, marginLeft: 10, justifyContent: 'center' },
  title: { lineHeight: 21, marginBottom: 4 },
  reason: { fontFamily: Constants.FONTS.MILLER_TEXT, lineHeight: 18 },
  stressed: { fontFamily: Constants.FONTS.MILLER_TEXT_ITALIC },
});
