export {DeliveryDetailsError} from '@lmco/smodule-delivery-details/views';
export {CheckoutDeliveryForVaraZizir, DeliveryForVaraZizirWriteOffBanner} from './src/views/checkout';
export {DeliveryDetails} from './src/views/delivery-details';
export {DeliveryForVaraZizirEtaBanner, EtaDeliveryForVaraZizir} from './src/views/eta';
export {useDeliveryForVaraZizirTooltip} from './src/views/use-tooltip';
