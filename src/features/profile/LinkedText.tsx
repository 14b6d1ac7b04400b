import { Platform, Text, type StyleProp, type TextStyle } from 'react-native';
import { linkEvents } from '@/analytics/events/links';
import { offerCopy } from '@/nav/copyText';
import { URLHelper } from '@/nav/links/URLHelper';
import { overlays } from '@/nav/overlays';
import { linkFinder, type Pressable } from '@/platform/linkFinder';
import { TextLink } from '@/ui/kit/text/TextLink';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  children: string;
  /** A phrase that becomes a link to a new text message, and the number to send it to. */
  texting: { words: string; number: string };
  origin: string;
  style?: StyleProp<TextStyle>;
}

/** Offers to copy the text if no other app has opened, or in browsers, which don't report whether one has. */
async function offerUnlessOpen(opening: Promise<boolean>, text: string, kind: 'number' | 'address') {
  if (!(await opening) || Platform.OS === 'web') offerCopy(text, kind);
}

const TYPES = { email: 'EMAIL', phone: 'SMS', phrase: 'SMS', url: 'WEB' };

export function LinkedText({ children, texting, origin, style }: Props) {
  const { Colors } = useTheme().Theme;
  const open = ({ type, text }: Pressable) => {
    const link = type === 'phrase' ? texting.number : text;
    linkEvents.touchedURL({ link, type: TYPES[type], origin });
    if (type === 'email') void offerUnlessOpen(overlays.openEmail(link), link, 'address');
    else if (type === 'url') void URLHelper.launchWebBrowser(`${link}?fromApp=true&veskOpen=true`);
    else void offerUnlessOpen(overlays.openSMS(link), link, 'number');
  };

  const found = linkFinder.findAll(children, [texting.words]);
  const plain = (from: number, to?: number) => children.slice(from, to);
  return (
    <Text allowFontScaling={false} style={style}>
      {found.map((part, at) => (
        <Text key={part.start}>
          {plain(found[at - 1]?.end ?? 0, part.start)}
          <TextLink style={{ color: Colors.PRIMARY_BLUE }} onPress={() => open(part)}>
            {part.text}
          </TextLink>
        </Text>
      ))}
      {plain(found.at(-1)?.end ?? 0)}
    </Text>
  );
}
