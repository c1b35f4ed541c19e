import {toNotNanNumberOrZero} from '@lmco/core-utils';
import {EScreens} from '@lmco/smodule-navigation';
import {useNavigation} from '@lmco/smodule-navigation/views';
import {ENextDeliveryKind} from '@lmco/smodule-stores';
import {useOnceRefocus} from '@lmco/utils-views/views';
import type {ProductScreenParams} from '../params';

type ProductToOpen = Pick<
  ProductScreenParams,
  'analyticsParams' | 'index' | 'orderRetailer' | 'shipmentNumber'
> & {
  readonly productId: number | string;
  /** Don't correct the spelling: it is part of the interface. */
  readonly shippingMethodKing?: string | undefined;
};

/** For cards that know only the id of a product. */
export const useNavigateToProductScreen = ({productId, shippingMethodKing, ...opened}: ProductToOpen) => {
  const navigation = useNavigation();
  return useOnceRefocus(() =>
    navigation.navigate({
      name: EScreens.PRODUCT_STACK,
      params: {
        screen: EScreens.PRODUCT_SCREEN,
        params: {
          ...opened,
          productId: toNotNanNumberOrZero(productId),
          isSpgProductStack: shippingMethodKing === ENextDeliveryKind.SPG,
        },
      },
    }),
  );
};

type DishToOpen = Pick<ProductScreenParams, 'analyticsParams'> & {
  readonly productId: number | string;
  readonly storeId?: number | string | null;
  readonly retailerId: number | string;
  readonly retailerSku: string;
};

/** The same for restaurant dishes. */
export const useNavigateToRTEProductScreen = ({productId, storeId, ...opened}: DishToOpen) => {
  const navigation = useNavigation();
  return useOnceRefocus(() => {
    if (storeId)
      navigation.push('RESTAURANT_PRODUCTS_DETAILS', {
        ...opened,
        storeId,
        productId: toNotNanNumberOrZero(productId),
      });
  });
};
