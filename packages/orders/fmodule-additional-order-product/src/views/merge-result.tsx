import {additionalOrder, additionalOrderMsgs} from '@lmco/smodule-additional-order';
import {useMergeErrorModalState, useMergerData} from '@lmco/smodule-additional-order/views';
import {t} from '../texts';
import {AdditionalOrderModalError} from './error-card';
import {AdditionalOrderModalSuccess} from './success-card';

export {t} from '../texts';

const close = () => additionalOrder.dispatch(additionalOrderMsgs.closeModal());
const openOrder = () => additionalOrder.dispatch(additionalOrderMsgs.navigateToOrderDetails());

/** Shown when the products in the cart couldn't be added to the order. */
export const ModalErrorMergeCart = () => {
  const {image, description} = useMergeErrorModalState();
  return (
    <AdditionalOrderModalError
      image={image}
      title={description ? t('merge.errorTitle') : t('unanswered.title')}
      description={description || t('merge.unanswered')}
      onPressCancelLink={close}
      buttons={[
        {
          key: 'primaryButton',
          type: 'default',
          size: 'xl',
          title: {text: t('merge.clear'), style: 'semibold'},
          prefixTestID: 'AdditionalOrderModalErrorPrimaryButton',
          onPress: close,
        },
      ]}
    />
  );
};

/** Shown when the products in the cart were added to the order. */
export const ModalSuccessMergeCard = () => {
  const {success} = useMergerData();
  return (
    <AdditionalOrderModalSuccess
      price={success?.total ?? 0}
      title={t('merge.successTitleCart')}
      onClose={close}
      onPressLink={openOrder}
    />
  );
};
