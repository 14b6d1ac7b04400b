export type Permission = 'notifications' | 'microphone' | 'contacts' | 'camera' | 'photos' | 'calendar' | 'tracking';

export interface Answer {
  status: 'granted' | 'denied' | 'undetermined';
  granted: boolean;
  canAskAgain: boolean;
  expires: 'never';
}

/** The user's answers to permission requests. They are kept after the app closes, as on a phone. */
export class Permissions {
  /** Permissions that the user denies. */
  readonly refused = new Set<Permission>();
  /** Permissions that the system has asked the user for. */
  readonly asked: Permission[] = [];
  private readonly answers = new Map<Permission, Answer>();

  constructor(private readonly isIOS: boolean) {}

  get = (permission: Permission): Answer =>
    this.answers.get(permission) ?? { status: 'undetermined', granted: false, canAskAgain: true, expires: 'never' };

  /** Requests a permission. iOS asks the user only once. Android asks again after the first denial. */
  request(permission: Permission): Answer {
    const before = this.get(permission);
    if (before.granted || !before.canAskAgain) return before;
    this.asked.push(permission);
    const granted = !this.refused.has(permission);
    const canAskAgain = granted || (!this.isIOS && before.status === 'undetermined');
    const answer: Answer = { status: granted ? 'granted' : 'denied', granted, canAskAgain, expires: 'never' };
    this.answers.set(permission, answer);
    return answer;
  }
}
