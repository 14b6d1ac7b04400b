export const STAGES = {
  send: {
    headline: 'Forgot your password?',
    text: "Enter your email address below, and we'll send you a link to reset your password",
    cta: 'Send Email',
    link: 'cancel',
  },
  reset: {
    headline: 'Email on the way',
    text: "We've sent you an email with a code. Enter that code below to reset your password",
    cta: 'Reset Password',
    link: 'Send email again',
  },
  create: {
    headline: 'Create a new password',
    text: 'New password must be 8 \ncharacters or more',
    cta: 'Finish',
    link: null,
  },
} as const;

export type Stage = keyof typeof STAGES;
