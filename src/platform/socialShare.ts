import { getContentUriAsync } from 'expo-file-system/legacy';
import * as IntentLauncher from 'expo-intent-launcher';
import { Platform } from 'react-native';
import { otherApps } from './otherApps';
import { settings } from './settings';
import { settle } from './settle';
import { socialAddress, socialNetworks, type SocialContent, type SocialNetwork } from './socialNetworks';

/** Hands something straight to a social network's app, without the system's share sheet. */
export interface SocialShare {
  /** Whether the network's app is there and takes something from this one. */
  canShare(network: SocialNetwork): Promise<boolean>;
  /** Tells whether the app opened. What the user does there stays unknown. */
  share(network: SocialNetwork, content: SocialContent): Promise<boolean>;
}

const LETS_READ = 1; // FLAG_GRANT_READ_URI_PERMISSION

const storyOf = (network: SocialNetwork) => {
  const row = socialNetworks[network];
  return 'story' in row ? row.story : null;
};

async function openStory(story: NonNullable<ReturnType<typeof storyOf>>, { picture, link = '' }: SocialContent) {
  if (!picture) return false;
  const opened = IntentLauncher.startActivityAsync(story.action, {
    data: await getContentUriAsync(picture),
    type: 'image/*',
    flags: LETS_READ,
    extra: { [story.appId]: settings.FACEBOOK_APP_ID ?? '', [story.link]: link },
  });
  // The launcher answers when the user comes back, or at once when there is no such app.
  return Promise.race([opened.then(() => true), new Promise<boolean>((done) => setTimeout(done, 1000, true))]);
}

export const socialShare: SocialShare = {
  // iOS takes stories only from a clipboard that the app can't write to.
  canShare: async (network) =>
    (!storyOf(network) || Platform.OS === 'android') && otherApps.canOpen(`${socialNetworks[network].app}://`),
  async share(network, content) {
    if (!(await socialShare.canShare(network))) return false;
    const story = storyOf(network);
    if (story) return settle(() => openStory(story, content), false);
    const address = socialAddress(network, content);
    return !!address && otherApps.open(address);
  },
};
