import { Glyph } from '@/ui/icons/Glyph';
import { useTheme } from '@/ui/theme/useTheme';

export function FieldMark({ isRight }: { isRight: boolean }) {
  const { GO_GREEN, RED } = useTheme().Theme.Colors;
  return <Glyph name={isRight ? 'checkCircle' : 'error'} size={20} color={isRight ? GO_GREEN : RED} />;
}
