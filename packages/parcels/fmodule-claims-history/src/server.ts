import {endpoint, withQuery} from '@lmco/smodule-http';
import {ZodClaimsResponse} from '@lmco/utils-claims';

export const ClaimsHttpSchema = {key: 'ParcelClaims', shape: ZodClaimsResponse};

export const claimsPath = (pageSize: number, pageToken?: string) =>
  withQuery(endpoint`daas/claims`, {pageSize, pageToken});
