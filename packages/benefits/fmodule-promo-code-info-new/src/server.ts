import {PromotionDataDTOSchema} from '@lmco/smodule-promo-code';

export const PromotionDataHttpSchema = {key: 'PromoCodeInfoNew', shape: PromotionDataDTOSchema};
