import {toNumberOrZero} from '@lmco/core-utils';
import {EAgeConfirmationCanceledSource, EAgeConfirmationCanceledType} from '@lmco/smodule-analytics';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {deprecatedSnackbarApi} from '@lmco/smodule-snackbar';
import type {Requirements} from '../targets';

export type RetailerInformation = {
  readonly getCurrentRetailerId: () => Promise<number>;
  readonly getRetailerName: (retailerId: number) => Promise<string | undefined>;
};

export type TranslateLinkText = (key: string, variables: Readonly<Record<string, string>>) => string;

/** Tells the customer that the link leads to another retailer than the chosen one. */
export const showNotificationStoreChanged = async (
  {getCurrentRetailerId, getRetailerName}: RetailerInformation,
  translate: TranslateLinkText,
  retailerId: string | number,
): Promise<void> => {
  try {
    const newRetailerId = toNumberOrZero(retailerId);
    if ((await getCurrentRetailerId()) === newRetailerId) return;
    const retailer = (await getRetailerName(newRetailerId)) ?? '';
    deprecatedSnackbarApi.showSnackbar({text: translate('deepLinks.retailerChanged', {retailer})});
  } catch (error) {
    ErrorMonitor.captureException(error);
  }
};

/** What is about to be shown. The rules of the store decide whether it is only for adults. */
export type AgeCheck = {
  readonly entityToCheck: 'STORE' | 'CATEGORY' | 'PRODUCT';
  readonly storeId: number;
  readonly productId?: string;
  readonly productSku?: string;
  readonly requirements?: Requirements;
};

export type AgeGate = {
  readonly isAgeConfirmed: () => boolean;
  /**
   * Calls `onConfirmed` at once if nothing is restricted, otherwise when the customer has confirmed their
   * age.
   */
  readonly checkOrOpenAdultDialogZerp2: (
    check: AgeCheck & {
      readonly type: 'show';
      readonly analyticParams: {
        readonly productSku: readonly string[];
        readonly source: string;
        readonly type: string;
      };
    },
    onConfirmed: () => void,
  ) => void;
};

export const checkOrOpenAdultDialog = (gate: AgeGate, check: AgeCheck, onConfirmed: () => void): void => {
  if (gate.isAgeConfirmed()) {
    onConfirmed();
    return;
  }
  const analyticParams = {
    productSku: check.productSku ? [check.productSku] : [],
    source: EAgeConfirmationCanceledSource.Null,
    type: EAgeConfirmationCanceledType.Show,
  };
  gate.checkOrOpenAdultDialogZerp2({type: 'show', analyticParams, ...check}, onConfirmed);
};

/** Resolves when the customer may see the content. Without a confirmation it never resolves. */
export const waitForAgeCheck = (gate: AgeGate, check: AgeCheck): Promise<void> =>
  new Promise(resolve => checkOrOpenAdultDialog(gate, check, resolve));
