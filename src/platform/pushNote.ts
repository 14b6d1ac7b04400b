/** A received notification, remote or local. */
export interface PushNote {
  /** Whether the user has tapped it. */
  userInteraction?: boolean;
  /** Whether it arrived while the app was in the foreground. */
  foreground?: boolean;
  title?: string;
  message?: string | { title?: string; body?: string };
  alert?: { title?: string };
  app_link?: string;
  /** Whether it is a silent push, which the system doesn't display. */
  contentAvailable?: boolean;
  userInfo?: Record<string, unknown>;
  data?: Record<string, unknown>;
  /** Tells iOS that the notification has been handled. */
  finish?(result?: string): void;
}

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

export function noteOf(content: Content, from: { tapped: boolean; foreground: boolean; remote: boolean }): PushNote {
  const data = content.data ?? {};
  return {
    userInteraction: from.tapped,
    foreground: from.foreground,
    title: content.title ?? undefined,
    message: content.body ?? undefined,
    // Android may pass a notification that the user has tapped without its text.
    contentAvailable: from.remote && !from.tapped && !content.title && !content.body,
    userInfo: data,
    data: { ...data, remote: from.remote, userInteraction: from.tapped },
  };
}
