import { socialAddress, type SocialNetwork } from './socialNetworks';

const LINK = 'https://korvanta.example/l/1?a=b&c';

test.each<[SocialNetwork, object, string | null]>([
  [
    'WhatsApp',
    { text: 'Films & more', link: LINK },
    `whatsapp://send?text=${encodeURIComponent(`Films & more\n${LINK}`)}`,
  ],
  ['Twitter', { text: `See ${LINK}`, link: LINK }, `twitter://post?message=${encodeURIComponent(`See ${LINK}`)}`],
  ['Messenger', { text: 'Films', link: LINK }, `fb-messenger://share?link=${encodeURIComponent(LINK)}`],
  ['Instagram Stories', { text: 'Films', link: LINK }, null],
])('%s gets its words whole, and the link once', (network, content, address) => {
  expect(socialAddress(network, content)).toBe(address);
});
