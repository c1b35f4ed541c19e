import type {StateProvider} from '@lmco/core-runtime';
import {selectInstallmentToolFromStateProvider} from '@lmco/fmodule-new-sorted-payment-tools';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {getFirstCurrentShipment} from '@lmco/smodule-current-order';
import type {InstallmentModel} from '@lmco/smodule-dolyame-installment';
import {checkoutSelectors} from '@lmco/smodule-dolyame-installment';

/** Selects the offer to pay in instalments. It is only visible if a payment tool supports them. */
export const installmentBlockSelector = (
  model: InstallmentModel | undefined,
  provider: StateProvider,
  order: CurrentOrder | undefined,
  selectTool: (
    provider: StateProvider,
  ) => {readonly type: string} | null | undefined = selectInstallmentToolFromStateProvider,
) => {
  const shipment = getFirstCurrentShipment(order);
  const installmentBlockState = checkoutSelectors.getInstallmentBlock(
    model,
    shipment?.number ?? '',
    shipment?.total ?? 0,
    shipment?.retailer.id,
  );
  const tool = selectTool(provider);
  return {
    isVisible: installmentBlockState.isVisible && Boolean(tool),
    installmentBlockState,
    installmentPaymentToolType: tool?.type,
  };
};
