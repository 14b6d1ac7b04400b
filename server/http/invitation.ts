import type { ServerResponse } from 'node:http';
import type { Service } from '../Service';

/**
 * The link that members copy, "/groupinvites/GROUP/byuser/HANDLE", leads to the group's page, with who has invited. Into a
 * private group the app gets the secret name too, since whoever knows only its id and a member isn't invited.
 */
export function answerInvitation({ world }: Pick<Service, 'world'>, response: ServerResponse, path: string) {
  const [, , name, , handle] = path.split('/');
  const club = name ? world.clubs.first(({ shareName }) => shareName === name) : undefined;
  const inviter = world.users.first((user) => user.handle === handle);
  const parts = [club?._id, inviter?._id, club?.isPrivate && name].filter(Boolean);
  // The app says so when there is no such group.
  const place = `/club/all/${club ? parts.join('/') : 'unknown'}`;
  response.writeHead(302, { location: place, 'cache-control': 'no-store' }).end();
}
