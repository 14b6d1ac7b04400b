import { getContentUriAsync } from 'expo-file-system/legacy';
import * as IntentLauncher from 'expo-intent-launcher';
import { Platform } from 'react-native';
import { capture } from './capture';
import { settle } from './settle';

export interface Story {
  /** The Android intent for a new story. */
  action: string;
  picture: string;
  /** Other parameters that the social network's app expects, such as the link and the sender. */
  extra: Record<string, string>;
}

/**
 * Shares local images through the system's share sheet or, for stories on Android, directly with a social network's
 * app. Neither reports whether the user posts them.
 */
export interface SocialShare {
  /** Opens the share sheet. Returns false if that isn't possible or, in browsers, if the user closes it. */
  picture(path: string, title: string): Promise<boolean>;
  story(story: Story): Promise<boolean>;
}

const GRANT_READ = 1; // FLAG_GRANT_READ_URI_PERMISSION
/**
 * If the social network's app isn't installed, the launcher fails before this time has passed. Otherwise, the app has
 * opened.
 */
const LAUNCH_TIMEOUT_MS = 1000;

async function open({ action, picture, extra }: Story) {
  const data = await getContentUriAsync(picture);
  const opened = IntentLauncher.startActivityAsync(action, { data, type: 'image/*', flags: GRANT_READ, extra });
  return Promise.race([
    opened.then(() => true),
    new Promise<boolean>((done) => setTimeout(done, LAUNCH_TIMEOUT_MS, true)),
  ]);
}

export const socialShare: SocialShare = {
  picture: (path, title) => capture.shareImage(path, title),
  // On iOS, social networks accept a story only through the clipboard, in a format that our app can't write. So open
  // the system's share sheet instead.
  story: (story) =>
    Platform.OS === 'android' ? settle(() => open(story), false) : capture.shareImage(story.picture, 'Story'),
};
