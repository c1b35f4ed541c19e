import {Spacer} from '@lmco/dsgn-sstm/views';
import {OlvaLoyaltyLadder} from '@lmco/fmodule-cashback-ladder/views';
import {OlvaPrimeSaleBanner} from '@lmco/fmodule-olva-prime-sale-banner/views';
import {PLRetailerAccrualsBanner} from '@lmco/fmodule-pl-retailer-accruals/views';
import {RecsRow, RecsSkeletonRow} from '@lmco/fmodule-recommendations/views';
import {AdditionalOrderButton} from '@lmco/smodule-cart-additional-orders/views';
import {PickupPointBanner} from '@lmco/smodule-pickup-points/views';
import type {ComponentType} from 'react';
import {ENodeTypes} from '../nodes/node';
import {GiftRow} from './gift/gift-row';
import {SmallShipmentHeaderRedesign} from './header/small-shipment-header';
import {HorizontalCartProductItem} from './items/item-row';
import {PickupHeaderRow} from './items/pickup-header-row';
import type {RowProps} from './row';
import {CartAdsShelf} from './sections/ads-shelf';
import {CanNotCheckoutInfoBanner} from './sections/can-not-checkout-banner';
import {CartShippingSwitcher} from './sections/cart-shipping-switcher';
import {CutlerySwitcherNode} from './sections/cutlery-switcher';
import {GoToRetailer} from './sections/go-to-retailer';
import {Installments} from './sections/installments';
import {OrderShippingSwitcher} from './sections/order-shipping-switcher';
import {PaymentNotification} from './sections/payment-notification';
import {PickupNotification} from './sections/pickup-notification';
import {RecsHeader} from './sections/recs-header';
import {TestNode} from './sections/test-node';
import {Title} from './sections/title';
import {Totals} from './sections/totals';

type RowViews = {readonly [Type in ENodeTypes]?: ComponentType<RowProps<Type>>};

/** The component for each type of row. */
export const rowViews: RowViews = {
  [ENodeTypes.SMALL_CART_ITEM]: HorizontalCartProductItem,
  [ENodeTypes.GIFT_ITEM]: GiftRow,
  [ENodeTypes.SMALL_SHIPMENT_HEADER_REDESIGN]: SmallShipmentHeaderRedesign,
  [ENodeTypes.SHIPPING_SWITCHER]: OrderShippingSwitcher,
  [ENodeTypes.CART_SHIPPING_SWITCHER]: CartShippingSwitcher,
  [ENodeTypes.PICKUP_SECTION_HEADER]: PickupHeaderRow,
  [ENodeTypes.PICKUP_NOTIFICATION]: PickupNotification,
  [ENodeTypes.PICKUP_POINT_BANNER]: PickupPointBanner,
  [ENodeTypes.PAYMENT_NOTIFICATION]: PaymentNotification,
  [ENodeTypes.CUTLERY_NOTIFICATION]: CutlerySwitcherNode,
  [ENodeTypes.ADDITIONAL_ORDER_BUTTON]: AdditionalOrderButton,
  [ENodeTypes.TOTALS]: Totals,
  [ENodeTypes.DOLYAME]: Installments,
  [ENodeTypes.OLVA_LOYALTY_LADDER]: ({node}) => <OlvaLoyaltyLadder {...node.data} />,
  [ENodeTypes.OLVAPRIME_SALE_BANNER]: ({node}) => <OlvaPrimeSaleBanner {...node.data} />,
  [ENodeTypes.PL_RETAILER_ACCRUALS_BANNER]: ({node}) => <PLRetailerAccrualsBanner {...node.data} />,
  [ENodeTypes.SPACER]: Spacer,
  [ENodeTypes.RECS_HEADER]: RecsHeader,
  [ENodeTypes.RECS_ROW]: RecsRow,
  [ENodeTypes.RECS_SKELETON_ROW]: RecsSkeletonRow,
  [ENodeTypes.ADS_SHELF]: CartAdsShelf,
  [ENodeTypes.GO_TO_RETAILER]: GoToRetailer,
  [ENodeTypes.TITLE_NODE]: Title,
  [ENodeTypes.TEST_NODE]: TestNode,
  [ENodeTypes.CAN_NOT_CHECKOUT_INFO_BANNER]: CanNotCheckoutInfoBanner,
};
