import { copyText } from '@/nav/copyText';
import { textOf } from './request';
import { ENDED, routine, triggerGroupShareImageGeneration } from './routine';

/** Copies the link or, for a group, the whole invitation. Posts in a public group have their own links. */
export const copyLinkToClipboard = routine(async (request) => {
  const { club, ask, list, item } = request;
  const group = ask || list || item ? undefined : club;
  const { simpleMessage = '', shareUrl = '' } = await textOf(request);
  const isCopied = await copyText(group ? `${simpleMessage}\n${shareUrl}` : shareUrl, 'Your link can now be pasted');
  if (group) triggerGroupShareImageGeneration({ club: group });
  if (!isCopied) throw ENDED;
});
