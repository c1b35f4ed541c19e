export {StoreScreenBanner as default} from '@lmco/smodule-pickup-points/views';
