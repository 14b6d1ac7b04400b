import { useRef } from 'react';
import { View } from 'react-native';
import type { Club } from '@/core/types';
import type { ScreenProps } from '@/nav/params';
import { DefaultColors } from '@/ui/theme/palettes';
import { keepGroupCard } from '../cardPicture';
import { GroupPreviewShareCard } from '../components/GroupPreviewShareCard';
import type { IsWanted } from '../useOneShare';
import { ShareTray } from './ShareTray';

const GRADIENTS: Record<string, string> = DefaultColors.CLUB_GRADIENTS;

export function GroupTray({
  club,
  ...screen
}: Pick<ScreenProps<'CoreActionShareTray'>, 'navigation' | 'route'> & { club: Club }) {
  const origin = screen.route.params?.origin;
  const card = useRef<View>(null);
  const uploaded = useRef<string | null>(null);
  const shared = { club, origin };
  const prepare = async (isWanted: IsWanted) => {
    uploaded.current = await keepGroupCard(card.current, club, uploaded.current);
    return isWanted() ? shared : null;
  };
  return (
    <ShareTray {...screen} word="Invite" shared={shared} prepare={prepare}>
      <View ref={card} collapsable={false}>
        <GroupPreviewShareCard
          club={club}
          text={club.name}
          gradient={GRADIENTS[club.gradientName ?? ''] ?? GRADIENTS.orange}
          borderRadius={16}
        />
      </View>
    </ShareTray>
  );
}
