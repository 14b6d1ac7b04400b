import { overlays } from '@/nav/overlays';

/** Asks the user to confirm a birth year that makes them too young. A tap on "Done" can stop the wheel at a wrong one. */
export const confirmYear = (birthYear: number, origin: string, onYes: () => void, onMistake: () => void) =>
  overlays.alert(
    'Please Confirm Your Age',
    `You entered birth year ${birthYear}. Is that your correct birth year?`,
    [
      { text: 'Yes', onPress: onYes },
      { text: 'No, I made a mistake', style: 'cancel', onPress: onMistake },
    ],
    { cancelable: false, type: 'Underage Account Warning', origin },
  );
