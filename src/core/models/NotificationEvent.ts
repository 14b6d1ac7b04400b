import type { ImageSourcePropType, StyleProp, TextStyle } from 'react-native';

export interface Banner {
  /** 0 default, 1 warning, 2 error, 3 comment. */
  level?: number;
  image?: string;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  localImage?: ImageSourcePropType;
  description?: string;
  descriptionStyle?: StyleProp<TextStyle>;
  /** URL to open when the banner is pressed. */
  action?: string;
  /** Called when the banner is pressed, if it has no URL. */
  onPress?: () => void;
  notification?: unknown;
}

/** Shows a banner at the top of the app. */
export class NotificationEvent implements Banner {
  readonly level;
  readonly image;
  readonly title;
  readonly titleStyle;
  readonly localImage;
  readonly description;
  readonly descriptionStyle;
  readonly action;
  readonly onPress;
  readonly notification;

  constructor(banner: Banner) {
    this.level = banner.level;
    this.image = banner.image;
    this.title = banner.title;
    this.titleStyle = banner.titleStyle;
    this.localImage = banner.localImage;
    this.description = banner.description;
    this.descriptionStyle = banner.descriptionStyle;
    this.action = banner.action;
    this.onPress = banner.onPress;
    this.notification = banner.notification;
  }
}
