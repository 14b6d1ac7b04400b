import { Image, StyleSheet, Text } from 'react-native';
import type { GameId } from '@/features/arcade/Games';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { MarkdownSimple } from '@/ui/kit/MarkdownSimple';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchSquare } from '@/ui/kit/touchArea';
import { useTheme } from '@/ui/theme/useTheme';
import { looks } from './looks';

export function HowToPlayModal({ game, hideModal }: { game: GameId; hideModal: () => void }) {
  const { Colors, ShadowStyles, TextStyles } = useTheme().Theme;
  return (
    <Layer label="How to Play" ground="transparent" onClose={hideModal}>
      <ModalCard style={[styles.card, ShadowStyles.defaultShadow]}>
        <Text role="heading" style={[TextStyles.h3, TextStyles.semiBold, { color: Colors.ARCADE.TEXT[game] }]}>
          How to Play
        </Text>
        {looks[game].rules.map((rule) => (
          <MarkdownSimple
            key={rule}
            separator="*"
            separatorStyle="bold"
            styles={{ text: TextStyles.regular, bold: TextStyles.weightBold }}
            textColor={Colors.BLACK_90}
          >
            {rule}
          </MarkdownSimple>
        ))}
        <TouchableButton aria-label="Close" style={styles.close} onPress={hideModal}>
          <Image source={ZephrinImages.CloseIcon} alt="" tintColor={Colors.BLACK_90} style={styles.cross} />
        </TouchableButton>
      </ModalCard>
    </Layer>
  );
}

const styles = StyleSheet.create({
  card: { width: '80%', alignItems: 'stretch', padding: 24 },
  close: { ...touchSquare, position: 'absolute', top: 8, right: 8 },
  cross: { width: 16, height: 16 },
});
