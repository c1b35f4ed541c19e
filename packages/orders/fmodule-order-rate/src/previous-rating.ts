import type {Rate, RateKey} from './combined/state';
import type {ReviewableShipment} from './server';

const NO_RATE: Rate = {score: null, comment: '', issues: []};

/** Returns the previous rating of one part of the shipment. */
export const getPreviousPartRating = ({review}: ReviewableShipment, key: RateKey): Rate => {
  const previousReview = review?.[key];
  if (!previousReview) return NO_RATE;
  const issues = previousReview.issueIds.map(id => ({id, rate: previousReview.rate}));
  return {score: previousReview.rate, comment: previousReview.comment ?? '', issues};
};
