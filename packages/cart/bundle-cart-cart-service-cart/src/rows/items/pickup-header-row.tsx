import {memo} from 'react';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';
import {PickupSectionHeader} from '../sections/pickup-section-header';
import {WithPickupSectionItemStyles} from './pickup-section-styles';

/** The upper end of the grey card. Only the one about alcohol has more to tell. */
export const PickupHeaderRow = memo(({node, controls}: RowProps<ENodeTypes.PICKUP_SECTION_HEADER>) => (
  <WithPickupSectionItemStyles isPickupItem hasTopBorderRadius>
    <PickupSectionHeader {...node.data} onInfoPress={() => controls.openSaleInfo('adult')} />
  </WithPickupSectionItemStyles>
));
