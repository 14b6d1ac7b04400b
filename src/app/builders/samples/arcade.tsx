import { ArcadeIcon } from '@/features/arcade/ArcadeIcon';
import { Row } from '../Row';
import type { Samples } from '../Section';

export const arcade: Samples = {
  ArcadeIcon: () => (
    <Row>
      <ArcadeIcon />
    </Row>
  ),
};
