import type {TipsSettings} from '@lmco/fmodule-order-tips';

/** Kopecks in a rouble. */
export const WITH_COINS = 100;

export const toCoins = (roubles: number): number => Math.round(roubles * WITH_COINS);

/** What the transfer costs on top of the tip, in roubles: whole kopecks, rounded up, and never less than the smallest. */
export const getFee = (
  amount: number,
  {feeRate, minFee}: Pick<TipsSettings, 'feeRate' | 'minFee'>,
): number => {
  if (amount <= 0) return 0;
  // A share such as 0.07 isn't exact: without the cut, some sums would cost a kopeck more.
  const coins = Math.ceil(Number((toCoins(amount) * feeRate).toFixed(6)));
  return Math.max(minFee, coins / WITH_COINS);
};

export const getDefaultAmount = ({amountOptions, defaultAmount}: TipsSettings): number =>
  amountOptions.find(option => option.default)?.amount ?? defaultAmount;

export const isAmountPossible = (amount: number, {minAmount, maxAmount}: TipsSettings): boolean =>
  amount >= minAmount && amount <= maxAmount;

/** By partner: each has sums of their own. */
export type Amounts = Readonly<Record<string, number>>;

/** Keeps the sum that was chosen for a partner. */
export const makeAmountUpdater =
  (amount: number) =>
  (amounts: Amounts, partnerUuid: string): Amounts => ({...amounts, [partnerUuid]: amount});
