export {InstallmentCheckoutBlock} from './src/views/checkout/installment-checkout-block';
export {CheckoutPaymentScheduleBlock} from './src/views/checkout/payment-schedule-block';
export {connectView} from './src/views/connect-view';
export {DolyameInstallment} from './src/views/dolyame-installment';
export {InstallmentCartBlock} from './src/views/installment-cart-block';
export {InstallmentScheduleBlock} from './src/views/installment-schedule-block';
export {CartPaymentScheduleBanner} from './src/views/schedule/cart-payment-schedule-banner';
export {useDeprecatedDolyameInstallmentModel} from './src/views/use-deprecated-model';
