const SIGNS: Readonly<Record<string, string>> = {
  '&amp;': '&',
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&#39;': "'",
  '&#039;': "'",
};

/** Turns the five references that catalogues leave in their texts back into signs: each once, so "&amp;lt;" gives "&lt;". */
export const unescapeHtml = (text: string) => text.replace(/&(amp|lt|gt|quot|#0?39);/g, (found) => SIGNS[found]!);
