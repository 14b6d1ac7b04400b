/** A delivered notification, remote or local, with the fields that the app reads. */
export interface PushNote {
  /** The user tapped it. */
  userInteraction?: boolean;
  /** It came while the app was in front. */
  foreground?: boolean;
  title?: string;
  message?: string | { title?: string; body?: string };
  alert?: { title?: string };
  app_link?: string;
  contentAvailable?: boolean;
  userInfo?: Record<string, unknown>;
  data?: Record<string, unknown>;
  /** Tells the system that the app is done with it (iOS). */
  finish?(result?: string): void;
}

/** A notification of the app's own, to be shown at a time. */
export interface Reminder {
  title: string;
  message: string;
  userInfo: { id: string } & Record<string, unknown>;
  date: Date;
  repeatType?: 'week';
}

interface Content {
  title?: string | null;
  body?: string | null;
  data?: Record<string, unknown> | null;
}

/** Puts what the system delivers into the one form that the app reads. */
export function noteOf(content: Content, from: { tapped: boolean; foreground: boolean; remote: boolean }): PushNote {
  const data = content.data ?? {};
  return {
    userInteraction: from.tapped,
    foreground: from.foreground,
    title: content.title ?? undefined,
    message: content.body ?? undefined,
    contentAvailable: from.remote && !content.title && !content.body,
    userInfo: data,
    data: { ...data, remote: from.remote, userInteraction: from.tapped },
  };
}
