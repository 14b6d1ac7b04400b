import { hashPassword, isPassword } from '../accounts/passwords';
import { checkEmail, checkPassword } from '../accounts/rules';
import { endSessions } from '../accounts/sessions';
import { setting } from '../data/types';
import { me, self } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { checked, ids, text } from '../http/read';
import { leaveAddressBooks } from '../records/contacts';
import { ownUser } from '../records/users';

/**
 * For users without a password, such as those who signed up with Apple. The app hides the password form only from users
 * who signed up with Facebook or Google.
 */
const NO_PASSWORD =
  'Your account has no password yet. To create one, log out, choose “Log In” and then “Forgot Password?”.';

export const ownAccount = family({
  'POST updatePasswordPath': async (call) => {
    const { world, signInTries } = call.service;
    const user = self(call);
    const password = world.secrets.get(user._id)?.password;
    if (!password) throw new Problem(NO_PASSWORD);
    const name = `password of ${user._id}`;
    await signInTries.begin(call.sender, name);
    if (!(await isPassword(text(call.body.oldPassword), password))) {
      throw new Problem('That is not your current password.', 1031);
    }
    signInTries.clear(call.sender, name);
    checkPassword(text(call.body.newPassword));
    world.secrets.add({ _id: user._id, password: await hashPassword(text(call.body.newPassword)) });
    endSessions(call.service, user._id, call.token);
    return { user: ownUser(user) };
  },
  'POST updateEmailPath': (call) => {
    const { world } = call.service;
    const user = self(call);
    const email = text(call.body.email).trim();
    checkEmail(world, email, user, 1030);
    if (email !== user.email) {
      leaveAddressBooks(world, user, 'contactsByEmail');
      // Invalidate the reset code, because someone else may have access to the previous email address.
      delete world.secrets.get(user._id)?.resetCode;
    }
    user.email = email;
    return { user: ownUser(user) };
  },
  'PUT updateSettingsPath': (call) => {
    const user = me(call);
    const changed = checked(call.body.setting, setting);
    user.settings = [...user.settings.filter(({ name }) => name !== changed.name), changed];
    return { user: { _id: user._id, settings: user.settings } };
  },
  'PUT updateStreamingServices': (call) => {
    const user = me(call);
    user.streamingServices = ids(call.body.streamingServices);
    return { user: { _id: user._id, streamingServices: user.streamingServices } };
  },
  'PUT excludeServices': (call) => {
    const user = me(call);
    const services = ids(call.body.services).map((service) => service.toLowerCase());
    user.todaySettings = { ...user.todaySettings, excludedStreamingServices: services };
    return { user: ownUser(user) };
  },
  'PUT updateShowQuizPath': (call) => {
    const user = me(call);
    user.todaySettings = { ...user.todaySettings, showQuiz: call.body.showQuiz === true };
    return { user: ownUser(user) };
  },
});
