import type { PushNote } from '@/platform/pushNote';

type Fields = Record<string, unknown> | undefined;

/** Returns the path, app link or URL that a notification opens. Each push service stores it in a different field. */
export function appLinkOf(note: PushNote): string | null {
  const { _data } = note as { _data?: Fields };
  const leanplum = (fields: Fields) => (fields?._lpx as Fields)?.URL;
  const links = [
    _data?.app_link,
    note.data?.app_link,
    note.app_link,
    note.userInfo?.app_link,
    leanplum(note.data),
    leanplum(_data),
    note.data?.ab_uri,
    _data?.ab_uri,
  ];
  return links.find((link): link is string => typeof link === 'string' && link !== '') ?? null;
}
