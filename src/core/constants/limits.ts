/** Lengths in characters, ages in years. */
export const LIMITS = {
  STRING_LENGTHS: {
    LIST_TITLE: 100,
    LIST_DESCRIPTION: 500,
    /** Asks up to this length use the largest font. */
    ASK_TEXT_SMALL: 75,
    /** Asks up to this length use the medium font. */
    ASK_TEXT_MED: 200,
    ASK_TEXT_MAX: 500,
    BIO_MAX: 500,
  },
  MAX_LENGTH_USERNAME_FIELD: 30,
  MAX_LENGTH_NAME_FIELD: 50,
  MIN_AGE_FOR_KORVANTA: 13,
  MAX_AGE_FOR_YOUNG_TIKTOK_DEMO: 20,
} as const;
