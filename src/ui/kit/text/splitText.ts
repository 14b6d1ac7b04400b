import { MENTION } from '@/core/MentionHelper';
import { linkFinder } from '@/platform/linkFinder';

type TextKind = 'plain' | 'tag' | 'mention' | 'bold' | 'address' | 'club';

export interface TextPart {
  kind: TextKind;
  text: string;
}

type Found = { start: number; end: number };

const byPattern = (pattern: RegExp) => (text: string) =>
  Array.from(text.matchAll(pattern), ({ index, 0: match }): Found => ({ start: index, end: index + match.length }));

/** Patterns in order of precedence: later ones don't see what an earlier one matched. */
const RULES: [TextKind, (text: string) => Found[]][] = [
  ['tag', byPattern(/#\w+/g)],
  ['mention', byPattern(MENTION)],
  // Doesn't match "****", which may be a censored word.
  ['bold', byPattern(/\*\*(?=[^*\s]).*\*\*/g)],
  ['address', (text) => linkFinder.find(text).filter(({ type }) => type === 'url')],
];
const CLUB: (typeof RULES)[number] = ['club', byPattern(/<club>/g)];

function splitPart(part: TextPart, [kind, find]: (typeof RULES)[number]): TextPart[] {
  if (part.kind !== 'plain') return [part];
  const parts: TextPart[] = [];
  let at = 0;
  for (const { start, end } of find(part.text)) {
    parts.push({ kind: 'plain', text: part.text.slice(at, start) }, { kind, text: part.text.slice(start, end) });
    at = end;
  }
  parts.push({ kind: 'plain', text: part.text.slice(at) });
  return parts.filter(({ text }) => text);
}

/** Splits user-generated text into hashtags, mentions, bold words, URLs and the plain text between them. */
export const splitText = (text: string, withClub = false) =>
  (withClub ? [...RULES, CLUB] : RULES).reduce<TextPart[]>(
    (parts, rule) => parts.flatMap((part) => splitPart(part, rule)),
    [{ kind: 'plain', text }],
  );
