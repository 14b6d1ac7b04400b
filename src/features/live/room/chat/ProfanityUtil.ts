import type { Done } from '@/core/types';
import { SwearJar } from './SwearJar';

const censored = (originalText: string) => ({ cleanText: SwearJar.censor(originalText), originalText });

export const ProfanityUtil = {
  replaceProfaneWords: async (originalText: string) => censored(originalText),

  batchReplaceProfaneWords(texts: Record<string, string>, done: Done<Record<string, ReturnType<typeof censored>>>) {
    const answer = () => Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, censored(text)]));
    setTimeout(() => done(null, answer()), 0);
  },

  checkWordsForProfanity: (text: string, done: Done<{ clean: boolean }>) =>
    void setTimeout(() => done(null, { clean: !SwearJar.profane(text) }), 0),
};
