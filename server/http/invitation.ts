import type { ServerResponse } from 'node:http';
import type { Service } from '../Service';

/** The link that members copy, "/groupinvites/GROUP/byuser/HANDLE", leads to the group's page, with who has invited. */
export function answerInvitation({ world }: Pick<Service, 'world'>, response: ServerResponse, path: string) {
  const [, , name, , handle] = path.split('/');
  const club = world.clubs.first(({ shareName }) => shareName === name);
  const inviter = world.users.first((user) => user.handle === handle);
  const place = club ? `/club/all/${club._id}${inviter ? `/${inviter._id}` : ''}` : '/';
  response.writeHead(302, { location: place, 'cache-control': 'no-store' }).end();
}
