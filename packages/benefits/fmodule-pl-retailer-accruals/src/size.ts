import type {State} from './ids';

const PADDING = 16;
const TEXT_HEIGHT_WITH_CARD = 24;
const TEXT_HEIGHT_WITHOUT_CARD = 44;

/** Whether the row is visible. It is hidden if the purchase brings no points. */
export const hasAccruals = ({type, accruals}: State): boolean =>
  type === 'LOADING' || (type === 'LOADED' && (accruals?.bonusesBlock.amount ?? 0) > 0);

export const getAccrualsSize = (state: State) => {
  if (!hasAccruals(state)) return undefined;
  const letters = state.hasCard ? TEXT_HEIGHT_WITH_CARD : TEXT_HEIGHT_WITHOUT_CARD;
  return {size: letters + 2 * PADDING, letters, text: undefined};
};
