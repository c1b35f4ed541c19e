import type {Limits} from './server';

export type StateType =
  | 'LOADING'
  | 'READY_TO_APPLY'
  /** The order is being changed. */
  | 'APPLYING'
  | 'ERROR'
  /** The programme is switched off. */
  | 'DISABLED'
  /** Nothing can be spent on this order, or with this way to pay. */
  | 'UNAVAILABLE'
  | 'IS_NOT_LOYALTY_MEMBER';

export type Data = {
  readonly currentBalance: number | null;
  /** What pays for the order now: of its goods and of its delivery. */
  readonly appliedBonuses: number | null;
  /** What the customer has chosen last. */
  readonly bonusesToSpend: number;
  readonly limits?: Limits | undefined;
  /** All that the limits depend on, as it was when they were asked for. */
  readonly askedFor?: string | undefined;
  readonly hasFailed?: boolean | undefined;
  /** Why nothing can be spent, in words for the customer. */
  readonly refusal?: string | undefined;
  /** Something is wrong at the programme, and bonuses can be spent all the same: a few words, and more of them. */
  readonly notice?: {readonly text: string; readonly tooltip?: string | undefined} | undefined;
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

/** Whole bonuses, and never more than there are. */
export const getMost = ({limits, currentBalance}: Data): number =>
  Math.max(0, Math.floor(Math.min(limits?.maxAmount ?? 0, currentBalance ?? 0)));

export type ButtonLook = 'none' | 'skeleton' | 'incident' | 'failed' | 'join' | 'button';

/** What the checkout's row shows. */
export const getButtonLook = ({type, data}: State): ButtonLook => {
  switch (type) {
    case 'LOADING':
      return 'skeleton';
    case 'READY_TO_APPLY':
    case 'APPLYING':
      // An order that takes none needs no word about it.
      return data.limits && data.limits.maxAmount >= 1 ? 'button' : 'none';
    case 'ERROR':
      return 'failed';
    case 'UNAVAILABLE':
      return data.refusal ? 'incident' : 'none';
    case 'IS_NOT_LOYALTY_MEMBER':
      return 'join';
    default:
      return 'none';
  }
};
