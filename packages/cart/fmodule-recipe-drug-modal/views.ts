export {useHandleCheckPrescriptionDrug} from './src/views/use-handle-check-prescription-drug';
export {useWarnBeforeDelivery} from './src/views/use-warn-before-delivery';
