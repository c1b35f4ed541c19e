export {
  FEEDBACK_DELAY,
  FEEDBACK_DELAY_ID,
  HIGH_DEMAND_RECS_BLOCK_ID,
  NEW_RECS_BLOCK_ID,
  PREVIOUS_RECS_BLOCK_ID,
  recBlocksConfig,
} from './src/constants';
export {definitionId, HOME_SCREEN} from './src/ids';
export {getChosenStore, getShippingMethodKind, getStore} from './src/store';
