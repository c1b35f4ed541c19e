import {AdsShelfCarousel} from '@lmco/fmodule-ads/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';

export const CartAdsShelf = memo(({node, testID}: RowProps<ENodeTypes.ADS_SHELF>) => (
  <AdsShelfCarousel
    instanceID={node.data.instanceId}
    hasReservedSpace
    testID={combineTestID(testID, 'AdsShelf')}
  />
));
