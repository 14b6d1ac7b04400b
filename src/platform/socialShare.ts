import { getContentUriAsync } from 'expo-file-system/legacy';
import * as IntentLauncher from 'expo-intent-launcher';
import { Platform } from 'react-native';
import { capture } from './capture';
import { settle } from './settle';

/** A picture of the device for a story, and where the story leads. */
export interface Story {
  /** What Android calls a new story of this network. */
  action: string;
  picture: string;
  /** What the network wants to know beside: the page that the story leads to, who sends it. */
  extra: Record<string, string>;
}

/** Hands pictures of the device to a social network's app. What the user does there stays unknown. */
export interface SocialShare {
  /** Tells whether it was handed over. */
  picture(path: string, title: string): Promise<boolean>;
  story(story: Story): Promise<boolean>;
}

const LETS_READ = 1; // FLAG_GRANT_READ_URI_PERMISSION
/** The launcher answers when the user comes back, or at once when there is no such app. */
const OPENED_MS = 1000;

async function open({ action, picture, extra }: Story) {
  const data = await getContentUriAsync(picture);
  const opened = IntentLauncher.startActivityAsync(action, { data, type: 'image/*', flags: LETS_READ, extra });
  return Promise.race([opened.then(() => true), new Promise<boolean>((done) => setTimeout(done, OPENED_MS, true))]);
}

export const socialShare: SocialShare = {
  picture: (path, title) => capture.shareImage(path, title),
  // iOS takes stories only from a clipboard that the app can't write to; there the system's sheet offers the network.
  story: (story) =>
    Platform.OS === 'android' ? settle(() => open(story), false) : capture.shareImage(story.picture, 'Story'),
};
