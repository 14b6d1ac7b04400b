import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { nameOf } from '@/core/nameOf';
import { usePressGuard } from '@/core/pressGuard';
import { Gradient } from '@/platform/Gradient';
import { clubs } from '@/records/tables';
import { streamingLogos } from '@/ui/art/streamingLogos';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { CssLinearGradient } from '@/ui/kit/CssLinearGradient';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { whiteText } from '@/ui/theme/whiteText';
import { colorAt, openGroup, serviceColors, type Group } from './groupLook';

interface Props {
  data: Group;
  /** Index in the row. Determines the color of groups that have none of their own. */
  index?: number;
  origin?: string;
  width?: number;
  height?: number;
}

const { WIDTH, HEIGHT } = Constants.DISCOVER_CARD_DIMENSIONS.CLUB;

export const ClubBandCard = observer(function ClubBandCard({ data, index, origin, ...size }: Props) {
  const { width = WIDTH, height = HEIGHT } = size;
  const group = { ...data, name: clubs.get(data._id)?.name ?? data.name };
  const color = group.gradientName ? 'transparent' : (group.defaultGradientColor ?? colorAt(group.category, index));
  const open = usePressGuard(() => openGroup(group, { origin, color }));
  if (group.streamingService)
    return <ClubBandStreamingCard club={group} {...{ width, height }} navigateToClubCallback={() => open()} />;
  return (
    <TouchableButton
      role="link"
      aria-label={`Group: ${nameOf(group, 'without a name')}${group.isPrivate ? ', private' : ''}`}
      activeOpacity={0.8}
      style={[styles.card, { width, height }]}
      onPress={() => open()}
    >
      <GroupGround group={group} color={color} />
      {group.isPrivate ? <Image source={ZephrinImages.LockIcon} alt="" style={styles.lock} /> : null}
      <Name group={group} />
    </TouchableButton>
  );
});

export function GroupGround({ group, color }: { group: Group; color: string }) {
  const { backgroundImage, gradientName } = group;
  const gradients = DefaultColors.CLUB_GRADIENTS as Readonly<Record<string, string>>;
  if (backgroundImage)
    return (
      <>
        <ZephrinImage source={{ uri: backgroundImage }} resizeMode="cover" style={StyleSheet.absoluteFill} />
        <Gradient colors={['rgba(44, 44, 46, 0)', 'rgba(44, 44, 46, 1)']} style={StyleSheet.absoluteFill} />
      </>
    );
  if (gradientName) return <CssLinearGradient cssGradient={gradients[gradientName]} style={StyleSheet.absoluteFill} />;
  return <View style={[StyleSheet.absoluteFill, { backgroundColor: color }]} />;
}

interface StreamingProps {
  club: Group;
  width?: number;
  height?: number;
  /** Called when the card is pressed. Omit it if the card is inside a link, because links can't be nested. */
  navigateToClubCallback?(): void;
  style?: StyleProp<ViewStyle>;
  showText?: boolean;
}

export function ClubBandStreamingCard(props: StreamingProps) {
  const { club, width = WIDTH, height = HEIGHT, showText = true } = props;
  const colors = serviceColors(club) ?? [colorAt(club.category), colorAt(club.category, 2)];
  const logos: Readonly<Record<string, ReturnType<typeof streamingLogos>['Hulu']>> = streamingLogos();
  const logo = logos[club.streamingService ?? ''];
  const look = [styles.card, { width, height }, !showText && styles.icon, props.style];
  const content = (
    <>
      <Gradient
        colors={colors as unknown as [string, string]}
        start={{ x: 0, y: 1 }}
        end={{ x: 0, y: 0 }}
        style={StyleSheet.absoluteFill}
      />
      {logo ? <Image source={logo} alt="" style={styles.logo} /> : null}
      {showText ? <Name group={club} /> : null}
    </>
  );
  if (!props.navigateToClubCallback) return <View style={look}>{content}</View>;
  return (
    <TouchableButton
      role="link"
      aria-label={`Group: ${nameOf(club, 'without a name')}`}
      activeOpacity={0.8}
      style={look}
      onPress={props.navigateToClubCallback}
    >
      {content}
    </TouchableButton>
  );
}

function Name({ group }: { group: Group }) {
  const { TextStyles } = useTheme().Theme;
  return (
    <Text
      allowFontScaling={false}
      numberOfLines={2}
      style={[TextStyles.defaultWithSize(13), TextStyles.bold, styles.name]}
    >
      {group.name}
    </Text>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 8, overflow: 'hidden', justifyContent: 'flex-end', padding: 8 },
  icon: { alignItems: 'center', justifyContent: 'center' },
  lock: { position: 'absolute', top: 8, right: 8, width: 12, height: 14, resizeMode: 'contain' },
  logo: { width: 40, height: 28, resizeMode: 'contain', marginBottom: 2 },
  name: { ...whiteText, lineHeight: 16 },
});
