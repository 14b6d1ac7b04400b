import { useEffect, useRef, useState } from 'react';
import { UserService } from '@/api/UserService';
import { messageOf } from '@/core/messageOf';
import { latinDigits } from '@/core/text/latinDigits';
import type { Done, Failure, User } from '@/core/types';
import { dialogs } from '@/platform/dialogs';
import { CacheManager } from '@/session/cache/CacheManager';
import { isValidEmail, isValidPassword } from '../forms/credentials';
import type { Stage } from './stages';

/** How long the check mark of an accepted code is shown. */
const CHECK_MARK_MS = 500;
const TRY_LATER = 'Please try again later.';

const SENT_CODE = 'passwordReset.sentCode';
/** How long the server accepts a code. */
const CODE_LIFETIME_MS = 15 * 60_000;

interface SentCode {
  userId: string;
  email: string;
}

/**
 * Remembers that a code was sent. While the user looks for the code in their inbox, the phone may terminate the app or
 * reload the page. The form then opens again at the step that asks for the code.
 */
const keepSentCode = (sent: SentCode) =>
  CacheManager.setItemWithToken(SENT_CODE, sent, {
    expireDate: new Date(Date.now() + CODE_LIFETIME_MS).toISOString(),
  });
/** Call when the user closes the form. */
export const forgetSentCode = () => CacheManager.removeItem(SENT_CODE);

const tell = (title: string, message: string, onPress?: () => void) =>
  dialogs.alert(title, message, [{ text: 'OK', onPress }], { cancelable: false });

/**
 * Returns the state and actions of a password reset. Its steps ask for the email address, the code and the new
 * password. At the end, calls `onDone` with the email address.
 */
export function usePasswordReset(onDone: (email: string) => void) {
  const [stage, setStage] = useState<Stage>('send');
  const [email, setEmail] = useState('');
  const [code, setCode] = useState('');
  const [password, setPassword] = useState('');
  const [userId, setUserId] = useState<string | null>(null);
  const [codeValid, setCodeValid] = useState(false);
  const [submitting, setSubmitting] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    CacheManager.getItem<SentCode>(SENT_CODE, (sent) => {
      if (!sent) return;
      setEmail(sent.email);
      setUserId(sent.userId);
      setStage('reset');
    });
    return () => clearTimeout(timer.current);
  }, []);

  const valid = { email: isValidEmail(email), code: codeValid, password: isValidPassword(password) };
  const ready = { send: valid.email, reset: !codeValid, create: !!userId && codeValid && valid.password };
  const canSubmit = !submitting && ready[stage];

  /** Returns a callback for the server's response. On success, it calls `next`; otherwise it shows the error. */
  const then =
    (next: (user: User) => void): Done<User> =>
    (error?: Failure | null, user?: User | null) => {
      if (!error && user) return next(user);
      setSubmitting(false);
      tell('Error Resetting Password', messageOf(error, TRY_LATER));
    };

  const typedCode = latinDigits(code.trim());
  const steps: Record<Stage, () => void> = {
    send: () =>
      UserService.forgotPassword(
        email,
        then(({ _id }) => {
          keepSentCode({ userId: _id, email });
          setUserId(_id);
          setSubmitting(false);
          setStage('reset');
        }),
      ),
    reset: () =>
      UserService.validateAuthCode(
        userId!,
        typedCode,
        then(() => {
          setCodeValid(true);
          setSubmitting(false);
          timer.current = setTimeout(() => setStage('create'), CHECK_MARK_MS);
        }),
      ),
    create: () =>
      UserService.updatePasswordWithCode(
        userId!,
        typedCode,
        password,
        then(() =>
          tell('Password Reset', 'Your password is now reset. You are free to sign in with your new password.', () =>
            onDone(email),
          ),
        ),
      ),
  };

  return {
    stage,
    email: { value: email, valid: valid.email, onChangeText: setEmail },
    code: { value: code, valid: valid.code, onChangeText: setCode },
    password: { value: password, valid: valid.password, onChangeText: setPassword },
    submitting,
    canSubmit,
    submit() {
      if (!canSubmit) return;
      setSubmitting(true);
      steps[stage]();
    },
    sendAgain() {
      // A new code would invalidate the accepted one.
      if (submitting || codeValid) return;
      setSubmitting(true);
      UserService.forgotPassword(
        email,
        then(({ _id }) => {
          keepSentCode({ userId: _id, email });
          setSubmitting(false);
          tell('Email Resent', `Check your inbox. We sent an email to ${email}`);
        }),
      );
    },
  };
}
