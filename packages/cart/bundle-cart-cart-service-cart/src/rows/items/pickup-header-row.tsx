import {memo} from 'react';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';
import {PickupSectionHeader} from '../sections/pickup-section-header';
import {WithPickupSectionItemStyles} from './pickup-section-styles';

/** The top of the grey card. Only the header about alcohol has an info button. */
export const PickupHeaderRow = memo(({node, controls}: RowProps<ENodeTypes.PICKUP_SECTION_HEADER>) => (
  <WithPickupSectionItemStyles isPickupItem hasTopBorderRadius>
    <PickupSectionHeader {...node.data} onInfoPress={() => controls.openSaleInfo('adult')} />
  </WithPickupSectionItemStyles>
));
