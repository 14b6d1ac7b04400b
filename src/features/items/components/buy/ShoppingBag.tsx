import { Image, View } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Loader } from '@/ui/kit/Loader';

interface Props {
  size: number;
  color: string;
  isLoading: boolean;
}

export const ShoppingBag = ({ size, color, isLoading }: Props) => (
  <View style={{ width: size, height: size }}>
    {isLoading ? (
      <Loader size="small" color={color} />
    ) : (
      <Image
        source={ZephrinImages.ShoppingBagLogo}
        alt=""
        resizeMode="contain"
        tintColor={color}
        style={{ width: size, height: size }}
      />
    )}
  </View>
);
