import type { ServerResponse } from 'node:http';
import { backToApp } from '../pages/pages';
import type { Service } from '../Service';

/**
 * Redirects invitation links, "/groupinvites/GROUP/byuser/HANDLE", to the group's page. For private groups, the new URL
 * contains the secret group name, without which the invitation isn't valid. If the phone app has opened the link in the
 * browser, returns to the app, because the user may not be signed in here.
 */
export function answerInvitation(
  { world }: Pick<Service, 'world'>,
  response: ServerResponse,
  path: string,
  isFromApp: boolean,
) {
  const [, , name, , handle = ''] = path.split('/');
  const club = name ? world.clubs.first(({ shareName }) => shareName === name) : undefined;
  const inviter = world.usersByHandle.get(handle.toLowerCase())[0];
  // For unknown groups, the app shows an error.
  const parts = [club?._id ?? 'unknown', inviter?._id, club?.isPrivate && name].filter(Boolean);
  const page = `club/all/${parts.join('/')}`;
  const headers = { 'cache-control': 'no-store' };
  if (isFromApp)
    response
      .writeHead(200, { ...headers, 'content-type': 'text/html; charset=utf-8' })
      .end(backToApp(`korvanta://${page}`));
  else response.writeHead(302, { ...headers, location: `/${page}` }).end();
}
