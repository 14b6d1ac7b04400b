import type { User } from '@/core/types';

/** When an account was made, as reports say it. A record without a readable date has nothing to say. */
export function registration({ createDate }: User) {
  const date = new Date(createDate ?? '');
  if (Number.isNaN(date.getTime())) return {};
  const text = date.toISOString();
  return { 'Registration Date': text, 'Registration Day': text.slice(0, 10) };
}
