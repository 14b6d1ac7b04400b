import { Config } from '@/api/Config';

const longEnough = (text: string, atLeast: number) => text.trim().length >= atLeast;

// Leading and trailing spaces don't count toward the minimum length, but they aren't removed.

export const isValidName = (name: string) => longEnough(name, 2) && !name.toLowerCase().includes('korvanta');

export const isValidEmail = (email: string) => longEnough(email, 2) && Config.emailValidationRegEx.test(email);

export const isValidPassword = (password: string) => longEnough(password, 8);

function faultInName(name: string) {
  if (!name.trim()) return 'Make sure to enter your name';
  return name.toLowerCase().includes('korvanta')
    ? 'Name cannot contain the word Korvanta.'
    : 'Name entered does not meet the requirements. Names must have at least 2 characters.';
}

/** Returns the message for the first invalid field, or null if all are valid. */
export function faultIn({ name, email, password }: { name?: string; email: string; password: string }) {
  if (name !== undefined && !isValidName(name)) return faultInName(name);
  if (!isValidEmail(email)) return email ? 'Email entered is not a valid email' : 'No email entered';
  if (isValidPassword(password)) return null;
  return password ? 'Password must be at least 8 characters long.' : 'No password entered';
}
