/** The state of the block for spending bonuses, as far as it concerns the payment. */
export type BonusSpendingState = {
  readonly type: string;
  readonly data: {
    readonly isBonusSpendingRulesFromLimitsEnabled?: boolean | undefined;
    readonly appliedBonuses?: number | null | undefined;
    readonly currentBalance?: number | null | undefined;
    readonly limits?: {readonly maxAmount: number} | null | undefined;
  };
};

export const selectFeatureFlags = ({data: {isBonusSpendingRulesFromLimitsEnabled}}: BonusSpendingState) => ({
  isBonusSpendingRulesFromLimitsEnabled,
});

const SPENDING_STATES: readonly string[] = ['READY_TO_APPLY', 'APPLYING'];

export const selectAnalyticsBonusesSpendingParams = ({type, data}: BonusSpendingState) => ({
  amount: data.appliedBonuses ?? 0,
  amountMax: SPENDING_STATES.includes(type) ? data.limits?.maxAmount : 0,
  amountTotal: data.currentBalance ?? 0,
  isActivated: Boolean(data.appliedBonuses),
});
