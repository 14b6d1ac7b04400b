import { copyText } from '../copyText';
import { textOf } from './request';
import { ENDED, routine, triggerGroupShareImageGeneration } from './routine';

/** Copies the link alone, or the whole invitation into a group. */
export const copyLinkToClipboard = routine(async ({ club, ...rest }) => {
  const { simpleMessage = '', shareUrl = '' } = await textOf(club ? { club } : rest);
  const isCopied = await copyText(club ? `${simpleMessage}\n${shareUrl}` : shareUrl, 'Your link can now be pasted');
  if (club) triggerGroupShareImageGeneration({ club });
  if (!isCopied) throw ENDED;
});
