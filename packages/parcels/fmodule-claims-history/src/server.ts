import * as z from '@lmco/core-schema';
import {endpoint, withQuery} from '@lmco/smodule-http';

/** How far a parcel is, as the service names it. */
export const ZodClaimStatus = z.enum([
  'new',
  'updated',
  'accepted',
  'declined',
  'expired',
  'confirmed',
  'routing',
  'performer_not_found',
  'performer_assigned',
  'arriving',
  'arrived',
  'pickuped',
  'shipping',
  'delivered',
  'shipped',
  'cancel_pending',
  'cancelled',
  'cancel_with_return',
  'return_shipping',
  'return_delivered',
  'return_completed',
]);
export type ClaimStatus = z.infer<typeof ZodClaimStatus>;

export const ZodHistoryClaim = z.object({
  id: z.string(),
  number: z.string(),
  status: ZodClaimStatus,
  statusChangedAt: z.string(),
});
export type HistoryClaim = z.infer<typeof ZodHistoryClaim>;

export const ZodClaimsResponse = z.object({
  data: z.array(ZodHistoryClaim),
  nextPageToken: z.nullish(z.string()),
});
export type ClaimsPage = z.infer<typeof ZodClaimsResponse>;

export const ClaimsHttpSchema = {key: 'ParcelClaims', shape: ZodClaimsResponse};

export const claimsPath = (pageSize: number, pageToken?: string) =>
  withQuery(endpoint`daas/claims`, {pageSize, pageToken});
