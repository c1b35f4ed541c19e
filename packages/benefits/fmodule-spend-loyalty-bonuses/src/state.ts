import type {Limits} from './server';

export type StateType =
  | 'LOADING'
  | 'READY_TO_APPLY'
  /** A request is changing the order. */
  | 'APPLYING'
  | 'ERROR'
  /** The bonus programme is switched off. */
  | 'DISABLED'
  /** No bonuses can be spent on this order, or with this payment method. */
  | 'UNAVAILABLE'
  | 'IS_NOT_LOYALTY_MEMBER';

export type Data = {
  readonly currentBalance: number | null;
  /** The bonuses that pay for the order now, for both its products and its delivery. */
  readonly appliedBonuses: number | null;
  /** The last amount that the customer has chosen. */
  readonly bonusesToSpend: number;
  readonly limits?: Limits | undefined;
  /** Everything that the limits depend on, as it was at the last request. */
  readonly requestedConditions?: string | undefined;
  readonly hasFailed?: boolean | undefined;
  /** Why no bonuses can be spent, as a text for the customer. */
  readonly refusalText?: string | undefined;
  /** An incident of the programme that doesn't prevent spending bonuses: a short text, and a longer one. */
  readonly incidentTexts?: {readonly text: string; readonly tooltip?: string | undefined} | undefined;
  readonly hasBonusesButtonViewEventBeenTracked: boolean;
};

export type State = {readonly type: StateType; readonly data: Data};

export const initialState: State = {
  type: 'LOADING',
  data: {
    currentBalance: null,
    appliedBonuses: null,
    bonusesToSpend: 0,
    hasBonusesButtonViewEventBeenTracked: false,
  },
};

/** Returns the maximum amount. It is a whole number, and never more than the balance. */
export const getMaxAmount = ({limits, currentBalance}: Data): number =>
  Math.max(0, Math.floor(Math.min(limits?.maxAmount ?? 0, currentBalance ?? 0)));

export type ButtonType = 'none' | 'skeleton' | 'incident' | 'failed' | 'join' | 'button';

/** Returns what the checkout's row shows. */
export const getButtonType = ({type, data}: State): ButtonType => {
  switch (type) {
    case 'LOADING':
      return 'skeleton';
    case 'READY_TO_APPLY':
    case 'APPLYING':
      // If the order can't take bonuses, the row is hidden.
      return data.limits && data.limits.maxAmount >= 1 ? 'button' : 'none';
    case 'ERROR':
      return 'failed';
    case 'UNAVAILABLE':
      return data.refusalText ? 'incident' : 'none';
    case 'IS_NOT_LOYALTY_MEMBER':
      return 'join';
    default:
      return 'none';
  }
};
