import {IconNames} from '@lmco/dsgn-sstm';
import {ButtonRound, motion} from '@lmco/dsgn-sstm/views';
import {useCartPacks} from '@lmco/smodule-product-operations/views';
import type {Product} from '@lmco/smodule-products';
import {memo} from 'react';
import {t} from '../texts';

const AppearingView = motion.makeAppearingView({opacity: 0}, 160);

type Props = {
  readonly product: Product;
  readonly onPress: () => void;
};

/** Opens the cart. Shown next to the heart once the product is in the cart. */
export const CartLink = memo(({product, onPress}: Props) =>
  useCartPacks(product) > 0 ? (
    <AppearingView>
      <ButtonRound
        icon={IconNames.deliverySoftBag24}
        onPress={onPress}
        accessibilityLabel={t('accessibility.openCart')}
        prefixTestID="OpenCart"
      />
    </AppearingView>
  ) : null,
);
