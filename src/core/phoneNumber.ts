const MAX_LENGTH = 14;

/** A North American number with its country code. */
const WITH_COUNTRY = /^1(\d{10})$/;

/** Formats "2025550143" as "(202) 555-0143". Removes the country code that pasted numbers may have. */
export function formatPhone(text: string) {
  const [, local = text] = WITH_COUNTRY.exec(text.replace(/\D/g, '')) ?? [];
  return local.replace(/^(\d{3})(\d{3})(\d{4})/, '($1) $2-$3').slice(0, MAX_LENGTH);
}

export const isPhone = (text: string) => text.replace(/\D/g, '').length === 10;
