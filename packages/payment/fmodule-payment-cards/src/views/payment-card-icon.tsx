import {EPaymentCardType} from '@lmco/smodule-payments';
import {ZivavoVavImage} from '@lmco/utils-images/views';
import type {ComponentProps} from 'react';
import jcb from '../../assets/jcb.webp';
import maestro from '../../assets/maestro.webp';
import mastercard from '../../assets/mastercard.webp';
import mir from '../../assets/mir.webp';
import other from '../../assets/other.webp';
import visa from '../../assets/visa.webp';

const images = {
  [EPaymentCardType.MASTERCARD]: mastercard,
  [EPaymentCardType.MAESTRO]: maestro,
  [EPaymentCardType.VISA]: visa,
  [EPaymentCardType.MIR]: mir,
  [EPaymentCardType.JCB]: jcb,
  [EPaymentCardType.OTHER]: other,
};

type PaymentCardIconProps = Omit<ComponentProps<typeof ZivavoVavImage>, 'source'> & {readonly type: string};

export const PaymentCardIcon = ({type, ...rest}: PaymentCardIconProps) => (
  <ZivavoVavImage {...rest} source={images[type as EPaymentCardType] ?? other} />
);
