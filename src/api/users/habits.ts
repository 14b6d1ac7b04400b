import dayjs from 'dayjs';
import type { Done, Failure, User } from '@/core/types';
import { takeOwnLater } from '@/records/ownSettings';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { request, type Reply } from '../CoreService';
import { route } from '../route';
import { profiles } from './profiles';

type Settings = NonNullable<User['settings']>;

const localDate = () => dayjs().format('DD-MM-YYYY');

/** Daily picks and streaks, what the user has seen on Today, and their settings. */
export const habits = {
  logSeenItem(categories: string[], id: string | number, type: string, done?: Done<unknown>) {
    request.put<{ result: unknown }>(route('getSeenItPath'), { categories, id, type }, ({ error, result }) =>
      done?.(error, result),
    );
  },

  /** Answers before the server does: nobody waits for it. */
  storyServed(storyId: string, done?: Done<true>) {
    done?.(null, true);
    request.get(route('storyServedPath', { storyId }), () => {});
  },

  getDailyPicksForCategory(category: string, done?: Done<Reply>) {
    const url = route('getDailyPicksForCategory', { category });
    request.post(url, { localDate: localDate() }, (reply) => done?.(reply.error, reply));
  },

  setDailyPicksViewedForCategory(category: string, done?: Done<boolean>) {
    const url = route('setDailyPicksViewedForCategory', { category });
    request.post<{ success: boolean }>(url, { localDate: localDate() }, ({ error, success }) => done?.(error, success));
  },

  getStreakForCategory(category: string, done?: Done<unknown>) {
    request.get<{ streak: unknown }>(route('getStreakPath', { category }), ({ error, streak }) =>
      done?.(error, streak),
    );
  },

  updateStreakForCategory(category: string, done?: Done<unknown>) {
    const timezoneOffset = new Date().getTimezoneOffset();
    request.put<{ result: unknown }>(route('getStreakPath', { category }), { timezoneOffset }, ({ error, result }) =>
      done?.(error, result),
    );
  },

  updateShowQuiz(showQuiz: boolean, done?: Done<User>) {
    const sameSession = session.watch();
    request.put<{ user: User }>(route('updateShowQuizPath'), { showQuiz }, ({ error, user }) => {
      if (user && sameSession()) accountState.setCurrentUser(user);
      done?.(error, user);
    });
  },

  getSettings(done?: Done<Settings>) {
    const sameSession = session.watch();
    const take = takeOwnLater();
    profiles.getUserById(session.userId, 'settings', null, (error, user) => {
      const settings = error || !user ? null : take(user).settings;
      if (!error && sameSession()) session.setUser({ ...session.user, settings: settings ?? undefined });
      done?.(error, settings);
    });
  },

  /** Answers `done` with all settings once the server has taken the new one, else `refused`. */
  updateSetting(name: string, value: unknown, done?: (settings: Settings) => void, refused?: (error: Failure) => void) {
    const sameSession = session.watch();
    request.put<{ user: User }>(route('updateSettingsPath'), { setting: { name, value } }, ({ error, user }) => {
      if (!user?.settings) return refused?.(error ?? { code: 'NO_ANSWER' });
      if (sameSession()) session.setUser({ ...session.user, settings: user.settings });
      done?.(user.settings);
    });
  },

  updateStreamingServices(services: string[], done?: Done<string[]>) {
    if (!Array.isArray(services)) return done?.({ message: 'streamingServices array is required' }, null);
    const sameSession = session.watch();
    const body = { streamingServices: services };
    request.put<{ user: User }>(route('updateStreamingServices'), body, ({ error, user }) => {
      const streamingServices = error ? undefined : user?.streamingServices;
      if (streamingServices && sameSession()) accountState.setCurrentUser({ streamingServices });
      done?.(error, streamingServices ?? null);
    });
  },
};
