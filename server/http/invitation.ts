import type { ServerResponse } from 'node:http';
import type { Service } from '../Service';

/**
 * Redirects invitation links, "/groupinvites/GROUP/byuser/HANDLE", to the group's page. For private groups, the new URL
 * contains the secret group name, without which the invitation isn't valid.
 */
export function answerInvitation({ world }: Pick<Service, 'world'>, response: ServerResponse, path: string) {
  const [, , name, , handle = ''] = path.split('/');
  const club = name ? world.clubs.first(({ shareName }) => shareName === name) : undefined;
  const inviter = world.usersByHandle.get(handle.toLowerCase())[0];
  // For unknown groups, the app shows an error.
  const parts = [club?._id ?? 'unknown', inviter?._id, club?.isPrivate && name].filter(Boolean);
  response.writeHead(302, { location: `/club/all/${parts.join('/')}`, 'cache-control': 'no-store' }).end();
}
