import dayjs from 'dayjs';
import type { Done, Failure, User } from '@/core/types';
import { ownStaleFilter } from '@/records/ownSettings';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { field, wholeReply } from '../callbacks';
import { request, type Reply } from '../CoreService';
import { route } from '../route';
import { deferOwnUser, fieldQueue } from './callbacks';
import { profiles } from './profiles';

type Settings = NonNullable<User['settings']>;

const localDate = () => dayjs().format('DD-MM-YYYY');

export const habits = {
  logSeenItem(categories: string[], id: string | number, type: string, done?: Done<unknown>) {
    request.put(route('getSeenItPath'), { categories, id, type }, field('result', done));
  },

  /** Fire and forget: calls back immediately. */
  storyServed(storyId: string, done?: Done<true>) {
    done?.(null, true);
    request.get(route('storyServedPath', { storyId }), () => {});
  },

  getDailyPicksForCategory(category: string, done?: Done<Reply>) {
    const url = route('getDailyPicksForCategory', { category });
    request.post(url, { localDate: localDate() }, wholeReply(done));
  },

  setDailyPicksViewedForCategory(category: string, done?: Done<boolean>) {
    const url = route('setDailyPicksViewedForCategory', { category });
    request.post(url, { localDate: localDate() }, field('success', done));
  },

  getStreakForCategory(category: string, done?: Done<unknown>) {
    request.get(route('getStreakPath', { category }), field('streak', done));
  },

  updateStreakForCategory(category: string, done?: Done<unknown>) {
    const timezoneOffset = new Date().getTimezoneOffset();
    request.put(route('getStreakPath', { category }), { timezoneOffset }, field('result', done));
  },

  updateShowQuiz(showQuiz: boolean, done?: Done<User>) {
    const store = deferOwnUser(['todaySettings']);
    request.put(route('updateShowQuizPath'), { showQuiz }, ({ error, user }) => {
      if (user) store(user);
      done?.(error, user);
    });
  },

  getSettings(done?: Done<Settings>) {
    const filterStale = ownStaleFilter();
    profiles.getUserById(session.userId, 'settings', null, (error, user) => {
      const settings = error || !user ? null : filterStale(user).settings;
      if (!error) session.setUser({ ...session.user, settings: settings ?? undefined });
      done?.(error, settings);
    });
  },

  updateSetting(name: string, value: unknown, done?: (settings: Settings) => void, refused?: (error: Failure) => void) {
    request.put(route('updateSettingsPath'), { setting: { name, value } }, ({ error, user }) => {
      if (!user?.settings) return refused?.(error ?? { code: 'NO_ANSWER' });
      session.setUser({ ...session.user, settings: user.settings });
      done?.(user.settings);
    });
  },

  updateStreamingServices(services: string[], done?: Done<string[]>) {
    if (!Array.isArray(services)) return done?.({ message: 'streamingServices array is required' }, null);
    const body = { streamingServices: services };
    fieldQueue('streamingServices', (next) =>
      request.put(route('updateStreamingServices'), body, ({ error, user }) => {
        const streamingServices = error ? undefined : user?.streamingServices;
        if (streamingServices) accountState.setCurrentUser({ streamingServices });
        next();
        done?.(error, streamingServices ?? null);
      }),
    );
  },
};
