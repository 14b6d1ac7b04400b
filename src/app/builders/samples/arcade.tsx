/*
 * Shows the arcade icon and three share cards for the possible endings: guessed at the first
 * attempt, guessed at the third, and not guessed, where `attempts` is left out.
 */
import { ArcadeIcon } from '@/features/arcade/ArcadeIcon';
import { ArcadePreviewShareCard } from '@/features/sharing/components/ArcadePreviewShareCard';
import { Row } from '../Row';
import type { Samples } from '../Section';

export const arcade: Samples = {
  ArcadeIcon: () => (
    <Row>
      <ArcadeIcon />
    </Row>
  ),
  'ArcadePreviewShareCard: guessed at once, later, and not at all': () => (
    <>
      <ArcadePreviewShareCard game="cinequip" gameData={{ title: 'The Godfather', success: true, attempts: 1 }} />
      <ArcadePreviewShareCard game="pagequip" gameData={{ title: 'Dune', success: true, attempts: 3 }} />
      <ArcadePreviewShareCard game="streamquip" gameData={{ title: 'The Crown', success: false }} />
    </>
  ),
};
