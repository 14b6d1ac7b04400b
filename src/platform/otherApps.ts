import { Linking } from 'react-native';
import { settle } from './settle';

/** What the app may hand to other apps: messages, mail, calls and the social networks' own links. */
const SCHEMES =
  /^(mailto|sms|tel|whatsapp|fb-messenger|fb|instagram|instagram-stories|twitter|snapchat|tg|viber|line|https):/i;

/** Other apps on the device. Other schemes than those listed are refused. */
export interface OtherApps {
  canOpen(url: string): Promise<boolean>;
  /** Tells whether it opened. */
  open(url: string): Promise<boolean>;
}

export const mayLeave = (url: string) => SCHEMES.test(url);

export const otherApps: OtherApps = {
  canOpen: async (url) => mayLeave(url) && settle(() => Linking.canOpenURL(url), false),
  open: async (url) => mayLeave(url) && settle(() => Linking.openURL(url).then(() => true), false),
};
