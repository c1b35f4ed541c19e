import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {ShownPromoCode} from '../state';
import {t} from '../texts';

type Props = {readonly state: ShownPromoCode; readonly dispatch: (msg: Msg) => void};

/**
 * The buttons of the promo code. At checkout it is applied at once; elsewhere it is kept for the next order.
 */
export const PromoCodeActions = ({state, dispatch}: Props) => {
  const {promotion, source, action, isBusy, copiedPromoCode, appliedPromoCode} = state;
  const common = {size: 'xl', isLoading: isBusy, isDisabled: isBusy, prefixTestID: 'PromoCodeInfo'} as const;
  if (source === 'checkout' || action.type === 'apply') {
    return appliedPromoCode === promotion.promocode ? (
      <ButtonDefault
        {...common}
        buttonStyle="secondary"
        title={t('actions.cancel')}
        onPress={() => dispatch(msgs.cancelPromoCode())}
      />
    ) : (
      <ButtonDefault
        {...common}
        title={t('actions.apply')}
        accessibilityLabel={t(isBusy ? 'accessibility.applying' : 'accessibility.apply')}
        onPress={() => dispatch(msgs.applyPromoCode())}
      />
    );
  }
  return copiedPromoCode === promotion.promocode ? (
    <ButtonDefault
      {...common}
      title={t('actions.goShopping')}
      onPress={() => dispatch(msgs.copiedPromoCodePress())}
    />
  ) : (
    <ButtonDefault
      {...common}
      title={t('actions.apply')}
      accessibilityLabel={t('accessibility.apply')}
      onPress={() => dispatch(msgs.copyPromoCode())}
    />
  );
};
