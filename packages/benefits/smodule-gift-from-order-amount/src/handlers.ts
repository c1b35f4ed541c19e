import {regEffect} from '@lmco/core-runtime';
import {GiftFromOrderAmount} from './api';
import {effects} from './open-ordered-product';

regEffect(effects.openOrderedGift, ({data: {product, analyticParams}}) => {
  const {id, storeId, retailerId, retailerSku} = product;
  const {source, index} = analyticParams;
  void GiftFromOrderAmount.openGiftCard({
    offerId: id,
    storeId: String(storeId),
    retailerId: String(retailerId ?? ''),
    retailerSku,
    minCartPrice: 0,
    hasControls: false,
    analyticParams: {source, position: index, sourceScreenName: 'order'},
  });
});
