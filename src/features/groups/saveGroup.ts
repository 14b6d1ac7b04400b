import { GroupCreationService } from '@/api/GroupCreationService';
import type { Club, Failure } from '@/core/types';
import { clubs } from '@/records/tables';

/** Optimistically updates the user's own group. Resolves to the error, if any. */
export const saveGroup = (
  club: Club,
  fields: Partial<Pick<Club, 'name' | 'description' | 'backgroundImage' | 'gradientName' | 'disabledClubActivityFeed'>>,
) =>
  new Promise<Failure | null>((resolve) => {
    clubs.change<Club>(
      club,
      {
        show: fields,
        send: (done) =>
          void GroupCreationService.updateGroup(club._id, fields as object).then(
            (saved) => done(null, saved),
            ({ error }: { error: Failure }) => done(error),
          ),
        fromResponse: (saved) => saved,
        callerShowsError: true,
      },
      (error) => resolve(error ?? null),
    );
  });
