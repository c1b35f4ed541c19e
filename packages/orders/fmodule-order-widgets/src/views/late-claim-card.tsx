import {keepTrying} from '@lmco/core-utils';
import type {ActiveClaimCardProps} from '@lmco/fmodule-daas-active-claims';
import {lazy, Suspense} from 'react';
import {SkeletonActiveOrderWidget} from './orders-room';

const Card = lazy(async () => ({
  default: (await keepTrying(() => import('@lmco/fmodule-daas-active-claims/views'))).ActiveClaimCard,
}));

/** Few customers send parcels: the code comes with the first card. */
export const LateClaimCard = (props: ActiveClaimCardProps) => (
  <Suspense fallback={<SkeletonActiveOrderWidget />}>
    <Card {...props} />
  </Suspense>
);
