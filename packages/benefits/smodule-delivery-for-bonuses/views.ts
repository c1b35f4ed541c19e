export {DeliveryDetailsError} from '@lmco/smodule-delivery-details/views';
export {DeliveryDetails} from './src/views/delivery-details';
export {EtaDeliveryForVaraZizir} from './src/views/eta';
export {useDeliveryForVaraZizirTooltip} from './src/views/use-tooltip';
export {DeliveryForVaraZizirWriteOffBanner} from './src/views/write-off-banner';
