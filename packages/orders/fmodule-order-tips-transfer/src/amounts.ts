import type {TipsSettings} from '@lmco/fmodule-order-tips';

/** Kopecks in a rouble. */
export const WITH_COINS = 100;

export const toCoins = (roubles: number): number => Math.round(roubles * WITH_COINS);

/** Returns the fee for a tip in roubles. It is rounded up to whole kopecks, and never below the minimum. */
export const getFee = (
  amount: number,
  {feeRate, minFee}: Pick<TipsSettings, 'feeRate' | 'minFee'>,
): number => {
  if (amount <= 0) return 0;
  // A rate such as 0.07 has no exact binary value. Without `toFixed`, some amounts would cost a kopeck more.
  const coins = Math.ceil(Number((toCoins(amount) * feeRate).toFixed(6)));
  return Math.max(minFee, coins / WITH_COINS);
};

export const getDefaultAmount = ({amountOptions, defaultAmount}: TipsSettings): number =>
  amountOptions.find(option => option.default)?.amount ?? defaultAmount;

export const isAmountPossible = (amount: number, {minAmount, maxAmount}: TipsSettings): boolean =>
  amount >= minAmount && amount <= maxAmount;

/** Amounts by partner, because each partner has their own. */
export type Amounts = Readonly<Record<string, number>>;

/** Stores the amount that was chosen for a partner. */
export const makeAmountUpdater =
  (amount: number) =>
  (amounts: Amounts, partnerUuid: string): Amounts => ({...amounts, [partnerUuid]: amount});
