import type { ReplyCallback } from '@/api/CoreService';
import type { FeedbackReport } from '@/core/models/FeedbackReport';
import { getShortName } from '@/core/personNames';
import type { User } from '@/core/types';
import { buttons } from './buttons';
import { createReport, hasContent, type Content } from './createReport';
import { isOther, muting } from './muting';
import { confirm, openReport, showMenu } from './showMenu';

interface OthersMenu extends Pick<Content, 'item' | 'list' | 'post'> {
  category?: string;
  user?: User | null;
  /** The author to report, if `user` only liked the content. */
  author?: User | null;
  /** Called with the server's response after hiding or muting. */
  callback?: ReplyCallback;
}

const nameOf = (user?: User | null) => getShortName(user ?? {}, 'this person');
const SETTINGS_NOTE = "Korvanta won't let them know you muted them.";

const hide = (report: FeedbackReport, callback?: ReplyCallback) =>
  confirm({
    title: 'Hide post?',
    message: 'You will no longer see this post in the feed',
    yes: 'Hide',
    onYes: () => muting.hidePost(report, callback),
  });

const mute = (report: FeedbackReport, callback?: ReplyCallback) =>
  confirm({
    title: `Mute ${nameOf(report.user)}?`,
    message: `You can unmute them from your profile settings. ${SETTINGS_NOTE}`,
    yes: 'Mute',
    onYes: () => muting.muteUser(report, callback),
  });

function muteCategory(report: FeedbackReport, callback?: ReplyCallback) {
  const category = report.reportedCategory === 'Misc' ? 'Other' : report.reportedCategory;
  confirm({
    title: `Mute ${category} posts from ${nameOf(report.user)}?`,
    message: `You can unmute this category from them in your profile settings. ${SETTINGS_NOTE}`,
    yes: 'Mute',
    onYes: () => muting.muteCategoryForUser(report, callback),
  });
}

export function showFeedbackOptions({ category, user, author = user, list, item, post, callback }: OthersMenu) {
  const reportOn = (person?: User | null) => createReport(category, person, list, item, null, null, post);
  const report = reportOn(user);
  if (!report || !hasContent({ list, item, post })) return;
  const canHide = !!(report.reportedItem || report.reportedList);
  const canMute = isOther(report.reportedUser);
  // Users can't report their own content, which appears here if a friend has liked it.
  const canReport = author === user || isOther(author?._id);
  const possible = [canHide, canMute, canMute, canReport, true];
  const actions = [hide, mute, muteCategory, () => openReport(reportOn(author))];

  const rows = buttons
    .getFeedButtons(nameOf(user), category)
    .map((title, index) => ({ title, act: actions[index] }))
    .filter((_, index) => possible[index]);
  showMenu(
    rows.map(({ title }) => title),
    (_, index) => rows[index]?.act?.(report, callback),
  );
}
