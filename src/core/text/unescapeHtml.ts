const SIGNS: Readonly<Record<string, string>> = {
  '&amp;': '&',
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&#39;': "'",
  '&#039;': "'",
};

/** Replaces the HTML entities that some reviews contain. Unescapes only once: "&amp;lt;" becomes "&lt;". */
export const unescapeHtml = (text: string) => text.replace(/&(amp|lt|gt|quot|#0?39);/g, (found) => SIGNS[found]!);
