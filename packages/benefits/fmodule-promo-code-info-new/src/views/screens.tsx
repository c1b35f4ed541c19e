import {connectToRoute} from '@lmco/smodule-navigation/views';
import {moduleDefinition} from '../module';
import {PromoCodeInfoView} from './promo-code-info-view';

export {t} from '../texts';

export const PromoCodeInfoModal = connectToRoute(moduleDefinition, PromoCodeInfoView);
