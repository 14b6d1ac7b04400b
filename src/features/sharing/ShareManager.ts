import { AppState } from 'react-native';
import { otherApps } from '@/platform/otherApps';

interface Network {
  name: string;
  /** What the device can open when the network's app is there. Without it the network can always be used. */
  scheme?: string;
}

/** Where things can be shared to, in the order in which they are offered. */
const NETWORKS: Network[] = [
  { name: 'Instagram Stories', scheme: 'instagram-stories://' },
  { name: 'Facebook' },
  { name: 'Instagram', scheme: 'instagram://' },
  { name: 'SMS' },
  { name: 'Twitter', scheme: 'twitter://' },
  { name: 'Pinterest' },
  { name: 'WhatsApp', scheme: 'whatsapp://' },
  { name: 'Messenger', scheme: 'fb-messenger://' },
];

let available: string[] = [];

/** Knows to which networks the user can share from this device. */
export const ShareManager = {
  /** Looks now, and whenever the app comes back: the user may have installed something. */
  setup() {
    const look = () => void ShareManager.initialize();
    AppState.addEventListener('change', (state) => state === 'active' && look());
    look();
  },

  async initialize() {
    const isThere = await Promise.all(NETWORKS.map(({ scheme }) => !scheme || otherApps.canOpen(scheme)));
    available = NETWORKS.filter((_network, index) => isThere[index]).map(({ name }) => name);
  },

  /** Whether there is a choice of networks; else the system's own share sheet serves. */
  canRichShare: () => available.length > 0,
};
