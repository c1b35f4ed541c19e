import type {Rate, RateKey} from './combined/state';
import type {ReviewableShipment} from './server';

const NO_RATE: Rate = {score: null, comment: '', issues: []};

/** Returns the previous rating of one part of the shipment. */
export const getPreviousPartRating = ({review}: ReviewableShipment, key: RateKey): Rate => {
  const said = review?.[key];
  if (!said) return NO_RATE;
  const issues = said.issueIds.map(id => ({id, rate: said.rate}));
  return {score: said.rate, comment: said.comment ?? '', issues};
};
