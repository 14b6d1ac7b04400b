/** What is handed to a network's app. */
export interface SocialContent {
  text?: string;
  /** The page that a post or story leads to. */
  link?: string;
  /** The path of a picture on the device, as a story's background. */
  picture?: string;
}

interface Network {
  /** The scheme by which the network's app is known. */
  app: string;
  /** Opens the app with words in it. */
  address?(words: string, link: string): string;
  /** What Android calls a new story, and where the story names this app and its page. */
  story?: { action: string; appId: string; link: string };
}

/** The networks whose apps take something straight from this one. */
export const socialNetworks = {
  WhatsApp: { app: 'whatsapp', address: (words) => `whatsapp://send?text=${words}` },
  Instagram: { app: 'instagram', address: (words) => `instagram://send?message=${words}` },
  Twitter: { app: 'twitter', address: (words) => `twitter://post?message=${words}` },
  Messenger: { app: 'fb-messenger', address: (_words, link) => `fb-messenger://share?link=${link}` },
  'Instagram Stories': {
    app: 'instagram',
    story: { action: 'com.instagram.share.ADD_TO_STORY', appId: 'source_application', link: 'content_url' },
  },
  'Facebook Stories': {
    app: 'fb',
    story: {
      action: 'com.facebook.stories.ADD_TO_STORY',
      appId: 'com.facebook.platform.extra.APPLICATION_ID',
      link: 'content_url',
    },
  },
} satisfies Record<string, Network>;

export type SocialNetwork = keyof typeof socialNetworks;

/** The address that opens a network's app with this content; none where the app takes no words. */
export function socialAddress(name: SocialNetwork, { text = '', link = '' }: SocialContent) {
  const { address }: Network = socialNetworks[name];
  const words = [text, text.includes(link) ? '' : link].filter(Boolean).join('\n');
  return address?.(encodeURIComponent(words), encodeURIComponent(link)) ?? null;
}
