import {useSpawnedModule} from '@lmco/core-runtime/views';
import {Badge} from '@lmco/dsgn-sstm/views';
import type {BadgeMsg} from '../badge/messages';
import type {BadgeState} from '../badge/state';
import {selectorBadge} from '../badge/state';

/** How many promo codes there are; nothing where there are none, or nobody knows. Its owner ends the counter. */
export const PromoCodesCountBadge = ({instanceID}: {readonly instanceID: string}) => {
  const [count] = useSpawnedModule<BadgeState, BadgeMsg, number | null>(instanceID, selectorBadge);
  return count ? <Badge content={count} size="l" type="secondary" prefixTestID="PromoCodesCount" /> : null;
};
