import type {CartAddress} from './records';

/** Removes the apartment, entrance and comments, because the next customer mustn't see them. */
export const withoutDoorDetails = (address: CartAddress): CartAddress => ({
  ...address,
  entrance: null,
  floor: null,
  apartment: null,
  comments: null,
  doorPhone: null,
});
