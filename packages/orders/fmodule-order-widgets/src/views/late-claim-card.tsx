import {late} from '@lmco/core-runtime/views';
import {SkeletonActiveOrderWidget} from './orders-room';

/** Few customers send parcels: the code comes with the first card. */
export const LateClaimCard = late(
  async () => (await import('@lmco/fmodule-daas-active-claims/views')).ActiveClaimCard,
  () => <SkeletonActiveOrderWidget />,
);
