import type { User } from '@/core/types';

export function registration({ createDate }: User) {
  const date = new Date(createDate ?? '');
  if (Number.isNaN(date.getTime())) return {};
  const text = date.toISOString();
  return { 'Registration Date': text, 'Registration Day': text.slice(0, 10) };
}
