import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { sharingEvents } from '@/analytics/events/sharing';
import { useStable } from '@/core/useStable';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { closeSelf } from '@/nav/closeSelf';
import type { RouteParams, ScreenProps } from '@/nav/params';
import { Loader } from '@/ui/kit/Loader';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { withModalBehavior } from '@/ui/kit/withModalBehavior';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { FollowersOnly } from '../FollowersOnly';
import { ShareConstants, type ShareOption } from '../ShareConstants';
import { ShareManager } from '../ShareManager';
import { ShareSheet } from '../ShareSheet';
import { useOneShare } from '../useOneShare';

type Shared = NonNullable<RouteParams['RichShareModal']>;

/** Returns the analytics properties that describe what is shared. */
function contentOf({ ask, list, item, club, text }: Shared) {
  if (ask) return { content_type: 'ask', 'Ask Title': ask.askText };
  if (list) return { content_type: 'list', 'List Title': list.title };
  if (item) return { content_type: 'item', Title: item.title };
  return { content_type: club ? 'club' : text?.type || 'link' };
}

/** The available sharing options: the suggested one as a large button, the others in a row. */
function Networks({ navigation, route }: ScreenProps<'RichShareModal'>) {
  const { share, origin, optionsRef, postedItem, postType, ...shared } = route.params ?? {};
  const { item, list, ask, club, text } = shared;
  const { TextStyles } = useTheme().Theme;
  const { isBusy, run } = useOneShare({ navigation });
  const close = () => closeSelf({ navigation, route });
  // Nonmembers can't open posts in a private group, so share an invitation to the group instead.
  const about = club?.isPrivate
    ? { club, postedItem: !!postedItem }
    : { item, list, ask, club, text, postedItem: !!postedItem };
  const findOptions = () => {
    const primaryOption = ShareManager.getPrimaryShareOption(about);
    return { primary: primaryOption, others: ShareManager.getSecondaryShareOptions({ ...about, primaryOption }) };
  };
  const [{ primary, others }, setOptions] = useState(findOptions);
  // If the sheet was opened before the available options were known, check them now.
  const lookUp = useStable(async () => {
    if (ShareManager.canRichShare()) return;
    await ShareManager.setup();
    setOptions(findOptions());
  });
  useEffect(() => void lookUp(), [lookUp]);

  const pick = (option: ShareOption) =>
    run(async (isWanted) => {
      const isPrimary = option === primary;
      const report = isPrimary ? sharingEvents.rsTouchedPrimaryCTA : sharingEvents.rsTouchedSecondaryCTA;
      report({
        ask,
        list,
        item,
        club,
        origin,
        extraProps: { social_platform: option.name, ...contentOf(shared), club },
      });
      const isMore = option.priority === ShareConstants.MORE_OPTION.priority;
      if (isMore) ShareManager.setMoreAction({ ...about, toggleModal: close, isReported: true });
      else ShareManager.logPreferredSocial(option.name);
      await option.action({ ...about, origin, isWanted, callback: close });
    });

  const title = share?.title ?? 'Share';
  return (
    <ShareSheet label={title} minHeight={280} onClose={close}>
      {postedItem && (item || postType) ? (
        <View style={styles.posted}>
          {item ? (
            <View style={styles.picture}>
              <ItemDisplayImage item={item} hideEars />
            </View>
          ) : null}
          {postType ? <Text style={[TextStyles.h5, TextStyles.semiBold]}>Your post is live!</Text> : null}
        </View>
      ) : null}
      <Text role="heading" style={[TextStyles.h1_5, TextStyles.center, styles.title]}>
        {title}
      </Text>
      {/* With a group, the copied link is an invitation, which anyone can open. They still can't see the post. */}
      <FollowersOnly shared={about.list ?? about.ask} act={about.club && 'see the post'} />
      {isBusy ? (
        <View role="status" aria-label="Sharing" style={styles.busy}>
          <Loader />
        </View>
      ) : (
        <>
          {primary ? <PrimaryButton option={primary} onPress={() => void pick(primary)} /> : null}
          <ScrollView
            ref={optionsRef}
            horizontal
            showsHorizontalScrollIndicator={false}
            style={styles.row}
            contentContainerStyle={styles.options}
          >
            {others.map((option) => (
              <RoundButton key={option.name} option={option} onPress={() => void pick(option)} />
            ))}
          </ScrollView>
        </>
      )}
    </ShareSheet>
  );
}

interface ButtonProps {
  option: ShareOption;
  onPress(): void;
}

function PrimaryButton({ option, onPress }: ButtonProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { name, overrideName, overrideButtonColor: color, primaryIcon } = option;
  const isInk = color === 'ink';
  return (
    <TouchableButton
      style={[styles.primary, { backgroundColor: isInk ? Colors.BLACK : (color ?? Colors.PRIMARY_BLUE) }]}
      onPress={onPress}
    >
      {primaryIcon}
      <Text style={[TextStyles.h5, TextStyles.weightBold, { color: isInk ? Colors.WHITE : DefaultColors.BLACK }]}>
        {`  ${overrideName ?? `Share to ${name}`}`}
      </Text>
    </TouchableButton>
  );
}

function RoundButton({ option: { name, color, border, secondaryIcon }, onPress }: ButtonProps) {
  const { TextStyles } = useTheme().Theme;
  return (
    <TouchableButton style={styles.option} onPress={onPress}>
      <View style={[styles.circle, { backgroundColor: color, borderColor: border ?? DefaultColors.WHITE }]}>
        {secondaryIcon}
      </View>
      <Text numberOfLines={2} style={[TextStyles.small, TextStyles.center]}>
        {name}
      </Text>
    </TouchableButton>
  );
}

export const RichShareModal = withModalBehavior(Networks);
export default RichShareModal;

const styles = StyleSheet.create({
  posted: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
  picture: { width: 55, height: 55 },
  title: { lineHeight: 30 },
  busy: { height: 148 },
  primary: {
    height: 44,
    minWidth: 240,
    paddingHorizontal: 24,
    borderRadius: 22,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  // Extends the row to the edges of the sheet.
  row: { alignSelf: 'stretch', flexGrow: 0, marginHorizontal: -24 },
  options: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 16 },
  option: { width: 88, height: 88, alignItems: 'center', gap: 6, paddingHorizontal: 4 },
  circle: {
    width: 44,
    height: 44,
    borderRadius: 22,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
});
