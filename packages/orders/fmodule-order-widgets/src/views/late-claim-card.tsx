import {lateComponent} from '@lmco/core-runtime/views';
import {SkeletonActiveOrderWidget} from './reserved-space';

/** Loaded with the first card, because few customers send parcels. */
export const LateClaimCard = lateComponent(
  async () => (await import('@lmco/fmodule-daas-active-claims/views')).ActiveClaimCard,
  () => <SkeletonActiveOrderWidget />,
);
