import { Text, View } from 'react-native';
import { MarkdownSimple } from '@/ui/kit/MarkdownSimple';
import { ReadMore } from '@/ui/kit/ReadMore';
import { ParsedHyperlinkText } from '@/ui/kit/text/ParsedHyperlinkText';
import { TaggedWords } from '@/ui/kit/text/TaggedWords';
import { TextLink } from '@/ui/kit/text/TextLink';
import { useTheme } from '@/ui/theme/useTheme';
import type { Samples } from '../Section';

const LONG =
  'A linguist is asked to speak with visitors whose writing has no beginning and no end. What starts as a puzzle about grammar turns into a question about time, and about what we would choose if we knew how it ends.';
const TAGGED = 'Thanks @ann, this one is **wonderful**. More under #slowcinema and at https://korvanta.example/lists.';
const SIZES = ['h1', 'h2', 'h3', 'h4', 'h5', 'h6', 'regular', 'small', 'xSmall'] as const;

function Sizes() {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={{ gap: 6 }}>
      {SIZES.map((name) => (
        <Text key={name} style={TextStyles[name]}>
          {name}: What shall we watch?
        </Text>
      ))}
      <Text style={[TextStyles.regular, TextStyles.semiBold]}>semiBold</Text>
      <Text style={[TextStyles.regular, TextStyles.bold]}>bold</Text>
      <Text style={[TextStyles.regular, TextStyles.italic]}>italic</Text>
      <Text style={[TextStyles.regular, TextStyles.robotoMono]}>robotoMono</Text>
    </View>
  );
}

function Words() {
  const { TextStyles } = useTheme().Theme;
  const text = [TextStyles.regular, { lineHeight: 20 }];
  return (
    <>
      <ReadMore text={LONG} textStyle={text} />
      <ReadMore text={`${TAGGED} ${LONG}`} useParsed textStyle={text} />
      <ReadMore text="Short enough to stand there whole." textStyle={text} />
      <ParsedHyperlinkText style={text}>{TAGGED}</ParsedHyperlinkText>
      <MarkdownSimple separator="**" separatorStyle="em" styles={{ text, em: TextStyles.bold }}>
        {'You have saved **12** films and **3** books.'}
      </MarkdownSimple>
    </>
  );
}

export const texts: Samples = {
  'ReadMore, ParsedHyperlinkText, MarkdownSimple': Words,
  TextLink: () => <TextLink onPress={() => {}}>All reviews</TextLink>,
  TaggedWords: () => (
    <Text>
      <TaggedWords tag="#slowcinema">{TAGGED}</TaggedWords>
    </Text>
  ),
  TextStyles: Sizes,
};
