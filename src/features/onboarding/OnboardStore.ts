/** The choices that a new user makes during the set-up. */
export class OnboardStore {}
