import type { ReactElement } from 'react';
import { Image } from 'react-native';
import { Config } from '@/api/Config';
import { Device } from '@/core/Device';
import type { Picture } from '@/ui/art/imagesHandles';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Glyph } from '@/ui/icons/Glyph';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { inviteContacts } from './networks/inviteContacts';
import type { ShareRequest } from './networks/request';
import { routines } from './networks/routines';

/** A way to share, such as a social network or copying the link. */
export interface ShareOption {
  /** Label of the button. Also identifies the option. */
  name: string;
  /** Used to check whether the required app is installed: a URL that opens it, or on Android its package name. */
  schema?: string;
  /** Options with lower numbers come first. */
  priority: number;
  action(request: ShareRequest): unknown;
  primaryIcon?: ReactElement;
  secondaryIcon?: ReactElement;
  /** Color of the round button. `border` is the color of the ring around it. */
  color: string;
  border?: string;
  /** The kinds of records that can be shared this way. Defaults to all. */
  takes?: readonly ('list' | 'ask' | 'item' | 'club')[];
  /** Shape of the picture that the server creates for this option. Omit it if no picture is needed. */
  shareType?: 'vertical' | 'square';
  /** Replaces the large button's label, "Share to …". */
  overrideName?: string;
  /** Color of the large button. "ink" stands for the theme's text color. */
  overrideButtonColor?: string;
}

const { WHITE, BLACK } = DefaultColors;
const [PINK, BLUE] = ['rgba(215,1,90,1)', '#1778f2'];

const picture = (name: keyof typeof ZephrinImages, size: number, tintColor?: string) => (
  <Image source={ZephrinImages[name] as Picture} alt="" tintColor={tintColor} style={{ width: size, height: size }} />
);
const drawn = (name: 'instagram' | 'facebook') => ({
  primaryIcon: <Glyph name={name} size={16} color={WHITE} />,
  secondaryIcon: <Glyph name={name} size={20} color={WHITE} />,
  color: name === 'instagram' ? PINK : BLUE,
});
const logo = (white: keyof typeof ZephrinImages, color: keyof typeof ZephrinImages, size = 35) => ({
  primaryIcon: picture(white, 25),
  secondaryIcon: picture(color, size),
  color: WHITE,
  border: BLACK,
});

function LinkIcon() {
  const { Colors } = useTheme().Theme;
  return <Image source={ZephrinImages.InviteLinkIcon} alt="" tintColor={Colors.WHITE} style={ICON} />;
}
const ICON = { width: 25, height: 25, resizeMode: 'contain' } as const;

const schemaOf = (address: string, packageName: string) => (Device.isAndroid() ? packageName : address);

export const ShareConstants = {
  DEFAULT_SHARING_OPTIONS: [
    {
      name: 'Instagram Stories',
      priority: 1,
      takes: ['list', 'ask'],
      schema: schemaOf('instagram-stories://', 'com.instagram.android'),
      shareType: 'vertical',
      action: routines.shareToInstagramStories,
      ...drawn('instagram'),
    },
    {
      name: 'Facebook Stories',
      priority: 2,
      takes: ['list', 'ask'],
      schema: schemaOf('facebook-stories://', 'com.facebook.katana'),
      shareType: 'vertical',
      action: routines.shareToFacebookStories,
      ...drawn('facebook'),
    },
    {
      name: 'Facebook',
      priority: 3,
      schema: schemaOf(`fb${Config.facebookAppId}://`, 'com.facebook.katana'),
      action: routines.shareToFacebook,
      ...drawn('facebook'),
    },
    {
      name: 'Instagram',
      priority: 4,
      takes: ['list', 'ask', 'club'],
      schema: schemaOf('instagram://', 'com.instagram.android'),
      shareType: 'square',
      action: routines.shareToInstagram,
      ...drawn('instagram'),
    },
    {
      name: 'SMS',
      priority: 5,
      schema: 'SMS',
      action: routines.shareToSMS,
      ...logo('SMSWhiteLogo', 'SMSWhiteLogo', 28),
      color: 'rgba(0,188,65,1)',
      border: undefined,
    },
    {
      name: 'Twitter',
      priority: 7,
      schema: schemaOf('twitter://', 'com.twitter.android'),
      action: routines.shareToTwitter,
      ...logo('TwitterWhiteLogo', 'TwitterColorLogo'),
    },
    {
      name: 'Pinterest',
      priority: 8,
      takes: ['item', 'ask', 'list'],
      schema: schemaOf('pinterestsdk.v1://', 'com.pinterest'),
      shareType: 'vertical',
      action: routines.shareToPinterest,
      ...logo('PinterestWhiteLogo', 'PinterestColorLogo'),
    },
    {
      name: 'TikTok',
      priority: 9,
      takes: ['list', 'ask'],
      schema: schemaOf('snssdk1233://', 'com.zhiliaoapp.musically'),
      shareType: 'vertical',
      action: routines.shareToTikTok,
      ...logo('TikTokWhiteLogo', 'TikTokColorLogo'),
    },
    {
      name: 'WhatsApp',
      priority: 10,
      schema: schemaOf('whatsapp://', 'com.whatsapp'),
      shareType: 'square',
      action: routines.shareWhatsApp,
      ...logo('WhatsAppWhiteLogo', 'WhatsAppColorLogo'),
    },
    {
      name: 'Messenger',
      priority: 11,
      schema: schemaOf('fb-messenger://', 'com.facebook.orca'),
      action: routines.shareToFacebookMessenger,
      ...logo('FBMessengerWhiteLogo', 'FBMessengerColorLogo', 70),
      border: undefined,
    },
  ] satisfies ShareOption[] as ShareOption[],

  /** Opens the system's share sheet. `ShareManager` sets the action, which depends on what is shared. */
  MORE_OPTION: {
    name: 'More Share Options',
    priority: 99,
    action: () => {},
    secondaryIcon: picture('ShareIcon', 30, BLACK),
    color: WHITE,
    border: BLACK,
  } satisfies ShareOption as ShareOption,

  COPY_LINK_OPTION: {
    name: 'Copy link to clipboard',
    overrideName: 'Copy link to clipboard',
    priority: 0,
    action: routines.copyLinkToClipboard,
    primaryIcon: <LinkIcon />,
    color: WHITE,
  } satisfies ShareOption as ShareOption,

  INVITE_CONTACTS_OPTION: {
    name: 'Contacts',
    priority: 0,
    action: inviteContacts,
    primaryIcon: picture('ContactsInviteIcon', 25),
    secondaryIcon: picture('ContactsInviteIcon', 25),
    color: '#2DAAE1',
    overrideButtonColor: '#2DAAE1',
  } satisfies ShareOption as ShareOption,
};
