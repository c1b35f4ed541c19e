import {PriceButton as KitPriceButton, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

const BUTTON_HEIGHT = 56;

const PriceButtonSkeleton = () => (
  <View>
    <Skeleton padding={0} borderRadius={BUTTON_HEIGHT / 2}>
      <Rectangle width="100%" height={BUTTON_HEIGHT} radius={BUTTON_HEIGHT / 2} />
    </Skeleton>
  </View>
);

type Props = {
  readonly isLoading: boolean;
  readonly title: string;
  /** `undefined` if it isn't known. */
  readonly price: number | undefined;
  readonly isDisabled?: boolean;
  readonly onPress: () => void;
  readonly prefixTestID?: string;
};

/** The next step of a combo's card, with the price. A skeleton keeps its place while the dishes load. */
export const PriceButton = memo(({isLoading, price, ...button}: Props) =>
  isLoading ? (
    <PriceButtonSkeleton />
  ) : (
    <KitPriceButton {...button} price={price} showPrice={price !== undefined} />
  ),
);
