import type {CartAddress} from './records';

/** The house alone: which flat it was is nobody else's business. */
export const withoutDoor = (address: CartAddress): CartAddress => ({
  ...address,
  entrance: null,
  floor: null,
  apartment: null,
  comments: null,
  doorPhone: null,
});
