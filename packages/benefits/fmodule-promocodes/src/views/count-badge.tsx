import {useSpawnedModule} from '@lmco/core-runtime/views';
import {Badge} from '@lmco/dsgn-sstm/views';
import type {BadgeMsg} from '../badge/messages';
import type {BadgeState} from '../badge/state';
import {selectorBadge} from '../badge/state';

/**
 * The number of promo codes. Renders nothing if there are none or the number is unknown. The module that
 * started the counter must end it.
 */
export const PromoCodesCountBadge = ({instanceID}: {readonly instanceID: string}) => {
  const [count] = useSpawnedModule<BadgeState, BadgeMsg, number | null>(instanceID, selectorBadge);
  return count ? <Badge content={count} size="l" type="secondary" prefixTestID="PromoCodesCount" /> : null;
};
