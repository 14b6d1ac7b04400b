import { Image, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Attachment } from '@/core/models/Attachment';
import { nameOf } from '@/core/nameOf';
import { DOUBLE_TAP_MS, usePressGuard } from '@/core/pressGuard';
import type { Item, User } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { PersonLine } from '@/features/people/components/People';
import { useStores } from '@/features/stores/StoreContext';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  title: string;
  description?: string;
  attachButtonText: string;
  /** Width and height of the dashed box. */
  size: number;
  buttonBorderRadius: number;
  handleAttachmentAction(): void;
  hideAttachButton?: boolean;
  attachments?: readonly Attachment<Item>[];
  handleClearAttachment?(index: number): void;
  featuredSpeakers?: readonly User[];
  origin?: string;
}

export function AddEventAttachment(props: Props) {
  const { title, description, attachButtonText, size, buttonBorderRadius, handleAttachmentAction, hideAttachButton } =
    props;
  const { attachments = [], handleClearAttachment, featuredSpeakers = [], origin } = props;
  const { clubsState } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const blue = Colors.PRIMARY_BLUE;
  const detach = usePressGuard((at: number) => handleClearAttachment?.(at), DOUBLE_TAP_MS);
  const removeSpeaker = usePressGuard((user: User) => clubsState.handleFeaturedSpeakers(user), DOUBLE_TAP_MS);
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <Text role="heading" aria-level={2} style={[TextStyles.h5, TextStyles.semiBold]}>
          {title}
        </Text>
        {description ? <Text style={[TextStyles.regular, styles.text]}>{description}</Text> : null}
      </View>
      {hideAttachButton ? null : (
        <TouchableButton style={styles.row} onPress={handleAttachmentAction}>
          <View
            style={[styles.box, { width: size, height: size, borderColor: blue, borderRadius: buttonBorderRadius }]}
          >
            <Image source={ZephrinImages.AddNewIcon} alt="" tintColor={blue} style={styles.plus} />
          </View>
          <Text style={[TextStyles.h5, { color: blue }]}>{attachButtonText}</Text>
        </TouchableButton>
      )}
      {attachments.map(({ data: item }, at) => (
        <View key={`${item.title}${at}`} style={styles.row}>
          <View style={styles.picture}>
            <ItemDisplayImage item={item} hideEars style={styles.filled} />
          </View>
          <View style={styles.words}>
            <Text numberOfLines={2} style={[TextStyles.regular, TextStyles.semiBold]}>
              {item.title}
            </Text>
            <Text style={[TextStyles.small, { color: Colors.BLACK_50 }]}>
              {(Constants.TRUE_SINGULAR_CATEGORY as Record<string, string>)[item.categories?.[0] ?? '']}
            </Text>
          </View>
          <TouchableButton
            aria-label={`Remove ${nameOf(item)}`}
            hitSlop={10}
            style={[styles.clear, { backgroundColor: Colors.BLACK_15 }]}
            onPress={() => detach(at)}
          >
            <Image source={ZephrinImages.CloseIcon} alt="" tintColor={Colors.BLACK} style={styles.cross} />
          </TouchableButton>
        </View>
      ))}
      {featuredSpeakers.map((user) => (
        <PersonLine
          key={user._id}
          person={user}
          origin={origin}
          attaching={{ isAttached: true, onToggle: () => removeSpeaker(user) }}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { paddingVertical: 16 },
  head: { paddingHorizontal: Constants.PAGE_SIDE, gap: 6, marginBottom: 4 },
  text: { lineHeight: 20 },
  row: { minHeight: 60, paddingHorizontal: Constants.PAGE_SIDE, flexDirection: 'row', alignItems: 'center', gap: 12 },
  box: {
    borderWidth: 1,
    borderStyle: 'dashed',
    alignItems: 'center',
    justifyContent: 'center',
  },
  plus: { width: 20, height: 20 },
  picture: { width: 40, height: 40, borderRadius: 2, overflow: 'hidden' },
  filled: { resizeMode: 'cover' },
  words: { flex: 1, gap: 4 },
  clear: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  cross: { width: 10, height: 10, resizeMode: 'contain' },
});
