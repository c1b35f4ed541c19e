import {DolyameInstallment} from '@lmco/smodule-dolyame-installment/views';
import {memo, useCallback} from 'react';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';
import {submit, useSubmitState} from '../submit/use-submit-state';

/** Instalments of the order. Its button opens the checkout whenever the button below can. */
export const Installments = memo(({node, controls, extraData}: RowProps<ENodeTypes.DOLYAME>) => {
  const {cartInstanceId} = extraData!;
  const {isTakingLong, isRefused} = useSubmitState(cartInstanceId);
  const order = useCallback(() => submit(cartInstanceId), [cartInstanceId]);
  return (
    <DolyameInstallment
      node={node}
      controls={controls}
      isOrderLoading={isTakingLong}
      isOrderRefused={isRefused}
      onNavigateToCheckout={order}
    />
  );
});
