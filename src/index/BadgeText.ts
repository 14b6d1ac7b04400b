interface Badge {
  title: string;
  /** The server's name for the level, and the number of trusted likes that it requires. */
  criteria: { userLevel: string; recs: number };
  descriptionYou: string;
  descriptionOther: string;
}

/** The badges for recommendations, from the lowest level up. */
export const BadgeText: Readonly<Record<'tier4' | 'tier3' | 'tier2' | 'tier1', Badge>> = {
  tier4: {
    title: 'Newcomer',
    criteria: { userLevel: 'newcomer', recs: 25 },
    descriptionYou: 'You’re on a roll! Keep recommending - you’re one step closer to becoming an Enthusiast.',
    descriptionOther: 'a Newcomer in the Korvanta community with 25+ trusted likes.',
  },
  tier3: {
    title: 'Enthusiast',
    criteria: { userLevel: 'enthusiast', recs: 100 },
    descriptionYou:
      'Congrats to our newest Enthusiast! We see an expert in the works. Keep recommending to earn the next badge!',
    descriptionOther: 'an Enthusiast in the Korvanta community with 100+ trusted likes.',
  },
  tier2: {
    title: 'Expert',
    criteria: { userLevel: 'expert', recs: 500 },
    descriptionYou:
      'Congrats, you’re officially an Expert in the Korvanta community! The Legend badge is at your fingertips.',
    descriptionOther: 'an Expert in the Korvanta community with 500+ trusted likes!',
  },
  tier1: {
    title: 'Legend',
    criteria: { userLevel: 'legend', recs: 1000 },
    descriptionYou:
      'Wow. Just wow! You’re officially a Korvanta Legend! Your legacy will live on forever in the Korvanta Hall of Fame.',
    descriptionOther: 'a Legend in the Korvanta community with 1,000+ trusted likes.',
  },
};
