import { copyText } from '@/nav/copyText';
import { textOf } from './request';
import { ENDED, routine, triggerGroupShareImageGeneration } from './routine';

/** Copies the link or, for a group, the whole invitation. */
export const copyLinkToClipboard = routine(async ({ club, ...rest }) => {
  const { simpleMessage = '', shareUrl = '' } = await textOf(club ? { club } : rest);
  const isCopied = await copyText(club ? `${simpleMessage}\n${shareUrl}` : shareUrl, 'Your link can now be pasted');
  if (club) triggerGroupShareImageGeneration({ club });
  if (!isCopied) throw ENDED;
});
