import { StyleSheet, Text, View, type ImageStyle, type StyleProp } from 'react-native';
import type { Attachment } from '@/core/models/Attachment';
import { plainLine } from '@/core/text/plainText';
import type { Preview } from '@/nav/links/linkPreviews';
import { textLinks } from '@/nav/links/textLinks';
import { Glyph } from '@/ui/icons/Glyph';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useFailedPicture } from '@/ui/kit/useFailedPicture';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  attachment?: Attachment<Preview> | null;
  hideClose?: boolean;
  /** Called when the user removes the attachment. */
  callback?: () => void;
  /** Sets the size of the image. */
  style?: StyleProp<ImageStyle>;
}

/** A link preview. */
export function AttachmentView({ attachment, hideClose, callback, style }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { failed, setFailed } = useFailedPicture();
  const { image, title, description, url } = attachment?.data ?? {};
  if (!image || !url) return null;
  return (
    <View>
      <TouchableButton role="link" aria-label={title} activeOpacity={0.8} onPress={() => textLinks.address(url)}>
        {failed === image ? null : (
          <View style={[styles.frame, style as object]}>
            <ZephrinImage
              source={{ uri: image }}
              alt=""
              resizeMode="cover"
              style={StyleSheet.absoluteFill}
              onError={() => setFailed(image)}
            />
          </View>
        )}
        <View style={[styles.words, { backgroundColor: Colors.EEEEEE }]}>
          <Text numberOfLines={2} style={[TextStyles.regular, TextStyles.bold, { color: Colors.BLACK }]}>
            {title}
          </Text>
          {description ? (
            <Text numberOfLines={3} style={[TextStyles.small, styles.description, { color: Colors.BLACK_65 }]}>
              {plainLine(description)}
            </Text>
          ) : null}
        </View>
      </TouchableButton>
      {hideClose ? null : <RemoveCross label="Remove the link" onPress={callback} />}
    </View>
  );
}

export const RemoveCross = ({ label, onPress }: { label: string; onPress?: () => void }) => (
  <TouchableButton aria-label={label} hitSlop={10} style={styles.close} onPress={onPress}>
    <Glyph name="close" size={20} line={2} color={DefaultColors.WHITE} />
  </TouchableButton>
);

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  words: { padding: 10, gap: 10 },
  description: { lineHeight: 15 },
  close: {
    position: 'absolute',
    top: 20,
    right: 30,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
